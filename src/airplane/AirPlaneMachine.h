#pragma once
#include "airplane/CrashRow.h"
#include "airplane/FlightBar.h"
#include "airplane/FlightClock.h"
#include "airplane/PlaneFlight.h"
#include "backend/LevelEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoomEvents.h"
#include "gameshell/Presses.h"
#include "ui/chat/ChatView.h"
#include <deque>

class AirplaneTutorial;

namespace events {
struct ServerLoginEvent;
struct ServerRoomJoinEvent;
struct SocialMachineBetStepsUpdate;
struct UIInfoButtonClickedEvent;
}

// The crash game. A plane takes off while a multiplier grows, and at some moment it is gone. Only the server knows when. The player has
// two bets, and wins his stake times the multiplier if he cashes out before that.
//
//   Bets -> Rests (the last second) -> Flying -> Gone -> Bets
class AirPlaneMachine final : public Component {
public:
    static void Register(ComponentTypes& types);
    static constexpr int GameID = 101;

    FlightPhase Phase() const { return m_Phase; }
    SFSAirPlaneServer& Server() const { return *m_Server; }
    bool BetsBeside(const FlightBar& bar) const; // another bar has a bet in the air
    double Asked() const;                        // stakes that the server hasn't answered yet: they are still in the balance
    void ShowBars();
    void OfferCoins();       // the player has too few for a bet
    void SpreadRecordList(); // switches between one line of past values and all of them

    void Awake() override;
    void Start() override;
    void Update() override;

    Ref<PlaneFlight> m_AirPlaneView;
    Ref<Text> m_CashValueText;
    Ref<Object> m_Loading, m_AirplaneLeaveText;
    Ref<Image> m_LoadingValue;
    Ref<RowList> m_CashOutRecordList;
    std::vector<Ref<FlightBar>> m_Bars;
    Ref<ChatView> m_Chat;
    TemplateRef m_BigWin; // tells of a great win in the chat
    Ref<AirplaneTutorial> m_Tutorial;
    std::string m_Help; // the popup that explains how to play
    Clip m_LeaveClip;
    Color m_GoneColor{1, 0, 0, 1};

private:
    void Enter(FlightPhase phase);
    bool HasBets() const;
    void Launch(); // shows the flight that the clock knows
    void Fly();
    void Wait(); // for the next one
    void Count();
    Routine BetAgain(); // with the bars that do so by themselves
    void ShowValue(double multiplier);
    void ShowPast();
    void AddPast();

    void OnLeave();
    void OnGone();
    void OnLogin(const events::ServerLoginEvent&);
    template<class Event> void OnLineGone(const Event&); // closed, or lost and not coming back
    void OnSteps(const events::SocialMachineBetStepsUpdate&);
    void OnJoin(const events::ServerRoomJoinEvent& event);
    void OnFlight(const events::UpdateBingoValueDataEvent& event);
    void OnCount(const events::UpdateCountDownEvent& event);
    void OnOver(const events::MultiplayerRoundOver&);
    void OnBet(const events::UpdateBetDataEvent& event);
    void OnCashOut(const events::UpdateCashOutDataEvent& event);
    void OnError(const events::SendBetErrorMessage& event);
    void OnChat(const events::SendChatMessage& event);
    void OnInfo(const events::UIInfoButtonClickedEvent&);

    SFSAirPlaneServer* m_Server = nullptr;
    FlightPhase m_Phase = FlightPhase::Gone; // until the server tells otherwise
    FlightClock m_Clock;
    bool m_IsSpread = false, m_HadBets = false;
    RoutineHandle m_BetsAgain;
    std::deque<double> m_CashOutRecordData; // past values, the newest first
};
