#include "gameshell/BetBar.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "gameshell/BetEvents.h"
#include "gameshell/OpenGame.h"
#include "gameshell/PlayButton.h"
#include "models/TutorialManager.h"
#include <algorithm>

using namespace events;

namespace {

// 0: the player hasn't chosen one in this game
StoredValue<int> Chosen() { return StoredValue<int>("chosen_bet_" + std::to_string(OpenGame::Game() ? OpenGame::Game()->GameID() : 0)); }

}

BetBar::BetBar(BetSelectorViewPresentor* selector, const BarRules& rules) : m_Selector(selector), m_Rules(rules)
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BetBar::onUIBetChange);
    bus.AddListener(*this, &BetBar::onSteps);
    bus.AddListener(*this, &BetBar::onFreeGames);
    bus.AddListener(*this, &BetBar::onMinBet);
    bus.AddListener(*this, &BetBar::onLesson);
    bus.AddListener(*this, &BetBar::onBetBack);
    bus.AddListener(*this, &BetBar::onCards);
}

void BetBar::ShowPrice()
{
    if (m_Selector && OpenGame::Game()) m_Selector->UpdateBet(OpenGame::PriceOf(OpenGame::Game()->CurrentBet()));
}

// Steps

void BetBar::Select(int step)
{
    m_Steps = SocialImpl::Instance().GetUserVO().BetStepValuesList();
    int last = int(m_Steps.size()) - 1;
    if (last < 0) return;
    if (m_Rules.betGoesRound) step = step < 0 ? last : step > last ? 0 : step;
    m_Step = std::clamp(step, 0, last);
    Announce();
    ShowPrice();
    SwitchButtons(!m_IsLocked && m_Step != last, !m_IsLocked && (m_Step != 0 || m_Rules.betGoesRound));
}

double BetBar::ChosenBet() const
{
    double bet = m_Steps[std::size_t(m_Step)];
    return bet > 0 ? bet : 1;
}

void BetBar::Announce(bool byPlayer)
{
    IGame* game = OpenGame::Game();
    if (m_Step < 0 || (game && (byPlayer ? game->Status().phase != Phase::Idle : !game->Status().IsOver()))) return;
    Storage::Instance().CurrentBetIndex = m_Step;
    const double bet = ChosenBet();
    if (std::exchange(m_IsAnnounced, true) && int(bet) == OpenGame::CurrentBet()) return;
    if (game && m_Rules.IsBingo())
        Events::Instance().Raise(AnalyticsBetChange(OpenGame::PriceOf(bet), OpenGame::PriceOf(game->CurrentBet())));
    Events::Instance().Raise(GBBetChangeEvent(int(bet)));
    ShowPrice();
}

int BetBar::StepFor(double bet) const
{
    auto steps = SocialImpl::Instance().GetUserVO().BetStepValuesList();
    return std::max(0, int(std::ranges::upper_bound(steps, bet) - steps.begin()) - 1);
}

bool BetBar::FreeSpinsPay() const
{
    return m_FollowsFreeSpins && FreeGameManager::Instance().FreeSpinData.GetFreeStart(m_Rules.kind, SocialImpl::Instance().MachineID);
}

void BetBar::SelectUsual()
{
    const IGame* game = OpenGame::Game();
    m_Stays = game && game->Status().KeepsBet();
    if (m_Stays) return Select(StepFor(game->CurrentBet()));
    m_AtFreeSpins = FreeSpinsPay();
    int own = Chosen();
    Select(StepFor(m_AtFreeSpins ? OpenGame::FreeBet() : own > 0 ? own : SocialImpl::Instance().GetUserVO().DefaultBetStep));
}

void BetBar::SwitchButtons(bool more, bool less)
{
    if (!m_Selector) return;
    if (m_Selector->m_MaxBetButton) SetDimmed(*m_Selector->m_MaxBetButton, !more);
    if (m_Selector->m_IncreaseButton) SetDimmed(*m_Selector->m_IncreaseButton, !more);
    if (m_Selector->m_DecreaseButton) SetDimmed(*m_Selector->m_DecreaseButton, !less);
}

// What changes it

void BetBar::onUIBetChange(const UIBetChange& event)
{
    m_FollowsFreeSpins = m_AtFreeSpins = false;
    if (m_Step < 0) return;
    if (event.bet_change == eBetChange::LineCountChange) return ShowPrice();
    const bool more = event.bet_change == eBetChange::Increase, less = event.bet_change == eBetChange::Decrease;
    Select(more ? m_Step + 1 : less ? m_Step - 1 : int(m_Steps.size()) - 1);
    Announce(true);
    Chosen() = int(ChosenBet());
    if (m_Selector) m_Selector->UpdateBet(OpenGame::PriceOf(ChosenBet())); // at once, also in the middle of a round
}

void BetBar::onSteps(const SocialMachineBetStepsUpdate&)
{
    if (TutorialManager::Instance().IsFinish(TutorialManager::modify_bet)) m_IsLocked = false; // no lesson will do it any more
    SelectUsual();
    FreeGameManager::Instance().RaiseEvent(true);
}

void BetBar::onFreeGames(const UIObtainFreeGameNumEvent&)
{
    if (FreeSpinsPay()) SelectUsual();
}

// What the last one has won is played at its bet, too: free games of the machine, gold rounds, or a letter of a word.
bool BetBar::LeaveFreeSpins(const GameStatus& status)
{
    if (m_Step < 0 || !status.IsOver()) return false;
    const bool stays = status.KeepsBet(), usedUp = !stays && m_AtFreeSpins && !FreeSpinsPay();
    if (usedUp) m_FollowsFreeSpins = false;
    if (usedUp || stays != m_Stays) SelectUsual();
    return usedUp;
}

// The player is about to get free spins. They have a bet of their own, mostly the lowest; after them the usual one comes back.
void BetBar::onMinBet(const SetMachineMinBetEvent&)
{
    m_FollowsFreeSpins = true;
    m_AtFreeSpins = FreeSpinsPay();
    if (!m_Stays) Select(StepFor(OpenGame::FreeBet()));
}

void BetBar::onLesson(const TutorialChangeBetEvent& event)
{
    m_IsLocked = !event.unlock;
    if (m_Stays || FreeSpinsPay()) SelectUsual(); // at another bet he would have to pay
    else Select(int(SocialImpl::Instance().GetUserVO().BetStepValuesList().size()) - 2);
}
