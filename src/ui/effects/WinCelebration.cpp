#include "ui/effects/WinCelebration.h"
#include "core/EffectManager.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "engine/Scene.h"
#include "ui/RollingAmount.h"
#include <algorithm>

namespace {
struct WinSteps {
    std::vector<WinStep> steps;
};
const Fields<WinSteps>& FieldsOf(WinSteps*)
{
    static const Fields<WinSteps> fields = Fields<WinSteps>().Add("step", &WinSteps::steps);
    return fields;
}
}

const Fields<WinStep>& FieldsOf(WinStep*)
{
    static const Fields<WinStep> fields =
        Fields<WinStep>()
            .Required("name", &WinStep::name)
            .Required("bets", &WinStep::bets)
            .Required("shows", &WinStep::shows)
            .Add("seconds", &WinStep::seconds)
            .Add("stays", &WinStep::stays)
            .Add("dark", &WinStep::dark)
            .Add("size", &WinStep::size)
            .Add("height", &WinStep::height);
    return fields;
}

const Fields<OwnWins::Own>& FieldsOf(OwnWins::Own*)
{
    static const Fields<OwnWins::Own> fields =
        Fields<OwnWins::Own>().Required("step", &OwnWins::Own::step).Required("effect", &OwnWins::Own::effect);
    return fields;
}

static std::vector<WinStep> StepsTo(double amount, double bet)
{
    auto ladder = TheApp().templates.Asset<WinSteps>("effect/wins");
    std::vector<WinStep> steps;
    if (ladder && bet > 0)
        std::ranges::copy_if(ladder->steps, std::back_inserter(steps), [&](const WinStep& step) { return amount >= step.bets * bet; });
    return steps;
}

bool DeservesCelebration(double amount, double bet) { return !StepsTo(amount, bet).empty(); }

WinCelebration* CelebrateWin(double amount, double bet)
{
    std::vector<WinStep> steps = StepsTo(amount, bet);
    Object* effect = steps.empty() ? nullptr : EffectManager::Instance().Add("win", EffectManager::eEffectLayer::NormalEffect);
    auto* celebration = effect ? effect->Get<WinCelebration>() : nullptr;
    if (!celebration) return nullptr;
    celebration->m_Win = amount;
    celebration->m_Steps = std::move(steps);
    return celebration;
}

void WinCelebration::Register(ComponentTypes& types)
{
    types.Add<WinCelebration>("WinCelebration")
        .Field("amount", &WinCelebration::m_Amount)
        .Field("caption", &WinCelebration::m_Caption)
        .Field("stage", &WinCelebration::m_Stage)
        .Field("veil", &WinCelebration::m_Veil)
        .Field("bright", &WinCelebration::m_Bright)
        .Call("OnTap", &WinCelebration::OnTap);
}

// All steps but the last one take half their time.
void WinCelebration::Start()
{
    if (m_Steps.empty()) return Leave();
    if (Object* bright = m_Bright.empty() ? nullptr : object().scene().Find(m_Bright); bright && !bright->Get<SortLayer>())
        m_Lifted = bright->Add<SortLayer>();
    float seconds = m_Steps.back().seconds;
    for (const WinStep& step : m_Steps)
        if (&step != &m_Steps.back()) seconds += step.seconds / 2;
    if (m_Amount) m_Amount->Roll(m_Win, seconds);
    Events::Instance().Raise(events::WinCounted(m_Win, seconds));
    Climb(0);
}

void WinCelebration::Climb(std::size_t index)
{
    const WinStep& step = m_Steps[index];
    if (m_Shown) {
        ScaleTo(*m_Shown, 1.4f, 0.25f);
        FadeTo(m_Shown->GetOrAdd<CanvasGroup>(), 0, 0.25f);
        m_Shown->Destroy(0.3f);
    }
    m_Shown = step.shows.Create(m_Stage ? m_Stage.Get() : &object());
    if (m_Veil) {
        FadeTo(*m_Veil, step.dark, 0.3f).SetOwner(*this);
        m_Veil->SetTouchable(step.dark > 0.5f); // as long as the game can be seen well, it can also be played
    }
    if (m_Amount) {
        ScaleTo(m_Amount->object(), step.size, 0.3f).SetEase(Ease::OutBack);
        MoveYTo(m_Amount->object(), step.height, 0.3f);
    }
    if (&step != &m_Steps.back()) return Invoke("Step", step.seconds / 2, [this, index] { Climb(index + 1); });
    if (Object* own = m_Shown ? OwnWins::Show(step.name, *m_Shown) : nullptr) {
        const Object* plate = m_Shown->Child("Plate"); // figures stand in front of light and coins, but behind the amount
        own->MoveTo(plate ? plate->Index() : 1);
    }
    LeaveAfter(step.seconds + step.stays);
}

void WinCelebration::OnTap()
{
    if (!m_Amount || !m_Amount->Rolling()) return Leave();
    m_Amount->Finish();
    Events::Instance().Raise(events::WinCounted(m_Win, 0));
    CancelInvoke("Step");
    if (m_Shown && m_Shown->Name() != m_Steps.back().shows.ObjectName()) Climb(m_Steps.size() - 1);
    LeaveAfter(m_Steps.back().stays);
}

void WinCelebration::LeaveAfter(float seconds)
{
    CancelInvoke("Leave");
    Invoke("Leave", seconds, [this] { Leave(); });
}

void WinCelebration::Leave()
{
    if (std::exchange(m_Leaving, true)) return;
    FadeTo(object().GetOrAdd<CanvasGroup>(), 0, 0.35f).SetOwner(*this).OnComplete([this] { object().Destroy(); });
}

void WinCelebration::OnDestroy()
{
    if (m_Lifted) m_Lifted->Destroy();
}

void WinCelebration::End()
{
    for (WinCelebration* celebration : TheScene().All<WinCelebration>()) celebration->Leave();
}

void OwnWins::Register(ComponentTypes& types) { types.Add<OwnWins>("OwnWins").Field("win", &OwnWins::m_Wins); }

Object* OwnWins::Show(std::string_view step, Object& stage)
{
    for (OwnWins* game : TheScene().All<OwnWins>())
        for (const Own& own : game->m_Wins)
            if (own.step == step) return own.effect.Create(&stage);
    return nullptr;
}
