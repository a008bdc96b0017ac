#include "airplane/AirplaneTutorial.h"
#include "core/Events.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "engine/Format.h"
#include "engine/Object.h"
#include "engine/TextField.h"
#include "gameserver/RoomEvents.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {

constexpr double Stake = 100;
constexpr double UntilCashOut = 1e6; // seconds that the plane hovers: longer than any player waits
constexpr float CountSeconds = 2.4f, LastSeconds = 0.6f, Rest = 0.2f, ClimbSeconds = 2.5f;
const StoredValue<int> WasDone("AirplaneTutorial");

}

void AirplaneTutorial::Register(ComponentTypes& types)
{
    types.Add<AirplaneTutorial>("AirplaneTutorial")
        .Field("flight", &AirplaneTutorial::m_TutorialLine)
        .Field("tip", &AirplaneTutorial::m_Tip)
        .Field("value", &AirplaneTutorial::m_FlyValue)
        .Field("amount", &AirplaneTutorial::m_CashOutValue)
        .Field("count", &AirplaneTutorial::m_SliderRoot)
        .Field("fill", &AirplaneTutorial::m_LoadingSlider)
        .Field("away", &AirplaneTutorial::m_FlewAway)
        .Field("hand", &AirplaneTutorial::m_Hand)
        .Field("next", &AirplaneTutorial::m_NextTipButton)
        .Field("bet", &AirplaneTutorial::m_BetButton)
        .Field("cashOut", &AirplaneTutorial::m_CashOutButton)
        .Field("autoBet", &AirplaneTutorial::m_AutoBetButton)
        .Field("askTarget", &AirplaneTutorial::m_AutoCashOutButton)
        .Field("window", &AirplaneTutorial::m_AutoCashOutView)
        .Field("typed", &AirplaneTutorial::m_InputField)
        .Field("ok", &AirplaneTutorial::m_OkButton)
        .Call("Skip", &AirplaneTutorial::Skip);
}

bool AirplaneTutorial::Done() { return WasDone != 0; }

void AirplaneTutorial::Start()
{
    for (auto& button : {m_NextTipButton, m_BetButton, m_CashOutButton, m_AutoCashOutButton, m_OkButton})
        button->onClick.Add(*this, &AirplaneTutorial::OnPress);
    m_AutoBetButton->onLongPress.Add(*this, &AirplaneTutorial::OnPress);
    m_InputField->onEnd.Add(*this, &AirplaneTutorial::OnPress);
    StartRoutine(Teach());
}

Routine AirplaneTutorial::Teach()
{
    Say("airplane_lesson_welcome");
    co_await Pressed(*m_NextTipButton);
    Say("airplane_lesson_bet");
    co_await Bet(-Stake, false);
    Say("airplane_lesson_cash_out");
    co_await CashOut();
    Say("airplane_lesson_bet_again");
    co_await Bet(0, false);
    Say("airplane_lesson_gone");
    co_await FlyAway();
    Say("airplane_lesson_auto_bet");
    co_await Bet(-Stake, true);
    Say("airplane_lesson_target");
    co_await SetTarget();
    End();
}

void AirplaneTutorial::Say(const char* lesson)
{
    m_Tip->SetKey(lesson);
    m_Flies = false;
    for (const Ref<Object>& hidden : {m_SliderRoot, m_FlewAway, m_AutoCashOutView}) hidden->SetActive(false);
    m_FlyValue->object().SetActive(false);
    for (auto& button : {m_NextTipButton, m_BetButton, m_CashOutButton, m_AutoBetButton, m_AutoCashOutButton})
        button->object().SetActive(false);
}

Wait AirplaneTutorial::Pressed(Button& button)
{
    for (auto& each : {m_NextTipButton, m_BetButton, m_CashOutButton, m_AutoBetButton, m_AutoCashOutButton, m_OkButton})
        each->SetInteractable(each.Get() == &button);
    button.object().SetActive(true);
    Point(button);
    m_Pressed = false;
    return Until([this] {
        if (m_Pressed) m_Hand->SetActive(false);
        return m_Pressed;
    });
}

// The hand points at the right half, so that the text can be read.
void AirplaneTutorial::Point(const Component& at)
{
    const Rect place = at.object().LocalRect();
    m_Hand->SetActive(true);
    m_Hand->SetWorldPosition(at.object().ToWorld(place.Center() + Vec2{at.object().Size().x * 0.34f, 0}));
}

// Lessons

Routine AirplaneTutorial::Bet(double change, bool holds)
{
    m_SliderRoot->SetActive(true);
    m_LoadingSlider->SetFill(1);
    co_await Finished(FillTo(*m_LoadingSlider, Rest, CountSeconds));
    co_await Pressed(*m_BetButton);
    ShowCoins(change, false);
    m_BetButton->object().SetActive(!holds);
    if (holds) co_await Pressed(*m_AutoBetButton);
    co_await Finished(FillTo(*m_LoadingSlider, 0, LastSeconds));
}

Routine AirplaneTutorial::CashOut()
{
    Fly(UntilCashOut);
    co_await AtTheTop();
    co_await Pressed(*m_CashOutButton);
    ShowCoins(Stake, true);
    m_CashOutButton->object().SetActive(false);
    m_TutorialLine->Leave();
    m_Tip->SetKey("airplane_lesson_cashed_out");
    co_await Pressed(*m_NextTipButton);
}

Routine AirplaneTutorial::FlyAway()
{
    Fly(0);
    co_await AtTheTop();
    m_FlewAway->SetActive(true);
    co_await Pressed(*m_NextTipButton);
}

// Any number is accepted.
Routine AirplaneTutorial::SetTarget()
{
    co_await Pressed(*m_AutoCashOutButton);
    m_AutoCashOutView->SetActive(true);
    m_Pressed = false;
    Point(*m_InputField);
    co_await Until([this] { return m_Pressed; });
    co_await Pressed(*m_OkButton);
}

void AirplaneTutorial::Fly(double hovers)
{
    m_TutorialLine->Launch({.climb = ClimbSeconds, .hover = hovers, .from = 0, .top = 0.62});
    m_FlyValue->object().SetActive(true);
    m_Flies = true;
}

Wait AirplaneTutorial::AtTheTop()
{
    return Until([this] {
        m_Flies = m_TutorialLine->Progress() < 1; // the multiplier stops
        return !m_Flies;
    });
}

void AirplaneTutorial::Update()
{
    if (!m_Flies) return;
    const double multiplier = 1 + m_TutorialLine->Progress();
    m_FlyValue->SetText(Format(multiplier, "N2") + "x");
    m_CashOutValue->SetText(Format(multiplier * Stake, "N0"));
}

// The end

void AirplaneTutorial::ShowCoins(double change, bool sound) const
{
    Events::Instance().Raise(events::UpdateCoinBalanceViewEvent(std::max(0.0, Storage::Instance().Coins + change), sound));
}

void AirplaneTutorial::Skip()
{
    ShowMessage("airplane_skip", [self = Ref<AirplaneTutorial>(this)] {
        if (self) self->End();
    });
}

void AirplaneTutorial::End()
{
    WasDone = 1;
    ShowCoins(0, false);
    object().SetActive(false);
}
