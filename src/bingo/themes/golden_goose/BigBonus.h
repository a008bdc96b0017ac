#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "rules/PerBet.h"

class BigBonusGameLobbyEffect;

// Golden Goose. A complete clutch of golden eggs wins free spins at the present bet. In these all cards play, and their wins count twice.
// Until the last one is played the bet can't be changed, and auto play rests. Then the cards that the player had closed close again.
class BigBonus final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    static constexpr int FreeSpinFactor = 2;
    bool PlaysFreeSpin() const { return m_Status.freeGamesLeft > 0; } // the running round is one, or the next one will be

    void Awake() override;
    void OnDestroy() override;
    bool CallSpin() override;

    Ref<BigBonusGameLobbyEffect> bigBonusGameLobbyEffect;

protected:
    void Spin() override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;

private:
    void ShowFreeSpins(bool won); // won: the last round has won some
    void ShowBet();
    void CloseAgain(); // closes the cards that only free spins had opened
    void onLogin(const events::ServerLoginEvent& e);
    void onBetChange(const events::GBBetChangeEvent&) { ShowBet(); }

    PerBet<int> m_FreeSpins; // free spins that are left
    int m_OwnCards = 0;      // how many cards were open before the free spins; 0: all
};

struct BigBonusCardManager final : CardManager {
    void OnRound(const events::ServerSpinEvent&) override;
};
