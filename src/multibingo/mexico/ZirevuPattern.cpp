#include "multibingo/mexico/ZirevuPattern.h"
#include "core/CurrencySigns.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

namespace {

constexpr float BarRises = 55, BarTime = 0.8f; // units; seconds
constexpr float Spent = 0.4f;                  // alpha of a pattern that can't be won any more

}

void ZirevuPattern::Register(ComponentTypes& types)
{
    types.Add<ZirevuPattern>("ZirevuPattern")
        .Field("name", &ZirevuPattern::m_PatternName)
        .Field("count", &ZirevuPattern::m_Count)
        .Field("reward", &ZirevuPattern::m_Reward)
        .Field("limit", &ZirevuPattern::m_JackpotLimit)
        .Field("jackpot", &ZirevuPattern::m_JackpotReward)
        .Field("bar", &ZirevuPattern::m_JackpotBar)
        .Field("light", &ZirevuPattern::m_Light)
        .Field("plate", &ZirevuPattern::m_Plate);
}

void ZirevuPattern::Awake()
{
    Events::Instance().AddListener(*this, &ZirevuPattern::OnJackpots);
    m_JackpotBarPosY = m_JackpotBar->Position().y;
}

void ZirevuPattern::Init(const rooms::PatternVO& pattern, const CountPatternData* look)
{
    m_Pattern = pattern;
    if (look) {
        m_PatternName->SetKey(look->m_ShowName);
        m_Plate->SetColor(look->m_Color);
    }
    m_JackpotLimit->SetText(Localize("room_first_balls", {pattern.jackpotLimitAmount}));
    m_IsVisible = pattern.jackpotLimitAmount > 0;
    m_JackpotBar->SetPosition({m_JackpotBar->Position().x, m_JackpotBarPosY});
    m_JackpotBar->SetActive(m_IsVisible);
    SetActive(false);
}

void ZirevuPattern::Refresh(const rooms::PatternVO& pattern, double cardPrice, double jackpotRate)
{
    int before = std::exchange(m_Pattern, pattern).winCount;
    m_JackpotRate = jackpotRate;
    m_Count->SetText(std::to_string(std::max(pattern.winCount, 0)));
    if (pattern.winCount < before) PunchScale(m_Count->object(), {0.5f, 0.5f}, 0.4f, 4);
    m_Reward->SetText(CoinSign + Utils::FormatBalance(rooms::RewardOf(pattern.value, cardPrice)));
    object().GetOrAdd<CanvasGroup>().SetAlpha(pattern.winCount > 0 ? 1 : Spent);
    if (pattern.winCount <= 0) SetActive(false);
    ShowJackpot();
}

void ZirevuPattern::SetActive(bool active)
{
    m_IsActive = active;
    if (m_Light) m_Light->SetActive(active);
}

// The jackpot can only be won within the first balls.
void ZirevuPattern::OnSpinBall(int ballCount)
{
    if (m_IsVisible && ballCount > m_Pattern.jackpotLimitAmount && (m_IsActive || m_Pattern.winCount <= 0)) HideJackpotBar();
}

void ZirevuPattern::HideJackpotBar()
{
    m_IsVisible = false;
    MoveYTo(*m_JackpotBar, m_JackpotBarPosY + BarRises, BarTime).SetEase(Ease::OutBounce).SetOwner(*this).OnComplete([this] {
        m_JackpotBar->SetActive(m_IsVisible);
    });
}

void ZirevuPattern::OnJackpots(const events::ServerJackpotUpdateEvent& event)
{
    auto pool = event.jackpot_per_pattern.find(m_Pattern.patternName);
    if (pool == event.jackpot_per_pattern.end()) return;
    m_Jackpot = pool->second;
    ShowJackpot();
}

void ZirevuPattern::ShowJackpot() { m_JackpotReward->SetText(ChipSign + Utils::FormatBalance(m_Jackpot * m_JackpotRate)); }
