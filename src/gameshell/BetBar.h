#pragma once
#include "backend/LevelEvents.h"
#include "core/events/FreeGames.h"
#include "gameshell/BarCommands.h"
#include "gameshell/BarRules.h"
#include "gameshell/BetSelectorViewPresentor.h"
#include "gameshell/GameStatus.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"
#include <vector>

namespace events {
struct TutorialChangeBetEvent;
// The player goes back to this bet.
struct ZoduruvozoBetChangeBackEvent : GameEvent {
    explicit ZoduruvozoBetChangeBackEvent(int bet) : bet(bet) {}
    int bet;
};
}

// Chooses the bet of the open game. A player who has chosen one in this game keeps it; until then he plays at the bet that the
// server proposes. Rounds that free spins pay for are played at the lowest bet, unless he changes it. Free games and
// gold rounds of the machine are played at the bet that won them, whatever happens in between.
class BetBar final : public Tracked {
public:
    BetBar(BetSelectorViewPresentor* selector, const BarRules& rules);
    void ShowPrice(); // what the next round costs
    // Tells the game the chosen bet, but never in the middle of a round. Only the player himself changes it between two deals of poker.
    void Announce(bool byPlayer = false);
    bool LeaveFreeSpins(const GameStatus& status); // goes back to the usual bet after the last one and what it has won; then true

private:
    void Select(int step);
    void SelectUsual();            // that of won rounds, else of the free spins, else the player's own, else the server's proposal
    int StepFor(double bet) const; // the highest step that isn't above this bet, else the lowest
    double ChosenBet() const;
    bool FreeSpinsPay() const; // for the next round, at their own bet
    void SwitchButtons(bool more, bool less);
    void onUIBetChange(const events::UIBetChange& event);
    void onSteps(const events::SocialMachineBetStepsUpdate&);
    void onFreeGames(const events::UIObtainFreeGameNumEvent&);
    void onMinBet(const events::SetMachineMinBetEvent&);
    void onLesson(const events::TutorialChangeBetEvent& event);
    void onBetBack(const events::ZoduruvozoBetChangeBackEvent& event) { Select(StepFor(event.bet)); }
    void onCards(const events::GPCardChangeStateEvent&) { ShowPrice(); }

    Ref<BetSelectorViewPresentor> m_Selector;
    const BarRules& m_Rules;
    std::vector<double> m_Steps;
    int m_Step = -1;                // the chosen one
    bool m_IsAnnounced = false;     // this game has been told a bet
    bool m_FollowsFreeSpins = true; // until they are used up, or the player chooses another bet
    bool m_AtFreeSpins = false;     // their bet is chosen, or comes back after the won rounds
    bool m_Stays = false;           // won rounds are played first
    bool m_IsLocked = false;        // by a lesson, until he learns to bet
};
