#pragma once
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "bingo/engine/Peek.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Templates.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/GameMachine.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"

// A video bingo machine: a machine with a board of cards. It asks its server for draws, offers extra balls while the server has any, and
// closes each round once. The server draws and pays; cards and balls show it.
class BingoMachine : public GameMachine, public IMachine {
public:
    static void Register(ComponentTypes& types);
    static BingoMachine* GetInstance(); // the open one; null: no bingo machine is open

    // ---- For the bar
    int Units() const override; // open cards
    bool CallExtraBall() override;
    bool CallMegaBall() override;
    void CallEBWithSavings() override;
    void OnUIEBCollect() override;
    void OnUIChangeNumber() override;
    double GetTotalPrize() const override;
    double GetTotalPossible() const override;
    std::vector<CardWin> CardWins() const override;

    // ---- For the parts of the machine
    BingoBoard& Board() const { return object().GetOrAdd<BingoBoard>(); }
    BallPeek& Peek() const { return object().GetOrAdd<BallPeek>(); }
    void CallBonusOver() { server->CallBonusOver(); } // the player has seen what a game between the draws has brought
    void onUICloseCard();                             // does nothing in the middle of a round

    void Awake() override;

    // Fields of the template
    enum class ServerType { V1, V2, Zirevu, Licious, V1QA };
    ServerType m_ServerType = ServerType::V2; // the protocol of its server
    Ref<Object> m_Anticipation;               // shown while one number is missing for something great
    Ref<Object> m_PanelParent;                // games that cover the machine hang there; none: on the machine itself
    // Keys of sounds
    std::string ExtraBallModeAC;      // while a ball is offered
    std::string ExtraBallEnterModeAC; // when the first ball of a round is offered
    std::string RoundOverWin;         // at the end of a round that has won something
    std::string m_AfterExtraBalls;    // at the end of a round with extra balls, won or not

protected:
    // ---- What a theme may change
    virtual std::unique_ptr<SFSBingoImpl> MakeServer();
    void Spin() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    virtual void onServerEBEvent(const events::ServerEBEvent& e);                          // the server has sold a ball
    virtual bool Covers(const events::ServerEBEvent&) const { return Peek().IsWorthIt(); } // true: the player uncovers this ball
    virtual void BeforeRoundGoesOn() {} // all balls have landed, or the player collects. Hold the gate here if more is to come
    virtual void callExtraBallLogic();  // a ball is offered
    virtual void EndRound();
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    bool RetryAfterRefusal() override;
    void Refused() override;
    void OnPhase() override;
    virtual void AnticipationLogic(bool i_Active);                 // one number is missing for something great, or no longer
    template<class Game> Game* OpenPanel(const TemplateRef& panel) // null: the template is broken
    {
        Object* made = panel.Create(m_PanelParent ? m_PanelParent.Get() : &object());
        return made ? made->Get<Game>() : nullptr;
    }

    SFSBingoImpl* server = nullptr; // exists even when there is no connection

private:
    void ConnectToServer() override { server = &Line().Open(MakeServer()); }
    void ReadOffer(const events::BallOffer& offer);
    bool Offers(GameStatus::Ball ball) const { return m_Status.phase == Phase::Offered && m_Status.ball == ball; }
    bool BuyBall(void (SFSBingoImpl::*pay)() = &SFSBingoImpl::callGetEB);
    void WaitAtGate(void (BingoMachine::*next)());
    void GoOn();
    void TakeServersWin();
    void Collect();
    void SayRoundIsOver(const std::string& otherwise);
    void CloseRound(void (SFSBingoImpl::*close)());
    Routine Celebrate(double prize, void (SFSBingoImpl::*close)());
    void onGPCardWinEvent(const events::GPCardWinEvent&);
    void onLastballArrived(const events::GPLastBallArrivedEvent&);
    void onSelectMagicNumber(const events::OnSelectMagicNumber& e);
    void onWholeDraw(const events::ZoduruvozoServerSpinResumeEvent& e);
    void onServerMagicEvent(const events::OnServerMagicEvent& e) { ReadOffer(e); }
    void onMagicBallMoved(const events::OnMagicBallMoved&);
    void onMagicBallNumber(const events::OnMagicBallNumberUpdate& e);
    void onServerEBErrorEvent(const events::ServerEBErrorEvent&);
    void onServerChangeNumberEvent(const events::ServerChangeNumberEvent& e);

    struct {
        GameStatus::Ball ball;
        double price;
    } m_Next{};                       // what will be offered once the balls have landed
    std::optional<double> m_Told;     // the win of all balls so far, as the server has told it
    std::optional<double> m_Paid;     // the same once they have landed, if the server has other prizes than the cards
    bool m_EnteredExtraBalls = false; // a ball was offered in this round
    bool m_ChoiceSent = false;        // the player has chosen a number, and the server hasn't agreed yet
};
