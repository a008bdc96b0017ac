#include "slots/classic_reels/UIJackpotClassicSlot.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "gameshell/OpenGame.h"
#include <algorithm>

using namespace events;

namespace {
constexpr float RefreshInterval = 1;     // seconds, at the least bet that can win the pot; higher bets refresh more often
constexpr float ShortestInterval = 0.1f; // seconds
constexpr const char* CoinsFlyFromHere = "JackpotCoinsFlyStartPosition";
double Bet() { return OpenGame::CurrentBet(); }
}

void UIJackpotClassicSlot::Init(Pot pot, const slots::Pay& pattern)
{
    m_Pot = pot;
    m_Pattern = pattern.name;
    m_Reward = pattern.prize;
    m_HasOwnMinBet = true;
    Begin(pot.minBet, Bet() * m_Reward);
    activateJackpotGraphics(pot.minBet <= Bet());
}

void UIJackpotClassicSlot::activateJackpotGraphics(bool isActive)
{
    UIJackpot::activateJackpotGraphics(isActive);
    CancelInvoke("RefrshAmount");
    if (!m_CurrentJackpotLabel) return;
    if (!isActive) return m_CurrentJackpotLabel->SetAmount(Bet() * m_Reward);
    m_LastRefresh = app().clock.Game();
    RefrshAmount();
}

void UIJackpotClassicSlot::RefrshAmount()
{
    double now = app().clock.Game();
    m_ExtraPool = std::min(m_ExtraPool + m_Pot.perSecond * (now - std::exchange(m_LastRefresh, now)), m_Pot.most);
    float next = std::clamp(float(RefreshInterval * m_Pot.minBet / Bet()), ShortestInterval, RefreshInterval);
    double amount = Bet() * (m_ExtraPool + m_Reward);
    if (amount > m_CurrentJackpotLabel->CurrentAmount()) m_CurrentJackpotLabel->Roll(amount, next / 2, false);
    else m_CurrentJackpotLabel->SetAmount(amount);
    Invoke("RefrshAmount", next, [this] { RefrshAmount(); });
}

void UIJackpotClassicSlot::onServerJackpotUpdateEvent(const ServerJackpotUpdateEvent& e)
{
    if (auto pool = e.jackpot_per_pattern.find(m_Pattern); pool != e.jackpot_per_pattern.end()) m_ExtraPool = pool->second;
}

void UIJackpotClassicSlot::onServerJackpotWinEvent(const ServerJackpotWinEvent& e)
{
    bool mine = !m_Pattern.empty() && e.jackpot_pattern == m_Pattern;
    object().SetTag(mine ? CoinsFlyFromHere : "Empty");
    if (!mine) return;
    m_ExtraPool = 0;
    Won(Bet() * m_Reward);
}
