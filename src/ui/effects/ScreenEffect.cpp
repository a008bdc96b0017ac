#include "ui/effects/ScreenEffect.h"
#include "core/EffectManager.h"
#include "core/VOSource.h"
#include "core/events/Views.h"
#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Input.h"
#include "engine/Object.h"

static constexpr float LeavesIn = 0.15f; // seconds, after a tap

void ScreenEffect::Register(ComponentTypes& types)
{
    types.Add<ScreenEffect>("ScreenEffect")
        .Field("destroyByTime", &ScreenEffect::destroyBYTime)
        .Field("destroyDuration", &ScreenEffect::destroyDuration)
        .Field("startSound", &ScreenEffect::startVO)
        .Field("endSound", &ScreenEffect::endVO)
        .Field("target", &ScreenEffect::target)
        .Field("message", &ScreenEffect::message)
        .Call("end", &ScreenEffect::end);
}

void ScreenEffect::Start()
{
    if (startVO) object().GetOrAdd<VOSource>().PlayVO(startVO);
}

void ScreenEffect::Update()
{
    if (destroyBYTime && (destroyDuration -= app().clock.Delta()) <= 0) end();
}

void ScreenEffect::end()
{
    VOSource::PlayAndDisposeGlobal(endVO);
    if (target) target->Send(message);
    object().Destroy();
}

void DestroyTime::Register(ComponentTypes& types)
{
    types.Add<DestroyTime>("DestroyTime").Field("time", &DestroyTime::time).Call("End", &DestroyTime::End);
}

void DestroyTime::Update()
{
    if ((time -= app().clock.Delta()) <= 0) object().Destroy();
}

void ShowsEffect::Register(ComponentTypes& types) { types.Add<ShowsEffect>("ShowsEffect").Field("effect", &ShowsEffect::m_Effect); }

void ShowsEffect::OnEnable() { m_Shown = EffectManager::Instance().Add(m_Effect, EffectManager::eEffectLayer::NormalEffect); }

void ShowsEffect::OnDisable()
{
    if (m_Shown) m_Shown->Destroy();
}

void OnlyNewest::Awake()
{
    for (Object* other : object().Parent()->Children())
        if (other != &object() && other->Get<OnlyNewest>()) other->Destroy();
    m_Since = app().clock.Real();
    Events::Instance().AddListener(*this, &OnlyNewest::OnView);
}

void OnlyNewest::Update()
{
    if (app().input.LastTouch() <= m_Since) return;
    SetEnabled(false);
    if (auto* animator = object().Get<Animator>()) animator->Pause(); // it may fade it as well
    FadeTo(object().GetOrAdd<CanvasGroup>(), 0, LeavesIn);
    object().Destroy(LeavesIn);
}

void OnlyNewest::OnView(const events::UILoadViewEvent&) { object().Destroy(); }

void OnStartEventCaller::Register(ComponentTypes& types)
{
    types.Add<OnStartEventCaller>("OnStartEventCaller").Field("onStart", &OnStartEventCaller::OnStartEvent);
}
