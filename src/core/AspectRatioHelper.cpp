#include "core/AspectRatioHelper.h"
#include "core/Device.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Drawing.h"
#include "engine/Scene.h"
#include <algorithm>
#include <utility>

void AspectRatioHelper::Register(ComponentTypes& types)
{
    types.Add<AspectRatioHelper>("AspectRatioHelper")
        .Field("widest", &AspectRatioHelper::m_MaxAspectRatio)
        .Field("narrowest", &AspectRatioHelper::m_MinAspectRatio);
}

void AspectRatioHelper::Update()
{
    Scene& scene = app().scene;
    Vec2 screen = app().drawing.ScreenSize();
    if (screen.x <= 0 || screen.y <= 0 || std::exchange(m_Screen, screen) == screen) return;
    float free = Device::Instance().EnableQAMode ? 14.f / 15 : 1; // below the row, as core/language_buttons has it
    float now = screen.x / (screen.y * free), part = std::clamp(now, m_MinAspectRatio, m_MaxAspectRatio) / now;
    float width = std::min({part, 1.f, scene.SafeArea().Size().x}), height = std::min(1 / part, 1.f) * free;
    scene.SetViewport({(1 - width) / 2, (free - height) / 2, width, height});
}
