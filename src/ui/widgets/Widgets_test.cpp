#include "core/RegisterCore.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/ScrollView.h"
#include "engine/TestApp.h"
#include "ui/RegisterUI.h"
#include "ui/widgets/BarrageTool.h"
#include "ui/widgets/ButtonHelpers.h"
#include "ui/widgets/Rows.h"
#include "ui/widgets/TextEffects.h"
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::FloatNear;

namespace {

struct UIWidgetsTest : testing::Test {
    UIWidgetsTest()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
    }
    Object& New(const char* name) { return app.scene.Root().AddChild(name); }
    TestApp app;
};

TEST_F(UIWidgetsTest, MessagesFollowOneAnotherWithoutEnd)
{
    Object& strip = New("Strip");
    strip.SetSize({1000, 60});
    auto& barrage = strip.Add<BarrageTool>();
    barrage.m_Item = TemplateRef("ui/label");
    auto shown = [&] {
        std::vector<std::string> texts;
        for (Object* item : strip.Children())
            if (item->ActiveSelf()) texts.push_back(item->Get<Text>()->GetText());
        return texts;
    };
    barrage.Add("A");
    app.Step(1);
    EXPECT_THAT(shown(), ElementsAre("A"));
    barrage.Add("B");
    app.Step(1.5f);
    EXPECT_THAT(shown(), ElementsAre("A", "B"));
    float before = strip.Children()[0]->Position().x;
    app.Step(1);
    EXPECT_NEAR(strip.Children()[0]->Position().x, before - 100, 1);
    app.Step(60);
    EXPECT_LE(strip.Children().size(), 7u) << "labels are used again";
    barrage.Clear();
    app.Step(2);
    EXPECT_FALSE(shown().empty()) << "they finish their way";
    barrage.Add("C");
    app.Step(1);
    EXPECT_THAT(shown(), testing::Contains("C"));
}

TEST_F(UIWidgetsTest, ARowRollsRoundAndACircleIsRound)
{
    Object& row = New("Row");
    for (int i = 0; i < 3; ++i) row.AddChild(std::to_string(i)).SetPosition({float(i) * 100, 0});
    auto& loop = row.Add<LoopList>();
    loop.m_IsLeftMove = true;
    loop.m_MoveTimes = 1;
    app.Step(1);
    auto places = [&] {
        std::vector<float> xs;
        for (Object* cell : row.Children()) xs.push_back(std::round(cell->Position().x));
        return xs;
    };
    EXPECT_THAT(places(), ElementsAre(200, 0, 100));
    loop.StartRoll(2);
    app.Step(1);
    EXPECT_THAT(places(), ElementsAre(0, 100, 200));

    auto& circle = New("Circle").Add<CircularLayout>();
    circle.m_Element = TemplateRef("ui/badge");
    circle.m_LayoutElementAmount = 4;
    circle.m_Radius = 10;
    app.Step();
    Object* second = circle.object().Children()[1];
    EXPECT_NEAR(second->Position().x, 10, 0.01f);
    EXPECT_NEAR(second->Position().y, 0, 0.01f);
    EXPECT_EQ(second->Rotation(), 90);
}

TEST_F(UIWidgetsTest, AScrollViewFollowsAnotherOneAndALockedItemStays)
{
    auto scroll = [&](const char* name) -> ScrollView& {
        Object& window = New(name);
        window.SetSize({100, 100});
        auto& view = window.Add<ScrollView>();
        view.m_Horizontal = true;
        view.m_Content = window.AddChild("Content");
        view.m_Content->SetSize({300, 300});
        return view;
    };
    ScrollView &leads = scroll("Leads"), &follows = scroll("Follows");
    follows.object().Add<ScrollRectLinker>().controllingScrollRect = leads;
    auto& item = follows.m_Content->AddChild("Item").Add<LockUIItem>();
    item.m_SavePosition = true;
    app.Step();
    Vec2 place = item.object().WorldPosition();
    const float height = follows.Normalised().y;
    leads.SetNormalised({0.75f, 0.2f});
    app.Step();
    EXPECT_NEAR(follows.Normalised().x, 0.75f, 0.01f);
    EXPECT_NEAR(follows.Normalised().y, height, 0.01f) << "the other linker is for that";
    EXPECT_NEAR(item.object().WorldPosition().x, place.x, 0.01f);
}

TEST_F(UIWidgetsTest, ANumberRollsDownToItsTarget)
{
    auto& scroll = New("Number").Add<ScrollText>();
    scroll.m_UpText = scroll.object().AddChild("Up").Add<Text>();
    scroll.m_DownText = scroll.object().AddChild("Down").Add<Text>();
    scroll.m_DownText->object().SetPosition({0, -100});
    scroll.m_MaxScrollTimes = 5;
    scroll.InitValue(10);
    scroll.SetTarget(7);
    std::vector<std::string> seen;
    for (int i = 0; i < 3; ++i) {
        app.Step(0.15f);
        seen.push_back(scroll.m_DownText->GetText());
        app.Step(0.16f);
    }
    EXPECT_THAT(seen, ElementsAre("9", "8", "7"));
    app.Step(1);
    EXPECT_EQ(scroll.m_UpText->GetText(), "7");
    EXPECT_EQ(scroll.m_UpText->object().Position().y, 0);
    scroll.SetTarget(8);
    EXPECT_EQ(scroll.m_UpText->GetText(), "7");
}

TEST_F(UIWidgetsTest, ButtonsRestAndNumbersStayWithinTheirLimits)
{
    auto* button = app.Show<Button>("ui/button");
    button->object().Add<DelayUpButton>().m_DelayTime = 1;
    int clicks = 0;
    button->onClick.Add(*button, [&] { ++clicks; });
    app.Step();
    for (int i = 0; i < 3; ++i) app.Tap("Button");
    EXPECT_EQ(clicks, 1);
    app.Step(1.1f);
    app.Tap("Button");
    EXPECT_EQ(clicks, 2);

    button->object().Add<AudioButton>().m_ButtonClickSound = Clip("sounds/press");
    button->object().Get<AudioButton>()->m_DontPlayOutsideOfButton = true;
    app.Step(1.1f);
    app.Tap("Button");
    EXPECT_TRUE(button->object().Get<VOSource>());

    auto* field = app.Show<TextField>("ui/input_field");
    auto& number = field->object().Add<NumberInputField>();
    number.m_MinValue = 1;
    number.m_MaxValue = 100;
    app.Step();
    for (const char* text : {"42", "0", "many", ""}) {
        field->SetText(text);
        field->Edit();
        field->Finish();
        EXPECT_EQ(field->GetText(), std::string(text) == "42" ? "42" : "input value is not legal") << text;
        EXPECT_EQ(number.Value(), 42);
    }
}

}
