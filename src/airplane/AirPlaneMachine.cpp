#include "airplane/AirPlaneMachine.h"
#include "airplane/AirPlaneServer.h"
#include "airplane/AirplaneTutorial.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "core/UIManager.h"
#include "core/VOSource.h"
#include "core/events/Line.h"
#include "core/events/LowBalance.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Format.h"
#include "engine/Object.h"
#include "gameserver/ServerLine.h"
#include "gameshell/LevelCalls.h"
#include "multibingo/AwayWins.h"
#include "ui/PopupManager.h"
#include "ui/Stage.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr double Climbs = 6.2;      // seconds; after that a plane only hovers
constexpr double GreatCashOut = 50; // the chat tells of those
constexpr float CountDown = 5;
constexpr std::size_t PastInLine = 10, PastLines = 3;

}

void AirPlaneMachine::Register(ComponentTypes& types)
{
    types.Add<AirPlaneMachine>("AirPlaneMachine")
        .Field("flight", &AirPlaneMachine::m_AirPlaneView)
        .Field("value", &AirPlaneMachine::m_CashValueText)
        .Field("waits", &AirPlaneMachine::m_Loading)
        .Field("fill", &AirPlaneMachine::m_LoadingValue)
        .Field("away", &AirPlaneMachine::m_AirplaneLeaveText)
        .Field("past", &AirPlaneMachine::m_CashOutRecordList)
        .Field("bars", &AirPlaneMachine::m_Bars)
        .Field("chat", &AirPlaneMachine::m_Chat)
        .Field("greatWin", &AirPlaneMachine::m_BigWin)
        .Field("lessons", &AirPlaneMachine::m_Tutorial)
        .Field("help", &AirPlaneMachine::m_Help)
        .Field("leaveSound", &AirPlaneMachine::m_LeaveClip)
        .Field("goneColor", &AirPlaneMachine::m_GoneColor)
        .Call("SpreadRecordList", &AirPlaneMachine::SpreadRecordList);
}

void AirPlaneMachine::Awake()
{
    SocialImpl::Instance().MachineID = GameID;
    m_AirPlaneView->onLeave.Add(*this, &AirPlaneMachine::OnLeave);
    m_AirPlaneView->onGone.Add(*this, &AirPlaneMachine::OnGone);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &AirPlaneMachine::OnLogin);
    bus.AddListener(*this, &AirPlaneMachine::OnLineGone<events::ServerDisconnectEvent>);
    bus.AddListener(*this, &AirPlaneMachine::OnLineGone<events::ServerConnectionLostEvent>);
    bus.AddListener(*this, &AirPlaneMachine::OnSteps);
    bus.AddListener(*this, &AirPlaneMachine::OnJoin);
    bus.AddListener(*this, &AirPlaneMachine::OnFlight);
    bus.AddListener(*this, &AirPlaneMachine::OnCount);
    bus.AddListener(*this, &AirPlaneMachine::OnOver);
    bus.AddListener(*this, &AirPlaneMachine::OnBet);
    bus.AddListener(*this, &AirPlaneMachine::OnCashOut);
    bus.AddListener(*this, &AirPlaneMachine::OnError);
    bus.AddListener(*this, &AirPlaneMachine::OnChat);
    bus.AddListener(*this, &AirPlaneMachine::OnInfo);
}

void AirPlaneMachine::Start()
{
    m_Server = &object().GetOrAdd<ServerLine>().Open(std::make_unique<SFSAirPlaneServer>(GameID));
    UIManager::Instance().LoadState(eUIState::MultiplayerGame);
    m_Tutorial->object().SetActive(!AirplaneTutorial::Done());
}

// A bet with a target stays in the air, and may still win.
template<class Event> void AirPlaneMachine::OnLineGone(const Event&)
{
    if (HasBets()) AwayWins::Expect();
}

void AirPlaneMachine::OnLogin(const events::ServerLoginEvent&)
{
    CallGetMachineBetSteps(StoredValue<int>("last_bet_" + std::to_string(GameID)));
}
void AirPlaneMachine::OnSteps(const events::SocialMachineBetStepsUpdate&)
{
    for (auto& bar : m_Bars) bar->TakeSteps();
}
void AirPlaneMachine::OnChat(const events::SendChatMessage& event) { m_Server->SendMessage(event.message); }
void AirPlaneMachine::OnInfo(const events::UIInfoButtonClickedEvent&) { PopupManager::Instance().Open({.popup = m_Help}); }

// Phases

void AirPlaneMachine::Enter(FlightPhase phase)
{
    m_Phase = phase;
    ShowBars();
}

void AirPlaneMachine::ShowBars()
{
    for (auto& bar : m_Bars) bar->Show();
    if (bool has = HasBets(); !std::exchange(m_HadBets, has) && has) AwayWins::Remember();
    // Nothing that comes by itself may hide the button while a bet is in the air, or will be there as soon as the next flight begins.
    const bool next = std::ranges::any_of(m_Bars, [](auto& bar) { return bar->Bet().BetsOnNext(); });
    if (next || ((m_HadBets || Asked() > 0) && m_Phase != FlightPhase::Gone)) Stage::Instance().Enter(*this, Act::Round);
    else Stage::Instance().Leave(*this);
}

bool AirPlaneMachine::HasBets() const
{
    return std::ranges::any_of(m_Bars, [](auto& bar) { return bar->Bet().HasBet(); });
}

bool AirPlaneMachine::BetsBeside(const FlightBar& bar) const
{
    return std::ranges::any_of(m_Bars, [&](auto& each) { return each.Get() != &bar && each->Bet().HasBet(); });
}

double AirPlaneMachine::Asked() const
{
    double stakes = 0;
    for (const auto& bar : m_Bars) stakes += bar->Bet().Asked();
    return stakes;
}

// Also for a player who comes in the middle of a flight: he sees the plane where the others see it.
void AirPlaneMachine::OnJoin(const events::ServerRoomJoinEvent& event)
{
    const double value = event.reply["current_value"].Number(), crash = m_Server->GetBingoValue();
    const double now = app().clock.Real();
    if (crash > value && value >= 1) {
        m_Clock.Join(crash, value, now);
        Launch();
    } else {
        m_Clock.Count(m_Server->GetCountDown(), now);
        Wait();
    }
    const Value& bets = event.reply["bets"];
    for (std::size_t i = 0; i < std::min(bets.Size(), m_Bars.size()); ++i) {
        const Value bet = bets[i];
        const auto place = std::size_t(std::clamp(bet["bet_index"].As<int>().value_or(int(i)), 0, int(m_Bars.size()) - 1));
        m_Bars[place]->Join(bet["uuid"].Text(), bet["bet"].Int(), bet["is_cashed_out"].Bool());
        const double target = bet["expected_bingo_value"].Number();
        if (bet["is_auto_cash"].Bool() && target < crash::MostCashOut) m_Bars[place]->SetTarget(target);
    }
    ShowBars();
    Events::Instance().Raise(events::MultiplayerRoomInit());
}

void AirPlaneMachine::OnCount(const events::UpdateCountDownEvent& event) { m_Clock.Count(event.CountDownValue, app().clock.Real()); }

// Here the plane may still be in the air, if the take-off was heard late.
void AirPlaneMachine::OnOver(const events::MultiplayerRoundOver&)
{
    if (m_Phase == FlightPhase::Flying && m_Clock.Reached(m_Clock.Crash(), app().clock.Real())) Fly();
}

void AirPlaneMachine::OnFlight(const events::UpdateBingoValueDataEvent& event)
{
    if (m_Phase == FlightPhase::Flying) AddPast(); // it has ended while the player was away
    m_Clock.TakeOff(event.BingoValue, app().clock.Real());
    Launch();
}

void AirPlaneMachine::Update()
{
    if (m_Phase == FlightPhase::Flying) ShowValue(m_Clock.Multiplier(app().clock.Real()));
    else if (m_Phase != FlightPhase::Gone) Count();
}

// Some servers rest between two flights. Then nobody counts for a while.
void AirPlaneMachine::Count()
{
    const double left = m_Clock.Left(app().clock.Real());
    m_LoadingValue->SetFill(std::min(1.0f, float(left) / CountDown));
    const FlightPhase phase = left > 1 ? FlightPhase::Bets : FlightPhase::Rests;
    if (phase == m_Phase) return;
    Enter(phase);
    StopRoutine(m_BetsAgain);
    if (phase == FlightPhase::Bets) m_BetsAgain = StartRoutine(BetAgain());
}

// Nothing that has come by itself may hide the button that cashes out. So the player closes such a popup first, and beside a bet that was
// placed, a bar without coins only stops, without offers.
Routine AirPlaneMachine::BetAgain()
{
    co_await While([] { return PopupManager::Instance().HasPopup() && Stage::Instance().IsWanted(); });
    if (m_Phase != FlightPhase::Bets) co_return; // more may come before the next flight takes bets, and this begins anew then
    bool low = false;
    for (auto& bar : m_Bars) low |= !bar->BetsAgain();
    if (low && !HasBets() && Asked() <= 0) OfferCoins();
}

void AirPlaneMachine::OfferCoins() { Events::Instance().Raise(events::UILowBalanceSpinEvent("coin", "buy_club_icon", 0)); }

void AirPlaneMachine::Launch()
{
    if (m_Phase == FlightPhase::Flying || m_Phase == FlightPhase::Gone) // the time for bets has passed while the player was away
        for (auto& bar : m_Bars) bar->Open();
    m_Loading->SetActive(false);
    m_AirplaneLeaveText->SetActive(false);
    m_CashValueText->object().SetActive(true);
    m_CashValueText->SetColor({});
    Enter(FlightPhase::Flying);
    Fly();
    CancelInvoke("Watch");
    if (const double longest = m_Server->GetMaxRoundSecondTime(); longest > 0)
        Invoke("Watch", float(longest), [] { ShowMessage("airplane_network"); });
}

void AirPlaneMachine::Fly()
{
    const double now = app().clock.Real(), value = m_Clock.Multiplier(now);
    m_AirPlaneView->Launch(crash::PlanFlight(m_Clock.Crash(), m_Server->GetRoundSeconds(), Climbs, m_Clock.Flown(now), value));
    ShowValue(value);
}

void AirPlaneMachine::ShowValue(double multiplier)
{
    m_CashValueText->SetText(Format(multiplier, "N2") + "x");
    m_AirPlaneView->ShowHeight(multiplier);
    for (auto& bar : m_Bars) bar->Follow(multiplier);
}

void AirPlaneMachine::OnLeave()
{
    ShowValue(m_Clock.Crash()); // a target of exactly this multiplier is still paid
    m_CashValueText->SetColor(m_GoneColor);
    m_AirplaneLeaveText->SetActive(std::ranges::none_of(m_Bars, [](auto& bar) { return bar->Bet().CashedOut(); }));
    if (AirplaneTutorial::Done()) VOSource::PlayAndDisposeGlobal(m_LeaveClip);
    AddPast();
    Enter(FlightPhase::Gone);
}

void AirPlaneMachine::OnGone()
{
    if (m_Phase == FlightPhase::Gone) Wait();
}

void AirPlaneMachine::Wait()
{
    m_Loading->SetActive(true);
    m_AirplaneLeaveText->SetActive(false);
    m_CashValueText->object().SetActive(false);
    for (auto& bar : m_Bars) bar->Open();
    Enter(FlightPhase::Rests);
    Count();
}

// Past values

void AirPlaneMachine::SpreadRecordList()
{
    m_IsSpread = !m_IsSpread;
    ShowPast();
}

void AirPlaneMachine::AddPast()
{
    m_CashOutRecordData.push_front(m_Clock.Crash());
    if (m_CashOutRecordData.size() > PastInLine * PastLines) m_CashOutRecordData.pop_back();
    ShowPast();
}

void AirPlaneMachine::ShowPast()
{
    std::vector<double> shown(m_CashOutRecordData.begin(),
        m_CashOutRecordData.begin() +
            std::ptrdiff_t(std::min(m_CashOutRecordData.size(), m_IsSpread ? PastInLine * PastLines : PastInLine)));
    m_CashOutRecordList->Fill<CrashRow>(shown, [](CrashRow& row, double value) { row.Show(value); });
}

// What the server tells

void AirPlaneMachine::OnBet(const events::UpdateBetDataEvent& event)
{
    if (event.UserID != Storage::Instance().UserID.Get()) return;
    for (auto& bar : m_Bars)
        if (bar->TakeBet(event)) break;
    ShowBars();
}

void AirPlaneMachine::OnCashOut(const events::UpdateCashOutDataEvent& event)
{
    if (m_Phase == FlightPhase::Flying && m_Clock.Reached(event.ExceptedBingoValue, app().clock.Real())) Fly();
    for (auto& bar : m_Bars)
        if (bar->TakeCashOut(event)) break;
    ShowBars();
    if (event.ExceptedBingoValue < GreatCashOut) return;
    Table who{{"name", event.Name}}; // with his picture, if he is still in the room
    for (const Table& user : m_Server->GetUsers())
        if (user["userID"].TextView() == event.UserID) who = user;
    m_Chat->Add(m_BigWin, who, Localize("airplane_great_win", {Format(event.ExceptedBingoValue, "N2"), Format(event.BingoPrize, "N0")}));
}

void AirPlaneMachine::OnError(const events::SendBetErrorMessage& event)
{
    const bool late = event.error == "isIdleTime", gone = event.error == "flewAway" || event.error == "noSuchBet";
    const bool wasBet = !gone && std::ranges::any_of(m_Bars, [&](auto& bar) { return bar->TakeError(!late); });
    if (!wasBet)
        for (auto& bar : m_Bars)
            if (bar->RefuseCashOut(gone)) break;
    if (late) ShowMessage("airplane_late");
    ShowBars();
}
