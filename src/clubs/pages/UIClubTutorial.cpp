#include "clubs/pages/UIClubTutorial.h"
#include "clubs/ClubSystem.h"
#include "core/Localization.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include <utility>

namespace {

constexpr float Breath = 1.08f, BreathSeconds = 0.7f;
constexpr float Delay = 0.5f, GrowSeconds = 0.5f, NextAfter = 1;
constexpr int AboveVeil = 6;    // the veil's own layer is 5
constexpr float Low = -80;      // below the middle; targets below this line are in the lower half
constexpr float FromEdge = 235; // the host stands near the upper or lower edge, away from the target

UIClubTutorial* GuideOf(const Component& page)
{
    auto* view = page.object().GetAbove<ClubSystem>();
    return view ? view->object().GetBelow<UIClubTutorial>(Inactive::Include) : nullptr;
}

}

void UIClubTutorial::Register(ComponentTypes& types)
{
    types.Add<UIClubTutorial>("UIClubTutorial")
        .Field("text", &UIClubTutorial::m_Text)
        .Field("host", &UIClubTutorial::m_Brevik)
        .Field("bubble", &UIClubTutorial::m_TextBubble)
        .Field("veil", &UIClubTutorial::m_Veil)
        .Call("OnPress", &UIClubTutorial::OnPress);
}

void UIClubTutorial::Repeat(const Component& page, Kind kind)
{
    if (auto* guide = GuideOf(page)) guide->m_Repeated = kind;
}

bool UIClubTutorial::Begin(const Component& page, Kind kind, std::vector<Object*> targets)
{
    auto* guide = GuideOf(page);
    if (!guide || (kind != guide->m_Repeated && TutorialManager::Instance().IsLocalTutorialFinished(kind))) return false;
    auto* view = page.object().GetAbove<ClubSystem>();
    bool waits = view->IsInvoking("Guide") && view->IsOnTop(guide->m_Page.Get());
    if (guide->object().ActiveSelf() || waits) return false; // one lesson at a time
    view->CancelInvoke("Guide");
    guide->m_Page = &page.object();
    guide->m_TutorialType = kind;
    guide->m_Targets.clear();
    for (Object* target : targets)
        if (target) guide->m_Targets.emplace_back(target);
    view->InvokeRepeating("Guide", Delay, 0, [view, guide = Ref<UIClubTutorial>(guide)] {
        if (view->IsLoading()) return;
        view->CancelInvoke("Guide");
        if (guide && view->IsOnTop(guide->m_Page.Get())) guide->Show();
    });
    return true;
}

void UIClubTutorial::Show()
{
    m_Repeated = {};
    object().SetActive(true);
    m_Text->SetText(Localize("club_guide_" + std::string(EnumName(m_TutorialType))));
    m_TextBubble->SetActive(false);
    m_Brevik->SetScale(0);
    ScaleTo(*m_Brevik, 1, GrowSeconds).SetEase(Ease::OutBack).SetOwner(*this).OnComplete([this] { m_TextBubble->SetActive(true); });
    float height = 0;
    for (const auto& target : m_Targets)
        if (target) height += (target->WorldPosition().y - object().WorldPosition().y) / float(m_Targets.size());
    float beside = object().Size().y / 2 - FromEdge;
    m_Brevik->Parent()->SetPosition({0, height < Low ? beside : -beside});
    if (!m_Targets.empty()) Next();
}

void UIClubTutorial::Next()
{
    CancelInvoke("Next");
    if (m_Lifted.size() >= m_Targets.size()) return;
    Ref<Object> target = m_Targets[m_Lifted.size()];
    SortLayer* layer = target ? &target->GetOrAdd<SortLayer>() : nullptr;
    if (layer) layer->m_Order = AboveVeil;
    m_Lifted.emplace_back(layer);
    if (target && target->Get<Button>())
        m_Breath = ScaleTo(*target, Breath, BreathSeconds).SetLoops(-1, Loop::BackAndForth).SetOwner(*this);
    for (Button* button : target ? target->GetAllBelow<Button>() : std::vector<Button*>())
        button->onClick.Add(*this, &UIClubTutorial::Finish);
    if (m_Lifted.size() < m_Targets.size()) Invoke("Next", NextAfter, [this] { Next(); });
}

void UIClubTutorial::OnPress()
{
    if (m_Lifted.size() < m_Targets.size()) Next();
    else Finish();
}

void UIClubTutorial::Finish()
{
    TutorialManager::Instance().FinishedLocalTutorial(m_TutorialType);
    object().SetActive(false);
}

void UIClubTutorial::OnDisable() { Lower(); }

void UIClubTutorial::Lower()
{
    CancelInvoke("Next");
    m_Breath.Kill();
    for (std::size_t i = 0; i < m_Lifted.size(); ++i) {
        if (m_Lifted[i]) m_Lifted[i]->Destroy();
        if (m_Targets[i] && m_Targets[i]->Get<Button>()) m_Targets[i]->SetScale(1);
        for (Button* button : m_Targets[i] ? m_Targets[i]->GetAllBelow<Button>(Inactive::Include) : std::vector<Button*>())
            button->onClick.Remove(*this);
    }
    m_Lifted.clear();
    m_Targets.clear();
}
