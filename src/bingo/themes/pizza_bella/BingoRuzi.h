#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/themes/pizza_bella/PizzaEvents.h"
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "rules/PerBet.h"

class PizzaServer;
class RuziMiniGameManager;
class RuziWheelController;

// Pizza Bella. When the bells of all cards are drawn, a wheel turns. It brings nothing, doubled prizes, tomatoes on the cards, or a game
// in the kitchen. A kitchen game that was not played waits for the player at its bet.
class BingoRuzi final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    enum Wedge { Nothing, DoublePrize, Tomatoes, Kitchen }; // of the wheel, by the server's numbers
    // For the kitchen. False: an answer to another request is still missing.
    bool CallPizzaMiniGame(const std::string& action, std::optional<int> toolType = {}, std::optional<int> boxIndex = {});
    void NotifyWheelStop();

    void Awake() override;

    Ref<RuziWheelController> m_WheelController;
    Ref<Object> m_CenterBell; // rings before the wheel turns
    TemplateRef m_MiniGame;   // the kitchen
    TemplateRef m_Tomato;     // splashes on a card

protected:
    std::unique_ptr<SFSBingoImpl> MakeServer() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerEBEvent(const events::ServerEBEvent& e) override;
    void BeforeRoundGoesOn() override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    bool RetryAfterRefusal() override;
    void Refused() override;

private:
    void ReadBells(const Value& reply);
    void ApplyBonus(); // changes the cards as the server has done
    void ThrowTomatoes();
    void joinMiniGame();
    void CloseMiniGame();
    void StartOwedGame(); // opens the kitchen if a game waits there at this bet
    void onLogin(const events::ServerLoginEvent& e);
    void onBetChange(const events::GBBetChangeEvent&) { StartOwedGame(); }
    void onMiniGame(const events::RuziMiniGameOnServerResponseEvent& e);

    PizzaServer* m_Server = nullptr;
    Ref<RuziMiniGameManager> m_Kitchen;
    PerBet<int> m_BonusGameBetPairs;             // Kitchen at bets where a game waits to be played, 0 at others
    int BonusGame = -1;                          // the wedge that this round has won; -1: none
    std::vector<int> m_BombIndexes;              // cells that tomatoes hit, counted over all cards
    bool wheelShowed = false, m_Applied = false; // in this round
};
