#pragma once
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Input.h"
#include "engine/Scene.h"
#include "engine/TestFolder.h"
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

// The program without a screen, for tests. It moves only when told to, and is used as a player would: a tap is a touch
// that must reach its target. Objects are meant by name ("Close Card") or path ("Card 2/Close"): the first active one.
class TestApp : public App {
public:
    using Where = std::source_location;

    TestApp();
    explicit TestApp(Settings settings);
    explicit TestApp(const TestFolder& folder); // its data are only what the test writes
    static Settings Headless();                 // what TestApp() starts with

    Object* Show(std::string_view templateName);              // its first frame has begun
    template<class T> T* Show(std::string_view templateName); // the component that the test is about

    void Step(float seconds = 0); // in frames of at most a thirtieth of a second; 0: one frame without time
    bool StepUntil(std::function<bool()> condition, float atMost = 10);

    void Tap(std::string_view name, Where where = Where::current());
    void Hold(std::string_view name, float seconds, Where where = Where::current());
    void Drag(std::string_view name, Vec2 by, float seconds = 0.2f, Where where = Where::current());
    void Type(std::string_view text); // into the text field that was tapped
    void Press(Key key);              // presses the key and steps one frame

    Object* Find(std::string_view name) const { return scene.Find(name); }
    bool Shows(std::string_view name) const { return Find(name) != nullptr; }
    std::string TextOf(std::string_view name, Where where = Where::current()) const; // as a player reads it
    void Picture(const std::string& file, int width = 0, int height = 0);            // PNG
    const std::vector<std::string>& Reports() const;                                 // what templates, pictures and sounds complained of

private:
    Object* Target(std::string_view name, Where where) const;
    bool Touch(std::string_view name, Where where);
    std::string ObstacleAt(Vec2 place, const Object& target, const std::string& name) const;
};

template<class T> T* TestApp::Show(std::string_view templateName)
{
    Object* shown = Show(templateName);
    return shown ? shown->GetBelow<T>(Inactive::Include) : nullptr;
}
