#include "lottery/DrawShow.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "lottery/Pages.h"
#include "ui/RollingAmount.h"

namespace {
constexpr float BetweenDigits = 0.28f, BetweenNumbers = 0.5f; // seconds
constexpr float Waits = 0.5f;                                 // how strong an animal of the ring is seen that wasn't drawn yet
}

void DrawShow::Register(ComponentTypes& types)
{
    types.Add<DrawShow>("DrawShow")
        .Field("numbers", &DrawShow::m_Numbers)
        .Field("bars", &DrawShow::m_Bars)
        .Field("animals", &DrawShow::m_Animals)
        .Field("ring", &DrawShow::m_Ring)
        .Field("prize", &DrawShow::m_Prize)
        .Field("goOn", &DrawShow::m_GoOn)
        .Field("words", &DrawShow::m_Words)
        .Field("amount", &DrawShow::m_Amount)
        .Field("digitSound", &DrawShow::m_DigitClip)
        .Field("winSound", &DrawShow::m_WinClip)
        .Call("Close", &DrawShow::Close);
}

void DrawShow::Play(std::vector<std::string> numbers, lottery::BetWay way, std::vector<lottery::Bar> bars, std::int64_t bonus)
{
    object().SetActive(true);
    StopAllRoutines();
    StartRoutine(Show(std::move(numbers), way, std::move(bars), bonus));
}

// An animal that the draw only passes goes out again.
void DrawShow::LightUp(std::size_t animal, bool stays)
{
    if (animal >= m_Ring.size()) return;
    Object& lit = *m_Ring[animal];
    Object& light = lit.Part("Light");
    if (light.Active()) return; // it was drawn before
    auto& group = lit.GetOrAdd<CanvasGroup>();
    TheApp().tweens.Kill(lit);
    group.SetAlpha(1);
    if (!stays) {
        FadeTo(group, Waits, 2 * BetweenDigits);
        return;
    }
    light.SetActive(true);
    lit.SetScale(1);
    PunchScale(lit, {0.5f, 0.5f}, 0.6f, 4);
}

void DrawShow::Begin(lottery::BetWay way, const std::vector<lottery::Bar>& bars)
{
    m_IsHurried = m_IsOver = false;
    for (const Ref<Object>& later : {m_Prize, m_GoOn}) later->SetActive(false);
    m_Words->SetText("");
    for (auto& text : m_Numbers) text->SetText("");
    for (auto& animal : m_Animals) animal->object().SetActive(false);
    for (auto& animal : m_Ring) {
        TheApp().tweens.Kill(*animal);
        animal->GetOrAdd<CanvasGroup>().SetAlpha(Waits);
        animal->Part("Light").SetActive(false);
    }
    for (std::size_t i = 0; i < m_Bars.size(); ++i) {
        m_Bars[i]->object().SetActive(i < bars.size());
        if (i < bars.size()) m_Bars[i]->Show(way, bars[i], int(bars[i].size()));
    }
}

Routine DrawShow::Show(std::vector<std::string> numbers, lottery::BetWay way, std::vector<lottery::Bar> bars, std::int64_t bonus)
{
    Begin(way, bars);
    std::vector<std::string> drawn;
    for (std::size_t i = 0; i < std::min(m_Numbers.size(), numbers.size()); ++i) {
        for (std::size_t digits = 1; digits <= numbers[i].size(); ++digits) {
            m_Numbers[i]->SetText(numbers[i].substr(0, digits));
            if (m_IsHurried) continue;
            VOSource::PlayAndDisposeGlobal(m_DigitClip);
            if (!m_Ring.empty()) LightUp(std::size_t(TheApp().random.Below(int(m_Ring.size()))), false);
            co_await Seconds(BetweenDigits);
        }
        drawn.push_back(numbers[i]);
        m_Animals[i]->object().SetActive(true);
        m_Animals[i]->Show(lottery::BetWay::Animal, lottery::AnimalOf(numbers[i]));
        LightUp(std::size_t(lottery::AnimalOf(numbers[i]) - 1), true);
        PunchScale(m_Animals[i]->object(), {0.3f, 0.3f}, 0.4f, 4);
        for (std::size_t bar = 0; bar < std::min(bars.size(), m_Bars.size()); ++bar)
            m_Bars[bar]->ShowHits(lottery::Hits(way, bars[bar], drawn));
        if (!m_IsHurried) co_await Seconds(BetweenNumbers);
    }
    m_IsOver = true;
    m_GoOn->SetActive(true);
    if (bonus <= 0) {
        m_Words->SetKey(bars.empty() ? "lottery_no_bet" : "lottery_wheel_lost");
        co_return;
    }
    m_Prize->SetActive(true);
    m_Amount->RollFromZero(double(bonus), 2);
    VOSource::PlayAndDisposeGlobal(m_WinClip);
}

void DrawShow::Close()
{
    if (!m_IsOver) {
        m_IsHurried = true;
        return;
    }
    object().SetActive(false);
    if (auto* lottery = object().GetAbove<JogoDoBicho>()) lottery->Show(LotteryView::Results);
}
