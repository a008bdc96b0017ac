#include "bonuses/daily25/DayList.h"
#include "bonuses/DailyPopupController.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include <algorithm>
#include <cmath>

namespace {
// The number of days that show on each side of the middle; the distance between two days, in widths of a day.
constexpr double Seen = 5.4, Gap = 1.07;
}

void Daily25Day::Register(ComponentTypes& types)
{
    types.Add<Daily25Day>("Daily25Day")
        .Field("day", &Daily25Day::m_Day)
        .Field("rows", &Daily25Day::m_Rewards)
        .Field("coins", &Daily25Day::m_Coins)
        .Field("heaps", &Daily25Day::m_SpriteCoins)
        .Field("mark", &Daily25Day::m_Mark);
}

void Daily25Day::SetData(const Daily25::DayVO& day)
{
    m_Day->SetText(DayTitle(day.Day));
    if (!m_SpriteCoins.empty()) m_Coins->SetSprite(m_SpriteCoins[std::min(std::size_t(day.CoinsLevel), m_SpriteCoins.size() - 1)]);
    m_Mark->SetActive(day.IsCollected);
    std::size_t line = 0;
    for (const RewardItem& item : day.RewardItems) {
        using enum RewardItem::RewardType;
        if (item.Type == wheel || item.Type == wheel_purchased || line == m_Rewards.size()) continue;
        m_Rewards[line++]->SetText(item.ShownWithIcon());
    }
    for (std::size_t i = 0; i < m_Rewards.size(); ++i) m_Rewards[i]->object().SetActive(i < line);
}

void DayList::Register(ComponentTypes& types)
{
    types.Add<DayList>("DayList")
        .Field("day", &DayList::m_Day)
        .Field("ratio", &DayList::m_ScaleRatio)
        .Field("seconds", &DayList::m_RollTime)
        .Field("sound", &DayList::m_Sound);
}

void DayList::Show(const std::vector<Daily25::DayVO>& days)
{
    for (const Daily25::DayVO& day : days) {
        Object* made = m_Day.Create(&object(), "Day " + std::to_string(day.Day));
        if (!made) return;
        if (auto* cell = made->Get<Daily25Day>()) cell->SetData(day);
        m_Days.push_back(made);
    }
    Place(0);
}

void DayList::Roll(std::size_t to)
{
    m_Animation = NumberTo(*this, 0, double(to), m_RollTime * (0.4f + 0.6f * float(to) / 24), [this](double middle) {
        Place(middle);
    }).SetEase(Ease::InOutSine);
}

void DayList::Place(double middle)
{
    if (int nearest = int(std::lround(middle)); std::exchange(m_Middle, nearest) != nearest) SoundManager::Instance().PlaySound(m_Sound);
    for (std::size_t i = 0; i < m_Days.size(); ++i) {
        if (!m_Days[i]) continue;
        double aside = double(i) - middle, scale = std::pow(m_ScaleRatio, std::abs(aside));
        m_Days[i]->SetActive(std::abs(aside) < Seen);
        m_Days[i]->SetScale(float(scale));
        m_Days[i]->SetPosition(
            {float(std::copysign(m_Days[i]->SizeDelta().x * Gap * (1 - scale) / -std::log(double(m_ScaleRatio)), aside)), 0});
    }
}
