#pragma once
#include "bingo/engine/Paytable.h"
#include "bingo/engine/Peek.h"
#include "bingo/engine/RoundGate.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "core/events/Bingo.h"
#include "core/events/Features.h"
#include "core/events/GamePlay.h"
#include "core/events/Server.h"
#include "core/events/Social.h"
#include "core/events/UI.h"
#include "gameshell/IMachine.h"

class BingoBallsManager;
class CardManager;

// A video bingo machine: asks its server for rounds, offers extra balls while the server does, and closes each round once.
// The server draws and pays; cards and balls show it. Its patterns, prizes and rules are those of data/bingo/machines that
// the server pays by; the template adds how they look and sound.
class BingoMachine : public Component, public IMachine {
public:
    static BingoMachine* GetInstance();

    // ---- Driven by the bar
    int GameID() const override { return m_GameID; }
    int CurrentBet() const override { return Storage::Instance().CurrentBet(m_GameID); }
    void SetCurrentBet(int bet) override;
    bool AutoMode() const override { return m_AutoMode; }
    void SetAutoMode(bool on) override;
    int OpenCardAmount() const override;
    bool IsEBRound() const override { return isebRound || ismbRound; }
    bool IsMBRound() const override { return ismbRound; }
    double getCurrentEBPrice() const override { return currentEBPrice; }
    bool CallSpin() override;
    bool CallExtraBall() override;
    bool CallMegaBall() override;
    void OnUIEBCollect() override;
    void OnUIChangeNumber() override;
    void OnUITournamentArena() override { server->CallTournamentArena(); }
    double GetTotalPrize() const override;
    double GetTotalPossible() const override;
    std::vector<CardWin> CardWins() const override;
    bool LowBalance(double price) const override { return server->GetUserVO().LowBalance(price); }
    bool LowChips(double price) const override { return server->GetUserVO().LowChips(price); }
    bool GetIsRoundStart() const override { return isRoundStart; }
    Clip GetSoundByKey(std::string_view key) const override { return GetValuesByKey(key).clip; }
    void FlagDestroy() override;
    void Disconnect() override { server->Disconnect(); }

    // ---- For cards, balls and displays
    const bingo::Machine& Rules() const { return m_Rules; }
    const std::vector<PaytableRef>& Paytables() const { return m_Paytables; }      // in order of their prizes
    VOSource::MachineSound GetValuesByKey(std::string_view key) const;
    std::vector<int> ReadBalls(const Value& numbers, int most) const;                 // such as the machine has; others are left out and logged
    CardManager* Cards() const { return m_CardManagerReference.Get(); }
    double TotalSpentOnRound() const { return currentTotalPrice; }
    bool ExtraBallMode() const { return m_EBMode; }
    bool Guided() const { return server && server->Guided(); }     // this round is a lesson
    RoundGate& Gate() { return m_Gate; }                           // hold it to finish something before the round goes on
    void onUICloseCard();                                          // not in the middle of a round

    void Awake() override;
    void Start() override;
    void OnDestroy() override;

    enum class ServerType { V2, Zirevu, Licious };
    ServerType m_ServerType = ServerType::V2;                      // which protocol its server speaks
    int m_GameID = 0;
    std::vector<PatternLook> m_CommonLooks, m_Looks;               // of all machines; what this one adds
    std::shared_ptr<const BingoMachineSounds> m_SoundDictionary;
    std::string ExtraBallModeAC, ExtraBallEnterModeAC, JackpotAC, PeekModeAc, RoundOverWin;        // sound keys
    std::string m_Help;                                            // its popup with rules and prizes
    std::string m_Theme;                                           // folder of the pictures that are its own: "bingo/themes/r90"
    Ref<Object> m_Anticipation;                                    // shown while one ball is missing for something great
    Ref<IRevealLogic> m_PeekLogic;                                 // without one no ball is uncovered
    int m_PeekLastBallMultiplier = 0;                              // the last extra ball is uncovered when it could win so much; 0: as its patterns say

protected:
    // ---- What a theme may change
    virtual std::unique_ptr<SFSBingoV2Impl> MakeServer();
    virtual void onUISpin();
    virtual void onServerSpin(const events::ServerSpinEvent& e);
    virtual void onServerEBEvent(const events::ServerEBEvent& e);
    virtual void BeforeRoundGoesOn() {}                            // the last ball has landed: hold the gate if there is more to come
    virtual void callExtraBallLogic();
    virtual void EndRound();
    virtual void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e);
    virtual void AnticipationLogic(bool i_Active);                 // one ball is missing for something great

    SFSBingoV2Impl* server = nullptr;

private:
    void LoadRules();
    bool Affords(const char* type, const char* action, bool low);
    bool CallEB();
    void CloseRound(void (SFSBingoV2Impl::*close)());
    Routine Celebrate(double prize, void (SFSBingoV2Impl::*close)());
    bool IsPeekMode() const;
    void onUIPeekClicked(const events::UIPeekClicked& e);
    void onGPCardWinEvent(const events::GPCardWinEvent&);
    void onLastballArrived(const events::GPLastBallArrivedEvent&);
    void onGBBetChangeEvent(const events::GBBetChangeEvent& e);
    void onServerJackpotWinEvent(const events::ServerJackpotWinEvent&) { isJackpotRound = true; }
    void onServerChangeNumberEvent(const events::ServerChangeNumberEvent& e);
    void onServerError(const events::ServerInternalError&);
    void onDisconnect(const events::ServerDisconnectEvent& e);
    void onLowBalance(const events::UILowBalanceSpinEvent& e);
    void onInfo(const events::UIInfoButtonClickedEvent&);
    void onJoinTournament(const events::UIClickJoinTournament& e);
    void onTournamentLevelUp(const events::UpdateTournamentOnUserLevelUp& e);
    void onBetSteps(const events::SocialMachineBetStepsUpdate&);
    void onLevel(const events::UIUpdateLevel& e);
    BingoBallsManager* Balls() const;
    VOSource& Voice() { return object().GetOrAdd<VOSource>(); }

    bingo::Machine m_Rules;
    std::vector<PaytableRef> m_Paytables;
    Ref<CardManager> m_CardManagerReference;
    RoundGate m_Gate;
    Value m_Peeked;                                                // the reply whose ball is being uncovered
    int Current_Level = 0;                                         // the first one heard
    double currentEBPrice = 0, currentTotalPrice = 0;
    bool isebRound = false, ismbRound = false;                     // a ball is offered: for coins, for chips
    bool isRoundStart = false, isJackpotRound = false, m_AutoMode = false;
    bool m_IsDrawn = false, m_IsClosing = false;                   // the server has the round; its end is being celebrated or asked for
    bool m_FirstTimeExtraModeAlreadyTriggered = false, m_EBMode = false;
};
