#include "ui/effects/Marquee.h"
#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>

void DrawMarquee::Register(ComponentTypes& types)
{
    types.Add<DrawMarquee>("DrawMarquee").Field("step", &DrawMarquee::m_ScrollSpeed).Field("fade", &DrawMarquee::m_FadeDuration);
}

void DrawMarquee::Awake()
{
    for (std::size_t i = 0; i < object().Children().size(); ++i)
        if (Object* light = object().Child("Light (" + std::to_string(i) + ")"))
            if (auto* image = light->Get<Image>()) m_LightList.push_back(image);
}

void DrawMarquee::Start()
{
    if (!m_LightList.empty()) InvokeRepeating("Step", m_ScrollSpeed, m_ScrollSpeed, [this] { Step(); });
}

void DrawMarquee::Step()
{
    constexpr std::size_t lit = 6;
    std::size_t count = m_LightList.size();
    auto turn = [&](std::size_t index, float alpha, float scale) {
        Image* light = m_LightList[index % count].Get();
        if (!light) return;
        FadeTo(*light, alpha, m_FadeDuration);
        ScaleTo(light->object(), scale, m_FadeDuration);
    };
    turn(lightIndex, 1, 1.6f);
    if (count > lit) turn(lightIndex + count - lit, 0, 1);
    lightIndex = (lightIndex + 1) % count;
}

void MarqueeController::Register(ComponentTypes& types)
{
    types.Add<MarqueeController>("MarqueeController").Field("lights", &MarqueeController::m_Lights);
}

void MarqueeController::Update()
{
    if (timer > 0.1f && !m_Lights.empty()) {
        timer = 0;
        if (count < 0) count = int(m_Lights.size()) - 1;
        for (int i = 0; i < int(m_Lights.size()); ++i)
            if (auto& light = m_Lights[std::size_t(i)]) light->SetActive(i != count);
        --count;
    }
    timer += app().clock.Delta();
}

void LightBallsController::Register(ComponentTypes& types)
{
    types.Add<LightBallsController>("LightBallsController")
        .Field("lights", &LightBallsController::m_CanvasGroups)
        .Field("time", &LightBallsController::waitTime)
        .Field("alpha", &LightBallsController::alpha);
}

void LightBallsController::Update()
{
    timer += app().clock.Delta();
    for (std::size_t i = 0; i < m_CanvasGroups.size(); ++i)
        if (auto& group = m_CanvasGroups[i]) group->SetAlpha((i % 2 == 0) == (timer < waitTime) ? 1 : alpha);
    if (timer >= 2 * waitTime) timer = 0;
}

void BlinkingObject::Register(ComponentTypes& types)
{
    types.Add<BlinkingObject>("BlinkingObject").Field("delay", &BlinkingObject::delayTime).Field("time", &BlinkingObject::waitTime);
}

void BlinkingObject::Update()
{
    timer += app().clock.Delta();
    Show(timer < waitTime);
    if (timer > 2 * waitTime) timer = 0;
}

void BlinkingObject::Show(bool shown)
{
    for (Object* child : object().Children()) child->SetActive(shown);
}

void ShinyFlowManager::Register(ComponentTypes& types)
{
    types.Add<ShinyFlowManager>("ShinyFlowManager").Field("flows", &ShinyFlowManager::ShinyFlows);
}

Routine ShinyFlowManager::Run()
{
    for (;;) {
        co_await Seconds(4);
        StartRoutine(Sweep());
    }
}

Routine ShinyFlowManager::Sweep()
{
    for (std::size_t i = 0; i < ShinyFlows.size(); ++i) {
        if (ShinyFlows[i]) ShinyFlows[i]->Play("Flow");
        co_await Seconds(0.4f);
    }
}

void RainbowRotateController::Register(ComponentTypes& types)
{
    types.Add<RainbowRotateController>("RainbowRotateController").Field("speed", &RainbowRotateController::RotateSpeed);
}

void RainbowRotateController::Update() { object().SetRotation(object().Rotation() + RotateSpeed * app().clock.Delta()); }

void Rotator::Register(ComponentTypes& types)
{
    types.Add<Rotator>("Rotator")
        .Field("speed", &Rotator::speed)
        .Field("clockwise", &Rotator::CW)
        .Field("play", &Rotator::play)
        .Field("delay", &Rotator::delay);
}

void Rotator::FixedUpdate()
{
    if (play && (delay -= app().clock.Delta()) <= 0) object().SetRotation(object().Rotation() + (CW ? -speed : speed));
}

void FillsHeight::Register(ComponentTypes& types)
{
    types.Add<FillsHeight>("FillsHeight")
        .Field("most", &FillsHeight::m_Most)
        .Field("edges", &FillsHeight::m_Edges)
        .Field("inwards", &FillsHeight::m_Inwards);
}

void FillsHeight::Update()
{
    constexpr float phone = 9 / 16.f, tablet = 3 / 4.f;
    Vec2 all = object().Parent()->Size();
    float part = std::clamp((all.y / all.x - phone) / (tablet - phone), 0.f, 1.f);
    object().SetScale(1 + (m_Most - 1) * part);
    for (auto& edge : m_Edges)
        if (edge) edge->SetOffset({edge->Position().x > 0 ? -m_Inwards * part : m_Inwards * part, 0});
}

void CoversView::Update()
{
    Vec2 all = object().Parent()->Size(), own = object().Size();
    object().SetScale(std::max(all.x / own.x, all.y / own.y));
}
