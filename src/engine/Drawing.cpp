#include "engine/Drawing.h"
#include "engine/App.h"

struct Drawing::Work {
    Vec2 screen;
};

Drawing::Drawing(App& app) : m_App(app), m_Work(std::make_unique<Work>()) { SetScreenSize(app.settings.width, app.settings.height); }
Drawing::~Drawing() = default;

Vec2 Drawing::ScreenSize() const { return m_Work->screen; }
void Drawing::SetScreenSize(int width, int height) { m_Work->screen = {float(width), float(height)}; }
float Drawing::NextFrame() { return 1.f / 60; }
void Drawing::Frame() {}
