#pragma once
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/Peek.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "core/events/Bingo.h"
#include "core/events/General.h"
#include "gameshell/GameMachine.h"

// A video bingo machine: a machine with a board, and the round on it. It asks its server for draws, offers extra balls while the
// server does, and closes each round once. The server draws and pays; cards and balls show it.
class BingoMachine : public GameMachine, public IMachine {
public:
    static void Register(ComponentTypes& types);
    static BingoMachine* GetInstance(); // the open one

    // ---- Driven by the bar
    int Units() const override; // open cards
    bool CallExtraBall() override;
    bool CallMegaBall() override;
    void CallEBWithSavings() override;
    void OnUIEBCollect() override;
    void OnUIChangeNumber() override;
    double GetTotalPrize() const override;
    double GetTotalPossible() const override;
    std::vector<CardWin> CardWins() const override;

    // ---- For whoever is part of the game
    BingoBoard& Board() const { return object().GetOrAdd<BingoBoard>(); }
    BallPeek& Peek() const { return object().GetOrAdd<BallPeek>(); }
    double TotalSpentOnRound() const { return currentTotalPrice; }
    void CallBonusOver() { server->CallBonusOver(); } // the player has seen what a game between the draws has brought
    void onUICloseCard();                             // not in the middle of a round

    void Awake() override;

    enum class ServerType { V1, V2, Zirevu, Licious, V1QA };
    ServerType m_ServerType = ServerType::V2;                        // which protocol its server speaks
    std::string ExtraBallModeAC, ExtraBallEnterModeAC, RoundOverWin; // sound keys
    std::string m_AfterExtraBalls;                                   // ends a round that had some, won or not
    Ref<Object> m_Anticipation;                                      // shown while one ball is missing for something great

protected:
    // ---- What a theme may change
    virtual std::unique_ptr<SFSBingoImpl> MakeServer();
    void Spin() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    virtual void onServerEBEvent(const events::ServerEBEvent& e);
    virtual bool Covers(const events::ServerEBEvent&) const { return Peek().IsWorthIt(); } // the player uncovers this ball
    virtual void BeforeRoundGoesOn() {} // the last ball has landed, or he collects: hold the gate if there is more to come
    virtual void callExtraBallLogic();
    virtual void EndRound();
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    bool Retries() override;
    void Refused() override;
    void OnPhase() override;
    virtual void AnticipationLogic(bool i_Active); // one ball is missing for something great

    SFSBingoImpl* server = nullptr; // it's there even if it can't connect

private:
    void ConnectToServer() override { server = &Line().Open(MakeServer()); }
    void SetCurrentBet(int bet) override;
    void ReadOffer(const Value& reply);
    bool Offers(GameStatus::Ball ball) const { return m_Status.phase == Phase::Offered && m_Status.ball == ball; }
    bool BuyBall(void (SFSBingoImpl::*pay)() = &SFSBingoImpl::callGetEB);
    void WaitAtGate(void (BingoMachine::*next)());
    void GoOn();
    void Collect() { CloseRound(&SFSBingoImpl::callCollectCredits); }
    void SayRoundIsOver(const std::string& otherwise);
    void CloseRound(void (SFSBingoImpl::*close)());
    Routine Celebrate(double prize, void (SFSBingoImpl::*close)());
    void onGPCardWinEvent(const events::GPCardWinEvent&);
    void onLastballArrived(const events::GPLastBallArrivedEvent&);
    void onSelectMagicNumber(const events::OnSelectMagicNumber& e);
    void onWholeDraw(const events::ZoduruvozoServerSpinResumeEvent& e);
    void onServerMagicEvent(const events::OnServerMagicEvent& e) { ReadOffer(e.param); }
    // he chooses its number
    void onMagicBallMoved(const events::OnMagicBallMoved&)
    {
        if (m_Status.phase == Phase::Playing) Enter(Phase::Held, "magic_ball");
    }
    void onMagicBallNumber(const events::OnMagicBallNumberUpdate&);
    void onServerEBErrorEvent(const events::ServerEBErrorEvent&);
    void onServerChangeNumberEvent(const events::ServerChangeNumberEvent& e);

    struct {
        GameStatus::Ball ball;
        double price;
    } m_Next{}; // what the server offers once the balls have landed
    double currentTotalPrice = 0;
    RoutineHandle m_Celebration;      // after it the server is told
    bool m_EnteredExtraBalls = false; // in this round
    bool m_ChoiceSent = false;        // the server has yet to agree with the number
};
