#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include "engine/TestFolder.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {
struct Chest final : Component {
    void Tell(const std::string& what) { told += what + " "; }
    void Hide()
    {
        Tell("hide");
        object().SetActive(false);
    }
    std::string told;
};

// An app whose data are the files that a test writes.
struct AnimatorTest : testing::Test {
    AnimatorTest()
    {
        app.types.Add<Chest>("Chest").Call("Tell", &Chest::Tell).Call("Hide", &Chest::Hide);
        File("coin",
            R"xml(<animation><state name="Spin" loop="true"><track rotation="0: 0, 1: 360 Linear"/><call at="0.5" run="Chest.Tell(coin)"/></state></animation>)xml");
    }
    void File(const std::string& name, const std::string& text) { app.files.data.Write(name + ".xml", text); }
    Animator& Show(const std::string& states, const std::string& component = "Animator")
    {
        File("chest", "<animation>" + states + "</animation>");
        File("test",
            "<object name='Chest'><Chest/><" + component +
                " animation='chest'/>"
                "<object name='Lid'><CanvasGroup/></object><object name='Light'><Image/><object name='Ray'/></object></object>");
        chest = app.templates.Create("test", nullptr);
        lid = chest->Child("Lid");
        return *chest->Get<Animator>();
    }
    std::string Told() { return std::exchange(chest->Get<Chest>()->told, {}); }
    void Steps(int count, float seconds)
    {
        while (count-- > 0) app.Step(seconds);
    }

    TestFolder folder;
    App app{{.data = folder.PathOf("data"), .window = false}};
    Object* chest = nullptr;
    Object* lid = nullptr;
};
}

TEST_F(AnimatorTest, DrivesWhatTheStateNames)
{
    Animator& animator = Show(R"xml(
        <state name="Open">
            <track child="Lid" rotation="0: 0, 1: -70 Linear" position="0: 0 0, 2: 20 40 Linear" scale="2" alpha="0: 1, 1: 0 Linear" active="1.5: on, 1.6: off"/>
            <track child="Light" color="0: #000000, 1: #FFFFFF Linear" fill="0.5"/>
            <track child="Light/Ray" x="7"/>
        </state>)xml");
    EXPECT_EQ(lid->Scale(), (Vec2{2, 2})); // before its first frame
    app.Step(0.5f);
    EXPECT_FLOAT_EQ(lid->Rotation(), -35);
    EXPECT_FLOAT_EQ(lid->Position().y, 10);
    EXPECT_FLOAT_EQ(lid->Get<CanvasGroup>()->Alpha(), 0.5f);
    EXPECT_FLOAT_EQ(chest->Child("Light")->Get<Image>()->GetColor().g, 0.5f);
    EXPECT_EQ(chest->Child("Light/Ray")->Position().x, 7);
    EXPECT_FLOAT_EQ(animator.Time(), 0.25f);
    EXPECT_FLOAT_EQ(animator.Length(), 2);
    EXPECT_TRUE(animator.IsPlaying("Open"));
    app.Step(5);
    EXPECT_EQ(lid->Position(), (Vec2{20, 40}));
    EXPECT_FALSE(lid->ActiveSelf());
    EXPECT_EQ(animator.Time(), 1);
    EXPECT_FALSE(animator.IsPlaying("Open"));
    EXPECT_THAT(app.templates.Reports(), testing::IsEmpty());
}

TEST_F(AnimatorTest, CallsInOrderHoweverLongAFrameIs)
{
    Animator& animator = Show(R"xml(
        <state name="A" next="B"><call at="0.5" run="Chest.Tell(2)"/><call run="Chest.Tell(1)"/><call at="1" run="Chest.Tell(3)"/></state>
        <state name="B" length="1" next="C"><call at="0.5" run="Chest.Tell(4)"/></state>
        <state name="C" length="0.5" loop="true"><call at="0.2" run="Chest.Tell(5)"/></state>)xml");
    EXPECT_EQ(Told(), "");
    app.Step(0);
    EXPECT_EQ(Told(), "1 ");
    app.Step(3.25f);
    EXPECT_EQ(Told(), "2 3 4 5 5 5 ");
    EXPECT_EQ(animator.State(), "C");
    EXPECT_NEAR(animator.Time(), 2.5f, 1e-4f);
    animator.Play("A", 0.6f); // what lies before is left out
    app.Step(0.39f);
    EXPECT_EQ(Told(), "");
    app.Step(0.02f);
    EXPECT_EQ(Told(), "3 ");
}

TEST_F(AnimatorTest, GoesOnByTriggersSwitchesAndEnds)
{
    Animator& animator = Show(R"xml(
        <state name="Idle"><go to="Open" when="Open"/><go to="Many" when="Full, !Won"/></state>
        <state name="Open" length="1"><go to="Shine" when="Won" atEnd="true"/></state>
        <state name="Many" length="1" loop="true"><go to="Idle" when="!Full" atEnd="true"/></state>
        <state name="Shine" length="1"><go to="Idle"/></state>
        <state name="Hit" length="1" next="Idle"/>
        <go to="Hit" when="Hit"/>)xml");
    auto after = [&](float seconds) {
        app.Step(seconds);
        return std::string(animator.State());
    };
    EXPECT_EQ(after(1), "Idle");
    animator.SetTrigger("Open");
    EXPECT_EQ(after(0.5f), "Open");
    EXPECT_EQ(after(5), "Open"); // waits at its end
    animator.SetBool("Won", true);
    EXPECT_EQ(after(0.5f), "Shine");
    animator.SetBool("Full", true);
    EXPECT_EQ(after(0.5f), "Idle"); // the trigger held once
    animator.SetBool("Won", false);
    EXPECT_EQ(after(0.5f), "Many");
    EXPECT_EQ(after(1), "Many");
    animator.SetBool("Full", false);
    EXPECT_EQ(after(0.25f), "Many");
    EXPECT_EQ(after(0.5f), "Idle");
    animator.SetTrigger("Hit");
    EXPECT_EQ(after(0.75f), "Hit");
    animator.SetTrigger("Hit"); // once more from the start
    EXPECT_EQ(after(0.75f), "Hit");
    EXPECT_EQ(after(0.5f), "Idle");
}

TEST_F(AnimatorTest, GivesBackWhatTheNextStateDoesNotDrive)
{
    Animator& animator = Show(R"xml(
        <state name="Idle"/>
        <state name="Jump"><track child="Lid" y="0: 0, 1: 100" rotation="0: 0, 1: 50"/></state>
        <state name="Turn"><track child="Lid" rotation="0: 0, 1: 90"/></state>)xml");
    lid->SetPosition({5, 30}); // the game moved it
    lid->SetRotation(10);
    animator.Play("Jump");
    app.Step(0.7f);
    EXPECT_GT(lid->Position().y, 50);
    animator.Play("Turn");
    EXPECT_EQ(lid->Position(), (Vec2{5, 30}));
    EXPECT_EQ(lid->Rotation(), 0);
    animator.Play("Idle");
    EXPECT_EQ(lid->Rotation(), 10);
    animator.Play("Jump");
    app.Step(1);
    animator.SetEnabled(false); // the component alone: the picture stands still
    EXPECT_EQ(lid->Position().y, 100);
    animator.SetEnabled(true);
    EXPECT_EQ(lid->Position().y, 30);
}

TEST_F(AnimatorTest, RestsWhileHiddenAndBeginsAnew)
{
    Animator& animator = Show(R"xml(
        <state name="Show" next="Done"><track child="Lid" scale="0: 0, 1: 1"/><call at="0.5" run="Chest.Hide"/><call at="0.6" run="Chest.Tell(never)"/></state>
        <state name="Done"/>)xml");
    app.Step(2);
    EXPECT_EQ(Told(), "hide ");
    EXPECT_EQ(animator.State(), "");
    EXPECT_EQ(lid->Scale().x, 1);
    app.Step(2);
    EXPECT_EQ(Told(), "");
    chest->SetActive(true);
    EXPECT_EQ(animator.State(), "Show");
    EXPECT_EQ(lid->Scale().x, 0);
    chest->SetActive(false);
    animator.Play("Done"); // as soon as it is shown
    chest->SetActive(true);
    EXPECT_EQ(animator.State(), "Done");
}

TEST_F(AnimatorTest, KeepsItsOwnPace)
{
    Animator& animator = Show(R"xml(<state name="Go" speed="2" loop="true"><track x="0: 0, 4: 400 Linear"/></state>)xml");
    auto x = [&](float seconds) {
        app.Step(seconds);
        return chest->Position().x;
    };
    EXPECT_FLOAT_EQ(x(0.5f), 100);
    animator.m_Speed = 0.5f;
    EXPECT_FLOAT_EQ(x(0.5f), 150);
    animator.m_Speed = 0;
    EXPECT_FLOAT_EQ(x(0.5f), 150);
    animator.Advance(0.25f);
    EXPECT_FLOAT_EQ(chest->Position().x, 200);
    animator.m_Speed = 1;
    animator.Pause();
    EXPECT_FLOAT_EQ(x(0.5f), 200);
    animator.Resume();
    EXPECT_FLOAT_EQ(x(1.25f), 50);
    animator.Play("Go", 0.25f);
    EXPECT_FLOAT_EQ(chest->Position().x, 100);
}

TEST_F(AnimatorTest, LayersPlaySideBySide)
{
    Animator& animator = Show(R"xml(
        <state name="Default"/><state name="Jump"><track y="50"/></state>
        <state name="Default" layer="1"/><state name="Blink" layer="1"><track rotation="9"/></state>)xml");
    animator.Play("Jump");
    animator.Play("Blink");
    EXPECT_EQ(animator.State(0), "Jump");
    EXPECT_EQ(animator.State(1), "Blink");
    animator.Play("Default", 0, 1);
    EXPECT_EQ(chest->Position().y, 50);
    EXPECT_EQ(chest->Rotation(), 0);
    animator.Play("Default");
    EXPECT_EQ(chest->Position().y, 0);
}

TEST_F(AnimatorTest, TimelinesPlayClipsOfOthersOverSeveralObjects)
{
    Animator& timeline = Show(R"xml(
        <state name="Open" length="3">
            <play animation="coin" state="Spin" child="Lid" at="1"/>
            <play animation="coin" state="Spin" child="Light" speed="0.5"/>
            <call at="3" run="Chest.Tell(end)"/>
        </state>)xml",
        "Timeline");
    lid->SetRotation(5);
    app.Step(1);
    EXPECT_EQ(timeline.State(), "");
    timeline.Play("Open");
    app.Step(0.5f);
    EXPECT_EQ(lid->Rotation(), 5);
    EXPECT_FLOAT_EQ(chest->Child("Light")->Rotation(), 90);
    app.Step(1.75f);
    EXPECT_FLOAT_EQ(lid->Rotation(), 90); // in its second loop
    EXPECT_EQ(Told(), "coin coin ");
    app.Step(1);
    EXPECT_EQ(Told(), "end ");
    timeline.Stop();
    EXPECT_EQ(lid->Rotation(), 5);
}

TEST_F(AnimatorTest, StatesWithoutLengthNeverHang)
{
    Animator& animator = Show(R"xml(<state name="A" next="B"/><state name="B" next="A"/>
        <state name="C" layer="1" loop="true"><call run="Chest.Tell(c)"/></state><state name="D" layer="2" loop="true" length="0.0001"/>)xml");
    Steps(3, 1);
    EXPECT_EQ(Told(), "c ");
    EXPECT_FALSE(animator.State().empty());
}

TEST_F(AnimatorTest, ReportsWhatDoesNotFit)
{
    Animator& animator = Show(R"xml(
        <state name="A" next="Nowhere" layer="99">
            <track child="Nobody" x="1"/>
            <track child="Light/Ray" color="#FFFFFF" wobble="1"/>
            <track x="fast"/>
            <call run="Chest.Sing"/>
            <go to="A" when="!"/>
            <go to="A" when="count > 2"/>
            <play animation="coin" state="Fly"/>
        </state>)xml");
    animator.Play("Defalut");
    std::string all;
    for (const auto& report : app.templates.Reports()) all += report + "\n";
    for (const char* part :
        {"Nowhere", "layer 99", "Nobody", "Ray has no color", "wobble", "fast", "Sing", "\"!\"", "count > 2", "Fly", "Defalut"})
        EXPECT_THAT(all, testing::HasSubstr(part));
}
