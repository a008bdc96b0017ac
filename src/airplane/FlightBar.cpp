#include "airplane/FlightBar.h"
#include "airplane/AirPlaneMachine.h"
#include "backend/SocialImpl.h"
#include "core/Storage.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"
#include "engine/Format.h"
#include "engine/Object.h"
#include "engine/TextField.h"
#include "rules/crash/CrashCurve.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

constexpr double GreatCashOut = 10;
constexpr float ResultSeconds = 4, FadeSeconds = 0.3f, ErrorSeconds = 3;

std::string Times(double multiplier) { return Format(multiplier, "N2") + "X"; }

}

void FlightBar::Register(ComponentTypes& types)
{
    types.Add<FlightBar>("FlightBar")
        .Field("index", &FlightBar::m_Index)
        .Field("bet", &FlightBar::m_BetButton)
        .Field("cashOut", &FlightBar::m_CashOutButton)
        .Field("amount", &FlightBar::m_CashOutDataText)
        .Field("more", &FlightBar::m_AddButton)
        .Field("less", &FlightBar::m_SubButton)
        .Field("stake", &FlightBar::m_BetCoinText)
        .Field("waits", &FlightBar::m_Waiting)
        .Field("waitsFor", &FlightBar::m_WaitingText)
        .Field("stopAuto", &FlightBar::m_CancleButton)
        .Field("autoText", &FlightBar::m_CancleText)
        .Field("askTarget", &FlightBar::m_AutoCash)
        .Field("armed", &FlightBar::m_Armed)
        .Field("target", &FlightBar::m_CashText)
        .Field("window", &FlightBar::m_AutoCashWindow)
        .Field("typed", &FlightBar::m_CashInputField)
        .Field("error", &FlightBar::m_ErrorBox)
        .Field("errorText", &FlightBar::m_ErrorText)
        .Field("result", &FlightBar::m_Result)
        .Field("prize", &FlightBar::m_ResultPrize)
        .Field("multiplier", &FlightBar::m_ResultMultiplier)
        .Field("winSound", &FlightBar::m_WinClip)
        .Field("greatWinSound", &FlightBar::m_GreatWinClip)
        .Call("OnBet", &FlightBar::OnBet)
        .Call("OnLongBet", &FlightBar::OnLongBet)
        .Call("StopAuto", &FlightBar::StopAuto)
        .Call("OnCashOut", &FlightBar::OnCashOut)
        .Call("More", &FlightBar::More)
        .Call("Less", &FlightBar::Less)
        .Call("AskTarget", &FlightBar::AskTarget)
        .Call("TakeTarget", &FlightBar::TakeTarget)
        .Call("CloseTarget", &FlightBar::CloseTarget)
        .Call("DropTarget", &FlightBar::DropTarget)
        .Call("CloseResult", &FlightBar::CloseResult);
}

void FlightBar::Start()
{
    for (const auto& hidden : {m_Waiting, m_CancleButton, m_Armed, m_AutoCashWindow, m_Result, m_ErrorBox}) hidden->SetActive(false);
    if (object().GetAbove<AirPlaneMachine>()) Show();
}

AirPlaneMachine& FlightBar::Machine() const { return *object().GetAbove<AirPlaneMachine>(); }

void FlightBar::Show()
{
    using enum FlightBet::Face;
    const FlightPhase phase = Machine().Phase();
    const FlightBet::Face face = m_Bet.LookOf(phase, Machine().BetsBeside(*this));
    const bool free = face == Bet || face == Dimmed, quiet = phase == FlightPhase::Bets || phase == FlightPhase::Rests;
    m_CashOutButton->object().SetActive(face == CashOut);
    m_BetButton->object().SetActive(free && !m_Bet.m_Auto);
    m_BetButton->SetInteractable(face == Bet);
    m_Waiting->SetActive(face != CashOut && !m_BetButton->object().ActiveSelf());
    m_WaitingText->SetKey(face == Asked ? "airplane_asked" : face == Placed ? "airplane_placed" : "airplane_next_flight");
    m_CancleButton->SetActive(m_Bet.m_Auto);
    m_CancleText->SetKey(m_Bet.HasBet() || quiet ? "airplane_stop_auto" : "airplane_waits_for_next");
    m_AutoCash->object().SetActive(m_Bet.m_Target <= 0);
    m_AutoCash->SetInteractable(quiet);
    m_Armed->SetActive(m_Bet.m_Target > 0);
    if (!quiet) CloseTarget();
}

// Stakes

void FlightBar::ChooseStake(int level)
{
    const auto steps = SocialImpl::Instance().GetUserVO().BetStepValuesList();
    const int most = int(steps.size()) - 1;
    m_Level = std::clamp(level, 0, std::max(0, most));
    m_AddButton->SetInteractable(m_Level < most);
    m_SubButton->SetInteractable(m_Level > 0);
    m_Chosen = steps.empty() ? 0 : std::trunc(steps[std::size_t(m_Level)]);
    m_BetCoinText->SetText(Format(m_Chosen, "N0"));
}

// The player begins with his usual stake. When a new level brings other steps, the chosen one stays.
void FlightBar::TakeSteps()
{
    const auto steps = SocialImpl::Instance().GetUserVO().BetStepValuesList();
    const double wanted = m_Chosen > 0 ? m_Chosen : SocialImpl::Instance().GetUserVO().DefaultBetStep;
    ChooseStake(int(std::ranges::upper_bound(steps, wanted) - steps.begin()) - 1);
}

// Bets

void FlightBar::OnBet()
{
    if (!Bets()) Machine().OfferCoins();
}

bool FlightBar::BetsAgain() { return !m_Bet.m_Auto || Bets(); }

void FlightBar::OnLongBet()
{
    m_Bet.m_Auto = true;
    OnBet();
    Show();
}

void FlightBar::StopAuto()
{
    m_Bet.m_Auto = false;
    Show();
}

bool FlightBar::Bets()
{
    const double stake = m_Chosen;
    if (stake <= 0 || !m_Bet.MayBet(Machine().Phase(), Machine().BetsBeside(*this))) return true;
    if (Storage::Instance().Coins < stake + Machine().Asked()) {
        StopAuto();
        return false;
    }
    StoredValue<int>("last_bet_" + std::to_string(AirPlaneMachine::GameID)) = int(stake);
    m_Bet.Ask(int(stake));
    Machine().Server().CallBet(int(stake), m_Index);
    Machine().ShowBars();
    return true;
}

// A bet flies with the next plane that takes off, unless the server keeps it for the one after it. What it says so late that another
// round has begun was about that time, and means this one.
bool FlightBar::TakeBet(const events::UpdateBetDataEvent& bet)
{
    const FlightPhase phase = Machine().Phase();
    const bool kept = bet.Prebet && !m_Bet.AskedLong(), forNext = kept || phase == FlightPhase::Flying || phase == FlightPhase::Gone;
    if (!m_Bet.Take(bet.BetIndex, bet.Bet, bet.UUid, forNext)) return false;
    if (m_Bet.m_Target > 0) Machine().Server().CallChangeAutoCash(bet.Bet, bet.UUid, m_Bet.m_Target);
    return true;
}

bool FlightBar::TakeError(bool shown)
{
    if (!m_Bet.Refuse()) return false;
    if (shown) Complain("airplane_refused");
    return true;
}

bool FlightBar::RefuseCashOut(bool late)
{
    if (!m_Bet.RefuseCashOut(late)) return false;
    if (late) Complain("airplane_out_too_late");
    return true;
}

void FlightBar::Complain(const char* text)
{
    m_ErrorText->SetKey(text);
    StopRoutine(m_Blinks);
    m_Blinks = StartRoutine(ShowError());
}

Routine FlightBar::ShowError()
{
    m_ErrorBox->SetActive(true);
    co_await Seconds(ErrorSeconds);
    m_ErrorBox->SetActive(false);
}

void FlightBar::Join(const std::string& uuid, int stake, bool cashed) { m_Bet.Join(uuid, stake, cashed); }

// Cashing out

void FlightBar::Follow(double multiplier)
{
    m_Multiplier = multiplier;
    if (!m_Bet.HasBet()) return;
    m_CashOutDataText->SetText(Format(std::floor(m_Bet.Stake() * multiplier + 1e-6), "N0")); // 1000 * 2.03 is a little less than 2030
    if (m_Bet.m_Target > 0 && multiplier >= m_Bet.m_Target) CashOut(m_Bet.m_Target);
}

void FlightBar::CashOut(double multiplier)
{
    auto bet = m_Bet.CashOut(Machine().Phase());
    if (!bet) return;
    Machine().Server().CallCashOut(bet->stake, bet->uuid, std::max(multiplier, crash::LeastCashOut));
    Machine().ShowBars();
}

bool FlightBar::TakeCashOut(const events::UpdateCashOutDataEvent& out)
{
    if (!m_Bet.Pay(out.UUid)) return false;
    if (m_Bet.HasBet()) return true; // it was the last flight's, and would hide this one's button
    m_ResultPrize->SetText(Format(std::trunc(out.BingoPrize), "N0"));
    m_ResultMultiplier->SetText(Times(out.ExceptedBingoValue));
    const bool great = out.ExceptedBingoValue >= GreatCashOut;
    VOSource::PlayAndDisposeGlobal(great ? m_GreatWinClip : m_WinClip);
    StopRoutine(m_Shown);
    m_Shown = StartRoutine(ShowResult());
    FlyRewards(great ? "effect_jackpot_flight" : "effect_coins", *m_Result);
    return true;
}

Routine FlightBar::ShowResult()
{
    m_Result->SetActive(false); // so that its animation starts again
    m_Result->SetActive(true);
    auto& group = m_Result->GetOrAdd<CanvasGroup>();
    group.SetAlpha(0);
    co_await Finished(FadeTo(group, 1, FadeSeconds));
    co_await Seconds(ResultSeconds - 2 * FadeSeconds);
    co_await Finished(FadeTo(group, 0, FadeSeconds));
    m_Result->SetActive(false);
}

void FlightBar::CloseResult()
{
    StopRoutine(m_Shown);
    m_Result->SetActive(false);
}

// The target

void FlightBar::AskTarget()
{
    const bool opens = !m_AutoCashWindow->ActiveSelf();
    m_AutoCashWindow->SetActive(opens);
    if (opens) m_CashInputField->SetText({}); // the player types a new number
}

void FlightBar::CloseTarget() { m_AutoCashWindow->SetActive(false); }

void FlightBar::TakeTarget()
{
    const std::string& typed = m_CashInputField->GetText();
    double wanted = 0;
    std::from_chars(typed.data(), typed.data() + typed.size(), wanted);
    SetTarget(crash::Target(wanted));
    m_CashInputField->SetText(Format(m_Bet.m_Target, "F2"));
    CloseTarget();
    TellTarget(m_Bet.m_Target);
    Show();
}

void FlightBar::SetTarget(double multiplier)
{
    m_Bet.m_Target = multiplier;
    m_CashText->SetText(Times(multiplier));
}

void FlightBar::DropTarget()
{
    m_Bet.m_Target = 0;
    TellTarget(crash::MostCashOut); // there is no word for "none", and a server may take 0 for a target that is reached
    Show();
}

// So that the server cashes out even if the connection is lost.
void FlightBar::TellTarget(double target) const
{
    for (const auto& bet : m_Bet.Running()) Machine().Server().CallChangeAutoCash(bet.stake, bet.uuid, target);
}
