#include "ui/effects/SyncedEffects.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include <map>

namespace {
struct Groups : std::map<std::string, std::shared_ptr<SyncedEffect::Group>> {};
}

void SyncedEffect::OnEnable()
{
    auto& group = Service<Groups>()[Kind() + (":" + m_Tag)];
    if (!group) group = std::make_shared<Group>();
    m_Group = group;
    m_Group->members.push_back(this);
    m_Group->changed = true;
}

void SyncedEffect::Leave()
{
    if (!m_Group) return;
    std::erase_if(m_Group->members, [this](const Ref<SyncedEffect>& member) { return !member || member == this; });
    if (isSource()) m_Group->source = nullptr;
    m_Group->changed = true;
    m_Group = nullptr;
}

void SyncedEffect::FixedUpdate()
{
    if (!m_Group) return;
    if (!m_Group->source) {
        m_Group->source = this;
        m_Group->isOn = false;
    }
    if (isSource()) Beat(*m_Group);
}

void SyncedEffect::TellAll(Group& group, void (SyncedEffect::*what)())
{
    auto members = group.members; // the call may remove a member
    for (const auto& member : members)
        if (member) ((*member).*what)();
}

void SyncedBlinkEffect::Register(ComponentTypes& types)
{
    types.Add<SyncedBlinkEffect>("SyncedBlinkEffect")
        .Field("toBlink", &SyncedBlinkEffect::m_ToBlink)
        .Field("tag", &SyncedBlinkEffect::m_Tag)
        .Field("speed", &SyncedBlinkEffect::m_Speed);
}

void SyncedBlinkEffect::Awake()
{
    if (!m_ToBlink) m_ToBlink = object();
    m_ToBlink->GetOrAdd<CanvasGroup>();
}

void SyncedBlinkEffect::Beat(Group& group)
{
    if (!m_ToBlink) return StopBlink(); // another member gives the beat from now on
    if (!m_ThisBlinkingEffect.Running()) TellAll(group, group.isOn ? &SyncedEffect::turnOn : &SyncedEffect::turnOff);
}

void SyncedBlinkEffect::Turn(bool on)
{
    if (!m_ToBlink) return;
    m_ThisBlinkingEffect = ScaleTo(*m_ToBlink, 1, m_Speed).SetOwner(*this).OnComplete([this, on] {
        if (m_ToBlink) m_ToBlink->GetOrAdd<CanvasGroup>().SetAlpha(on);
        if (isSource()) m_Group->isOn = !on;
    });
}

void SyncedBlinkEffect::StopBlink()
{
    m_ThisBlinkingEffect.Kill();
    Leave();
}

void SyncedTweenEffect::Register(ComponentTypes& types)
{
    types.Add<SyncedTweenEffect>("SyncedTweenEffect")
        .Field("object", &SyncedTweenEffect::m_SyncedObject)
        .Field("tag", &SyncedTweenEffect::m_Tag);
}

void SyncedTweenEffect::Awake()
{
    if (!m_SyncedObject) m_SyncedObject = object();
}

void SyncedTweenEffect::Beat(Group& group)
{
    if (std::exchange(group.changed, false)) TellAll(group, &SyncedEffect::turnOn);
}

void SyncedTweenEffect::turnOn()
{
    turnOff();
    if (m_SyncedObject) m_ThisTweenEffect = ScaleTo(*m_SyncedObject, 1.05f, 0.4f).SetLoops(-1, Loop::BackAndForth);
}

void SyncedTweenEffect::turnOff()
{
    m_ThisTweenEffect.Kill();
    if (m_SyncedObject) m_SyncedObject->SetScale(1);
}

void SyncedTweenEffect::StopTween()
{
    m_ThisTweenEffect.Kill();
    Leave();
}

void IndependentBlinkEffect::Register(ComponentTypes& types)
{
    types.Add<IndependentBlinkEffect>("IndependentBlinkEffect")
        .Field("toBlink", &IndependentBlinkEffect::m_ToBlink)
        .Call("turnOn", &IndependentBlinkEffect::turnOn)
        .Call("turnOff", &IndependentBlinkEffect::turnOff);
}

void IndependentBlinkEffect::Start()
{
    if (!m_ToBlink) m_ToBlink = object();
    m_ToBlink->GetOrAdd<CanvasGroup>();
}

void IndependentBlinkEffect::Turn(float alpha)
{
    if (!m_ToBlink) return;
    m_ThisBlinkingEffect =
        ScaleTo(*m_ToBlink, 1, 0.5f).SetOwner(*this).OnComplete([this, alpha] { m_ToBlink->GetOrAdd<CanvasGroup>().SetAlpha(alpha); });
}
