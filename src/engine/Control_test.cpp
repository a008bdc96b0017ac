#include "engine/Button.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "engine/PagingScroll.h"
#include "engine/ScrollView.h"
#include "engine/Slider.h"
#include "engine/TestApp.h"
#include "engine/TextField.h"
#include "engine/Texture.h"
#include "engine/Toggle.h"
#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

namespace {

using testing::ElementsAre;

struct Listener : Component {
    std::vector<std::string> heard;
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
    void Hear(std::string what) { heard.push_back(std::move(what)); }
};

struct ControlTest : testing::Test {
    TestApp app;
    Object& root = app.scene.Root();
    Listener& ear = root.AddChild("Ear").Add<Listener>();

    template<class T> T& Make(const char* name, Vec2 position, Vec2 size = {200, 100}, Object* parent = nullptr)
    {
        Object& object = (parent ? *parent : root).AddChild(name);
        object.SetPosition(position);
        object.SetSize(size);
        object.Add<Image>();
        return object.Add<T>();
    }
    Button& MakeButton(const char* name, Vec2 position = {}, Object* parent = nullptr)
    {
        Button& button = Make<Button>(name, position, {200, 100}, parent);
        button.onClick.Add(ear, [this, name] { ear.Hear(name); });
        return button;
    }
};

TEST_F(ControlTest, AButtonClicksWhereItIsLetGoOnIt)
{
    Button& button = MakeButton("Play");
    button.onDown.Add(ear, [&] { ear.Hear("down"); });
    button.onUp.Add(ear, [&] { ear.Hear("up"); });
    app.Tap("Play");
    EXPECT_THAT(ear.Heard(), ElementsAre("down", "up", "Play"));

    app.input.Down(1, {0, 0});
    EXPECT_TRUE(button.Held());
    app.input.Move(1, {0, 300});
    EXPECT_FALSE(button.Held());
    app.input.Move(1, {90, 60}); // just beside it still counts
    app.input.Up(1);
    EXPECT_THAT(ear.Heard(), ElementsAre("down", "up", "down", "up", "Play"));

    app.input.Down(1, {0, 0});
    app.input.Move(1, {300, 0});
    app.input.Up(1);
    EXPECT_THAT(ear.Heard(), ElementsAre("down", "up"));
    app.input.Down(1, {0, 0});
    app.input.CancelTouches();
    EXPECT_THAT(ear.Heard(), ElementsAre("down", "up"));

    app.input.Down(1, {0, 0});
    button.object().SetActive(false);
    app.Step();
    button.object().SetActive(true);
    app.input.Up(1);
    EXPECT_THAT(ear.Heard(), ElementsAre("down", "up"));
}

TEST_F(ControlTest, TheTopmostGraphicGetsTheTouchAndItsControlsSwallowIt)
{
    MakeButton("Below");
    Button& above = MakeButton("Above", {50, 0});
    Object& label = above.object().AddChild("Label");
    label.SetSize({100, 50});
    label.Add<Text>();
    above.SetInteractable(false);
    EXPECT_NONFATAL_FAILURE(app.Tap("Below"), "\"Above/Label\" covers \"Below\"");
    app.Tap("Above");
    EXPECT_THAT(ear.Heard(), ElementsAre());
    above.SetInteractable(true);
    app.Tap("Label");
    EXPECT_THAT(ear.Heard(), ElementsAre("Above"));

    auto& group = above.object().Add<CanvasGroup>();
    group.m_Interactable = false;
    app.Tap("Above");
    EXPECT_THAT(ear.Heard(), ElementsAre());
    group.m_BlocksTouches = false;
    app.Tap("Below");
    EXPECT_THAT(ear.Heard(), ElementsAre("Below"));

    group.m_BlocksTouches = true;
    group.object().SetScale({0, 0}); // for example while it grows from nothing
    app.Tap("Below");
    EXPECT_THAT(ear.Heard(), ElementsAre("Below"));
}

TEST_F(ControlTest, MasksHideFromTouchesAndLayersLiftAboveThem)
{
    Object& window = root.AddChild("Window");
    window.SetSize({100, 100});
    window.Add<RectMask>();
    Button& button = MakeButton("Inside", {200, 0}, &window);
    MakeButton("Cover", {200, 0});
    auto tap = [&] {
        app.input.Down(1, {200, 0});
        app.input.Up(1);
        return ear.Heard();
    };
    EXPECT_THAT(tap(), ElementsAre("Cover"));
    auto& layer = button.object().Add<SortLayer>();
    EXPECT_THAT(tap(), ElementsAre("Inside"));
    app.Find("Cover")->Add<SortLayer>().m_Order = 2;
    EXPECT_THAT(tap(), ElementsAre("Cover"));
    layer.m_Order = 3;
    EXPECT_THAT(tap(), ElementsAre("Inside"));
}

TEST_F(ControlTest, WhatIsPressedGivesInAndSpringsBack)
{
    Button& button = MakeButton("Play");
    auto shown = [&](float x) {
        Vec2 pixel = app.scene.ToScreen({x, 0});
        return *app.drawing.Picture().At(int(pixel.x), int(pixel.y)) > 128;
    };
    EXPECT_TRUE(shown(97));
    app.input.Down(1, {});
    app.Step(0.07f);
    EXPECT_TRUE(shown(92) && !shown(97));
    app.input.Up(1);
    app.Step(0.1f);
    EXPECT_GT(button.ShownSize(), 1) << "a little too far";
    app.Step(0.1f);
    EXPECT_EQ(button.ShownSize(), 1);
    EXPECT_TRUE(shown(97));
}

TEST_F(ControlTest, ALongPressReplacesTheClick)
{
    Button& button = MakeButton("Peek");
    button.m_LongPress = 0.5f;
    button.onLongPress.Add(ear, [&] { ear.Hear("long"); });
    app.Hold("Peek", 0.4f);
    EXPECT_THAT(ear.Heard(), ElementsAre("Peek"));
    app.Hold("Peek", 2);
    EXPECT_THAT(ear.Heard(), ElementsAre("long"));
}

TEST_F(ControlTest, SeveralFingersPressSeveralButtonsButOneOnlyOnce)
{
    MakeButton("Left", {-300, 0});
    MakeButton("Right", {300, 0});
    app.input.Down(1, {-300, 0});
    app.input.Down(2, {300, 0});
    app.input.Down(3, {300, 10});
    app.input.Up(3);
    app.input.Up(2);
    app.input.Up(1);
    EXPECT_THAT(ear.Heard(), ElementsAre("Right", "Left"));
}

TEST_F(ControlTest, ListenersComeAndGoWhileTheyAreTold)
{
    Button& button = Make<Button>("Play", {});
    Listener& other = root.AddChild("Other").Add<Listener>();
    button.onClick.Add(ear, [&] {
        ear.Hear("first");
        button.onClick.Add(other, [&] { ear.Hear("added"); });
        other.object().Destroy();
        throw std::runtime_error("this one fails");
    });
    button.onClick.Add(other, [&] { ear.Hear("of the dead"); });
    button.onClick.Add(ear, [&] { ear.Hear("last"); });
    app.Tap("Play");
    EXPECT_THAT(ear.Heard(), ElementsAre("first", "last"));
    button.onClick.Remove(ear);
    app.Tap("Play");
    EXPECT_THAT(ear.Heard(), ElementsAre());
}

TEST_F(ControlTest, AToggleTellsEachChangeOnceAndAGroupKeepsOneChoice)
{
    Object& row = root.AddChild("Row");
    auto& group = row.Add<ToggleGroup>();
    Toggle* toggles[3];
    for (int i = 0; i < 3; ++i) {
        std::string name(1, char('A' + i));
        toggles[i] = &Make<Toggle>(name.c_str(), {float(i) * 250 - 250, 0}, {200, 100}, &row);
        toggles[i]->onChange.Add(ear, [this, name](bool on) { ear.Hear(name + (on ? "+" : "-")); });
    }
    group.onChoose.Add(ear, [this](int index) { ear.Hear(std::to_string(index)); });
    app.Tap("A");
    app.Tap("A");
    toggles[0]->SetOn(true);
    EXPECT_THAT(ear.Heard(), ElementsAre("A+", "0"));
    app.Tap("C");
    EXPECT_THAT(ear.Heard(), ElementsAre("A-", "C+", "2"));
    group.Choose(1);
    group.Choose(1);
    EXPECT_THAT(ear.Heard(), ElementsAre("C-", "B+", "1"));
    group.Choose(-1);
    EXPECT_THAT(ear.Heard(), ElementsAre("B-", "-1"));
    toggles[2]->m_Alone = true;
    app.Tap("A");
    app.Tap("C");
    EXPECT_THAT(ear.Heard(), ElementsAre("A+", "0", "C+"));
}

TEST_F(ControlTest, ASliderKeepsItsLimitsAndSteps)
{
    auto& slider = Make<Slider>("Volume", {}, {400, 100});
    slider.onChange.Add(ear, [&](double value) { ear.Hear(std::to_string(int(value))); });
    slider.SetLimits(0, 10);
    slider.SetSteps(11);
    slider.SetValue(3.4);
    slider.SetValue(3);
    slider.SetValue(99);
    slider.SetValue(NAN);
    EXPECT_THAT(ear.Heard(), ElementsAre("3", "10", "0"));
    app.Tap("Volume");
    app.Drag("Volume", {80, 10});
    EXPECT_EQ(slider.Value(), 7);
    app.Drag("Volume", {20, 90}); // across: not meant for it
    EXPECT_EQ(slider.Value(), 7);
}

struct ScrollTest : ControlTest {
    ScrollView& Window(const char* name, Vec2 size, Vec2 contentSize, Object* parent = nullptr)
    {
        auto& view = Make<ScrollView>(name, {}, size, parent);
        Object& content = view.object().AddChild("Content");
        content.SetAnchors({0, 1}, {0, 1});
        content.SetPivot({0, 1});
        content.SetSize(contentSize);
        view.m_Content = content;
        return view;
    }
};

TEST_F(ScrollTest, FollowsTheFingerThenCoastsAndSpringsBack)
{
    auto& view = Window("List", {400, 500}, {400, 2000});
    MakeButton("Row", {0, 900}, view.m_Content.Get());
    app.Step();
    EXPECT_EQ(view.Normalised(), Vec2(0, 1));
    app.Drag("Row", {30, 300}, 0.2f);
    EXPECT_THAT(ear.Heard(), ElementsAre()); // it scrolled, so it didn't click
    EXPECT_NEAR(view.Scrolled().y, 280, 1);
    app.Step(0.5f);
    EXPECT_GT(view.Scrolled().y, 400);
    app.input.Down(1, {0, 0}); // a touch stops it
    app.input.Up(1);
    float rests = view.Scrolled().y;
    app.Step(0.5f);
    EXPECT_EQ(view.Scrolled().y, rests);

    view.SetNormalised({0, 1});
    app.input.Down(1, {0, 0});
    app.input.Move(1, {0, -50});
    app.input.Move(1, {0, -250});
    EXPECT_LT(view.Scrolled().y, -50);
    EXPECT_GT(view.Scrolled().y, -200);
    app.input.Up(1);
    app.Step(1);
    EXPECT_EQ(view.Scrolled().y, 0);
    view.SetNormalised({0, 0});
    EXPECT_EQ(view.Scrolled().y, 1500);
    view.m_Content->SetSize({400, 800}); // rows went away
    app.Step(1);
    EXPECT_EQ(view.Scrolled().y, 300);
}

TEST_F(ScrollTest, NestedViewsTakeTheDragsAlongTheirOwnWay)
{
    auto& list = Window("List", {400, 500}, {400, 2000});
    auto& strip = Window("Strip", {400, 300}, {1200, 300}, list.m_Content.Get());
    strip.m_Horizontal = true;
    strip.m_Vertical = false;
    strip.object().SetPosition({0, 800});
    app.Step();
    app.Drag("Strip", {-100, 20});
    EXPECT_NEAR(strip.Scrolled().x, 80, 2);
    EXPECT_EQ(list.Scrolled().y, 0);
    app.Drag("Strip", {20, 100});
    EXPECT_NEAR(list.Scrolled().y, 80, 2);
}

TEST_F(ScrollTest, ABarShowsAndMovesTheContent)
{
    auto& view = Window("List", {400, 500}, {400, 1000});
    auto& bar = Make<ScrollBar>("Bar", {300, 0}, {40, 500});
    bar.m_Vertical = true;
    bar.m_Knob = bar.object().AddChild("Knob");
    view.m_VerticalBar = bar;
    view.onScroll.Add(ear, [&](Vec2 at) { ear.Hear(std::to_string(int(std::lround(at.y * 100)))); });
    app.Step();
    EXPECT_EQ(bar.Seen(), 0.5f);
    EXPECT_EQ(bar.Value(), 1);
    bar.SetValue(0.25);
    app.Step();
    EXPECT_EQ(view.Scrolled().y, 375);
    EXPECT_THAT(ear.Heard(), ElementsAre("25"));
    view.m_Content->SetSize({400, 300});
    app.Step(2);
    EXPECT_FALSE(bar.object().Active());
}

TEST_F(ScrollTest, PagesMayBeChosenBeforeTheFirstFrame)
{
    auto& view = Window("Pages", {400, 300}, {1200, 300});
    view.m_Horizontal = true;
    view.m_Vertical = false;
    for (int i = 0; i < 3; ++i) view.m_Content->AddChild("Page").SetSize({400, 300});
    auto& pages = view.object().Add<PagingScroll>();
    pages.Show(2, false);
    app.Step();
    EXPECT_EQ(pages.Page(), 2);
    EXPECT_EQ(view.Scrolled().x, 800);
}

// What is touched may go away at any moment.

TEST_F(ScrollTest, ItsContentMayGoDuringADrag)
{
    auto& view = Window("List", {400, 500}, {400, 2000});
    app.Step();
    app.input.Down(1, {0, 0});
    app.input.Move(1, {0, 50});
    view.m_Content->Destroy();
    app.input.Move(1, {0, 100});
    app.Step();
    app.input.Up(1);
    EXPECT_EQ(view.Scrolled(), Vec2());
}

TEST_F(ControlTest, ATouchMayDestroyWhatItTouches)
{
    struct Bubble : Control {
        void OnTouched(const Touch&) override { object().Destroy(); }
        bool OnWheel(Vec2) override
        {
            object().Destroy();
            return false;
        }
    };
    Bubble& first = Make<Bubble>("first", {});
    MakeButton("below", {}, &first.object());
    first.object().Add<Bubble>();
    app.input.Down(1, {0, 0});
    app.input.Up(1);
    EXPECT_FALSE(app.Shows("first"));
    Make<Bubble>("second", {}).object().Add<Bubble>();
    app.input.Wheel({0, 0}, {0, 1});
    EXPECT_FALSE(app.Shows("second"));
    EXPECT_THAT(ear.Heard(), ElementsAre());
}

TEST_F(ControlTest, AFieldThatGoesLeavesTheFocusToTheNextOne)
{
    auto &first = Make<TextField>("first", {0, 200}), &second = Make<TextField>("second", {0, -200});
    app.Tap("first");
    first.object().Destroy();
    app.Tap("second");
    app.Step();
    app.Type("ana");
    EXPECT_EQ(second.GetText(), "ana");
    second.object().Destroy();
    app.Step();
    EXPECT_EQ(app.input.Focus(), nullptr);
}

}
