#pragma once
#include "backend/LevelEvents.h"
#include "core/events/FreeGames.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BarCommands.h"
#include "gameshell/BarRules.h"
#include "gameshell/BetSelectorViewPresentor.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"
#include <vector>

namespace events {
struct TutorialChangeBetEvent;
struct ZoduruvozoBetChangeBackEvent : GameEvent {
    explicit ZoduruvozoBetChangeBackEvent(int bet) : bet(bet) {}
    int bet;
};
}

// Which bet the open game is played at, and what a round costs. The player's own choice in a game stays, whatever the server
// proposes at the door or with a new level; only who hasn't chosen yet takes the proposal. As long as free spins pay, the bet
// is theirs, unless he changes it.
class BetBar final : public Tracked {
public:
    BetBar(BetSelectorViewPresentor* selector, const BarRules& rules);
    void ShowPrice(); // of the next round
    void Announce();  // to the game, between rounds: each is played at the bet that it began with

private:
    void Select(int step);
    void SelectUsual();            // that of the free spins, else his own, else what the server proposes
    int StepFor(double bet) const; // the highest that isn't above it
    bool HasFreeSpins() const;
    void SwitchButtons(bool more, bool less);
    void onUIBetChange(const events::UIBetChange& event);
    void onSteps(const events::SocialMachineBetStepsUpdate&);
    void onFreeGames(const events::UIObtainFreeGameNumEvent&);
    void onRoundOver(const events::ServerRoundOverResponseEvent&);
    void onMinBet(const events::SetMachineMinBetEvent&);
    void onLesson(const events::TutorialChangeBetEvent& event);
    void onBetBack(const events::ZoduruvozoBetChangeBackEvent& event) { Select(StepFor(event.bet)); }
    void onCards(const events::GPCardChangeStateEvent&) { ShowPrice(); }

    Ref<BetSelectorViewPresentor> m_Selector;
    const BarRules& m_Rules;
    std::vector<double> m_Steps;
    int m_Step = -1;
    double m_Bet = 0, m_Announced = 0; // that is chosen, and that the game knows
    bool m_FollowsFreeSpins = true, m_AtFreeSpins = false;
};
