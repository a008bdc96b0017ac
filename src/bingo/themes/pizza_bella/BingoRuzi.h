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

// Pizza Bella. When the bells of all cards are drawn, the great bell rings and a wheel turns: nothing more, twice the prizes, tomatoes
// on the cards, or the kitchen. A kitchen that was left is owed, and waits at its bet.
class BingoRuzi final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    // For the kitchen. False: another request still waits for its answer, or for an error.
    bool CallPizzaMiniGame(const std::string& action, std::optional<int> toolType = {}, std::optional<int> boxIndex = {});
    void NotifyWheelStop();

    void Awake() override;

    Ref<RuziWheelController> m_WheelController;
    Ref<Object> m_CenterBell;         // rings before the wheel
    TemplateRef m_MiniGame, m_Tomato; // the kitchen; splashes on a card
    Ref<Object> m_PanelParent;

protected:
    std::unique_ptr<SFSBingoImpl> MakeServer() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerEBEvent(const events::ServerEBEvent& e) override;
    void BeforeRoundGoesOn() override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    bool Retries() override;
    void Refused() override;

private:
    enum Wedge { Nothing, DoublePrize, Tomatoes, Kitchen };
    void ReadBells(const Value& reply);
    void ApplyBonus(); // to the cards, as the server has done
    void joinMiniGame();
    void CloseMiniGame();
    void StartOwedGame(); // if there is one at this bet
    void onLogin(const events::ServerLoginEvent& e);
    void onBetChange(const events::GBBetChangeEvent&) { StartOwedGame(); }
    void onMiniGame(const events::RuziMiniGameOnServerResponseEvent& e);

    PizzaServer* m_Server = nullptr;
    Ref<RuziMiniGameManager> m_Kitchen;
    PerBet<int> m_BonusGameBetPairs; // kitchens that are owed
    int BonusGame = -1;              // the wedge that this round has won
    std::vector<int> m_BombIndexes;
    bool wheelShowed = false, m_Applied = false;
};
