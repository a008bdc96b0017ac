#include "airplane/RegisterAirplane.h"
#include "airplane/AirPlaneMachine.h"
#include "airplane/AirplaneTutorial.h"
#include "airplane/BetRecord.h"
#include "engine/ComponentTypes.h"
#include "engine/PolyLine.h"
#include "engine/TextField.h"

void RegisterAirplane(ComponentTypes& types)
{
    types.Add<AirPlaneMachine>("AirPlaneMachine")
        .Field("flight", &AirPlaneMachine::m_AirPlaneView).Field("value", &AirPlaneMachine::m_CashValueText).Field("waits", &AirPlaneMachine::m_Loading)
        .Field("fill", &AirPlaneMachine::m_LoadingValue).Field("away", &AirPlaneMachine::m_AirplaneLeaveText).Field("past", &AirPlaneMachine::m_CashOutRecordList)
        .Field("bars", &AirPlaneMachine::m_Bars).Field("chat", &AirPlaneMachine::m_Chat).Field("greatWin", &AirPlaneMachine::m_BigWin)
        .Field("lessons", &AirPlaneMachine::m_Tutorial).Field("help", &AirPlaneMachine::m_Help).Field("leaveSound", &AirPlaneMachine::m_LeaveClip)
        .Field("goneColor", &AirPlaneMachine::m_GoneColor).Call("SpreadRecordList", &AirPlaneMachine::SpreadRecordList);
    types.Add<PlaneFlight>("PlaneFlight")
        .Field("way", &PlaneFlight::m_Way).Field("plane", &PlaneFlight::m_AirPlane).Field("trail", &PlaneFlight::m_LineTrail).Field("sky", &PlaneFlight::m_Sky)
        .Field("clouds", &PlaneFlight::m_Clouds);
    types.Add<FlightBar>("FlightBar")
        .Field("index", &FlightBar::m_Index).Field("bet", &FlightBar::m_BetButton).Field("cashOut", &FlightBar::m_CashOutButton).Field("amount", &FlightBar::m_CashOutDataText)
        .Field("more", &FlightBar::m_AddButton).Field("less", &FlightBar::m_SubButton).Field("stake", &FlightBar::m_BetCoinText)
        .Field("waits", &FlightBar::m_Waiting).Field("waitsFor", &FlightBar::m_WaitingText).Field("stopAuto", &FlightBar::m_CancleButton).Field("autoText", &FlightBar::m_CancleText)
        .Field("askTarget", &FlightBar::m_AutoCash).Field("armed", &FlightBar::m_Armed).Field("target", &FlightBar::m_CashText)
        .Field("window", &FlightBar::m_AutoCashWindow).Field("typed", &FlightBar::m_CashInputField).Field("error", &FlightBar::m_ErrorBox)
        .Field("result", &FlightBar::m_Result).Field("prize", &FlightBar::m_ResultPrize).Field("multiplier", &FlightBar::m_ResultMultiplier)
        .Field("winSound", &FlightBar::m_WinClip).Field("greatWinSound", &FlightBar::m_GreatWinClip)
        .Call("OnBet", &FlightBar::OnBet).Call("OnLongBet", &FlightBar::OnLongBet).Call("StopAuto", &FlightBar::StopAuto).Call("OnCashOut", &FlightBar::OnCashOut)
        .Call("More", &FlightBar::More).Call("Less", &FlightBar::Less).Call("AskTarget", &FlightBar::AskTarget).Call("TakeTarget", &FlightBar::TakeTarget)
        .Call("CloseTarget", &FlightBar::CloseTarget).Call("DropTarget", &FlightBar::DropTarget).Call("CloseResult", &FlightBar::CloseResult);
    types.Add<CrashRow>("CrashRow").Field("name", &CrashRow::m_Name).Field("bet", &CrashRow::m_Bet).Field("multiplier", &CrashRow::m_Mult).Field("bands", &CrashRow::m_Bands);
    types.Add<BetRecord>("BetRecord")
        .Field("pages", &BetRecord::m_Pages).Field("all", &BetRecord::m_AllBetsRoot).Field("mine", &BetRecord::m_MyBetsRoot).Field("count", &BetRecord::m_TotalBetsCount)
        .Call("ShowTab", &BetRecord::ShowTab);
    types.Add<AirplaneTutorial>("AirplaneTutorial")
        .Field("flight", &AirplaneTutorial::m_TutorialLine).Field("tip", &AirplaneTutorial::m_Tip).Field("value", &AirplaneTutorial::m_FlyValue)
        .Field("amount", &AirplaneTutorial::m_CashOutValue).Field("count", &AirplaneTutorial::m_SliderRoot).Field("fill", &AirplaneTutorial::m_LoadingSlider)
        .Field("away", &AirplaneTutorial::m_FlewAway).Field("hand", &AirplaneTutorial::m_Hand).Field("next", &AirplaneTutorial::m_NextTipButton)
        .Field("bet", &AirplaneTutorial::m_BetButton).Field("cashOut", &AirplaneTutorial::m_CashOutButton).Field("autoBet", &AirplaneTutorial::m_AutoBetButton)
        .Field("askTarget", &AirplaneTutorial::m_AutoCashOutButton).Field("window", &AirplaneTutorial::m_AutoCashOutView).Field("typed", &AirplaneTutorial::m_InputField)
        .Field("ok", &AirplaneTutorial::m_OkButton).Call("Skip", &AirplaneTutorial::Skip);
}
