#include "engine/TestApp.h"
#include "engine/Control.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include <gtest/gtest.h>

namespace {

constexpr float LongestFrame = 1.f / 30;
constexpr int Finger = 1;

void Fail(const TestApp::Where& where, const std::string& message) { ADD_FAILURE_AT(where.file_name(), int(where.line())) << message; }

std::string Quoted(std::string_view name) { return "\"" + std::string(name) + "\""; }

} // namespace

App::Settings TestApp::Headless()
{
    Settings settings;
    settings.window = false;
    settings.seed = 1;
    settings.scene.clear();
    return settings;
}

TestApp::TestApp() : TestApp(Headless()) {}
TestApp::TestApp(Settings settings) : App(std::move(settings)) {}
TestApp::TestApp(const TestFolder& folder)
    : TestApp([&] {
          Settings settings = Headless();
          settings.data = folder.PathOf("data");
          return settings;
      }())
{}

Object* TestApp::Show(std::string_view templateName)
{
    Object* shown = templates.Create(templateName, nullptr);
    EXPECT_TRUE(shown) << "no template " << templateName;
    Ref<Object> alive = shown;
    Step();
    return alive.Get();
}

void TestApp::Step(float seconds)
{
    int frames = std::max(1, int(std::ceil(seconds / LongestFrame)));
    for (int i = 0; i < frames; ++i) App::Step(seconds / float(frames));
}

bool TestApp::StepUntil(std::function<bool()> condition, float atMost)
{
    for (double end = clock.Real() + atMost; !condition(); App::Step(LongestFrame))
        if (clock.Real() >= end) return false;
    return true;
}

Object* TestApp::Target(std::string_view name, Where where) const
{
    Object* target = Find(name);
    if (!target) Fail(where, "nothing active is called " + Quoted(name));
    return target;
}

bool TestApp::Touch(std::string_view name, Where where)
{
    Object* target = Target(name, where);
    if (!target) return false;
    Vec2 middle = target->ToWorld(target->LocalRect().Center());
    std::string obstacle = ObstacleAt(middle, *target, Quoted(name));
    if (!obstacle.empty()) {
        Fail(where, obstacle);
        return false;
    }
    input.Down(Finger, middle);
    return true;
}

// Why a touch there doesn't reach the target; empty when it does.
std::string TestApp::ObstacleAt(Vec2 place, const Object& target, const std::string& name) const
{
    const Vec2 screen = drawing.ScreenSize();
    if (!Rect{0, 0, screen.x, screen.y}.Contains(scene.ToScreen(place))) return name + " is off the screen";
    const Graphic* hit = input.HitAt(place);
    if (!hit) return "nothing takes touches at " + name;
    const auto* control = hit->object().GetAbove<Control>();
    if (!control) return name + " has no control; its place belongs to " + Quoted(hit->object().Path());
    const Object& owner = control->object();
    bool reached = &owner == &target || target.IsBelow(owner) || owner.IsBelow(target);
    return reached ? "" : Quoted(hit->object().Path()) + " covers " + name;
}

void TestApp::Tap(std::string_view name, Where where)
{
    if (Touch(name, where)) input.Up(Finger);
}

void TestApp::Hold(std::string_view name, float seconds, Where where)
{
    if (!Touch(name, where)) return;
    Step(seconds);
    input.Up(Finger);
}

void TestApp::Drag(std::string_view name, Vec2 by, float seconds, Where where)
{
    if (!Touch(name, where)) return;
    Vec2 start = input.Touches().back().position;
    int steps = std::max(2, int(std::ceil(seconds / LongestFrame)));
    for (int i = 1; i <= steps; ++i) {
        input.Move(Finger, start + by * (float(i) / float(steps)));
        App::Step(seconds / float(steps));
    }
    input.Up(Finger);
}

void TestApp::Type(std::string_view text) { input.Type(text); }

void TestApp::Press(Key key)
{
    input.Press(key);
    Step();
}

std::string TestApp::TextOf(std::string_view name, Where where) const
{
    Object* target = Target(name, where);
    const Text* text = target ? target->GetBelow<Text>() : nullptr;
    if (target && !text) Fail(where, Quoted(name) + " shows no text");
    return text ? text->PlainText() : std::string();
}

void TestApp::Picture(const std::string& file, int width, int height)
{
    EXPECT_TRUE(drawing.Screenshot(file, width, height)) << "can't write " << file;
}

const std::vector<std::string>& TestApp::Reports() const { return templates.Reports(); }
