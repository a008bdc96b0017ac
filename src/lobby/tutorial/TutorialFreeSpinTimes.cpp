#include "lobby/tutorial/TutorialFreeSpinTimes.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameshell/BarCommands.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>

namespace {
constexpr float Fills = 1, BeforeNext = 0.5f; // seconds
constexpr const char* Next = "Next";
}

const Fields<TutorialFreeSpinAward>& FieldsOf(TutorialFreeSpinAward*)
{
    using Award = TutorialFreeSpinAward;
    static const Fields<Award> fields =
        Fields<Award>()
            .Required("xp_from", &Award::XpFrom)
            .Required("xp", &Award::XpTo)
            .Add("level_from", &Award::LevelFrom)
            .Add("level_to", &Award::LevelTo)
            .Required("free_spin", &Award::FreeSpinTimes);
    return fields;
}

void TutorialFreeSpinTimes::Register(ComponentTypes& types)
{
    types.Add<TutorialFreeSpinTimes>("TutorialFreeSpinTimes")
        .Field("group", &TutorialFreeSpinTimes::m_CanvasGroup)
        .Field("times", &TutorialFreeSpinTimes::m_SpinTimes)
        .Field("progress", &TutorialFreeSpinTimes::m_ExpValueSlider);
}

void TutorialFreeSpinTimes::Awake()
{
    m_CanvasGroup->SetAlpha(0);
    m_ExpValueSlider->SetFill(0);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &TutorialFreeSpinTimes::OnAwards);
    bus.AddListener(*this, &TutorialFreeSpinTimes::OnLogin);
    bus.AddListener(*this, &TutorialFreeSpinTimes::OnSignIn);
    bus.AddListener(*this, &TutorialFreeSpinTimes::OnUser);
}

void TutorialFreeSpinTimes::OnAwards(const events::TutorialFreeSpinAwardDataEvent& event)
{
    m_Current = nullptr;
    FieldType<std::vector<TutorialFreeSpinAward>>::Read(event.awards, m_Awards, {});
    std::ranges::sort(m_Awards, {}, &TutorialFreeSpinAward::XpFrom);
    Choose();
}

void TutorialFreeSpinTimes::OnLogin(const events::ServerLoginEvent&) { ShowProgress(); }

void TutorialFreeSpinTimes::Choose()
{
    auto current =
        std::ranges::find_if(m_Awards, [](const TutorialFreeSpinAward& award) { return award.XpTo > Storage::Instance().Experience; });
    m_Current = current == m_Awards.end() ? nullptr : &*current;
    if (m_Current) m_SpinTimes->SetText(Localize("free_spin") + " " + std::to_string(m_Current->FreeSpinTimes));
}

bool TutorialFreeSpinTimes::Show()
{
    bool shown = m_Current && Storage::Instance().Experience >= m_Current->XpFrom;
    m_CanvasGroup->SetAlpha(shown ? 1 : 0);
    return shown;
}

void TutorialFreeSpinTimes::ShowProgress()
{
    if (IsInvoking(Next) || !Show()) return;
    double way = m_Current->XpTo - m_Current->XpFrom;
    float part = way > 0 ? float((Storage::Instance().Experience - m_Current->XpFrom) / way) : 1;
    bool complete = part >= 1;
    Tween filling = FillTo(*m_ExpValueSlider, std::min(part, 1.f), Fills);
    if (!complete) return;
    Events::Instance().Raise(events::SetMachineMinBetEvent()); // the free ones are played with the least bet
    filling.SetOwner(*this).OnComplete([this] { FlyRewards("effect_stars", object()); });
    Invoke(Next, Fills + BeforeNext, [this] { // also while a bonus game hides it
        Choose();
        m_ExpValueSlider->SetFill(0);
        ShowProgress();
    });
}
