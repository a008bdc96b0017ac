/*
 * Drives text fields, paging and choice lists through a TestApp with taps, drags, keys and steps
 * of time, then compares what is shown and what was reported. Callbacks write their events as text
 * into one list, which Heard hands over and empties, so each check sees just the events since the
 * one before. The steps within a test build on each other: focus, page and choice carry over, and
 * reordering them changes the expected results.
 */
#include "engine/ChoiceList.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/PagingScroll.h"
#include "engine/ScrollView.h"
#include "engine/TestApp.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"
#include <gmock/gmock.h>

// Plays the controls as data/ui builds them.

using testing::ElementsAre;

namespace {

// The framework makes a new fixture for each test, so neither the app nor the events leak from one
// to another.
struct WidgetsTest : testing::Test {
    TestApp app;
    std::vector<std::string> heard;
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
};

TEST_F(WidgetsTest, ATextFieldTakesWhatItsKindAndLimitAllow)
{
    auto* field = app.Show<TextField>("ui/input_field");
    field->onChange.Add(*field, [&](std::string text) { heard.push_back(text); });
    field->onEnd.Add(*field, [&](std::string text, bool cancelled) { heard.push_back((cancelled ? "cancelled " : "end ") + text); });
    // Nothing has the focus yet, so the letters go nowhere and the hint stays.
    app.Type("lost");
    EXPECT_TRUE(app.Shows("Hint"));
    app.Tap("Input Field");
    app.Type("Łód");
    // The line break is dropped from the text and does not end the editing; that takes the Enter
    // key further down.
    app.Type("ź\n");
    EXPECT_FALSE(app.Shows("Hint"));
    // Left puts the caret before "ź", so Backspace removes the "d". Steps count whole letters,
    // though "ó" and "ź" take two bytes each.
    app.Press(Key::Left);
    app.Press(Key::Backspace);
    EXPECT_EQ(app.TextOf("Text"), "Łóź");
    app.Press(Key::Enter);
    EXPECT_THAT(Heard(), ElementsAre("Łód", "Łódź", "Łóź", "end Łóź"));
    field->SetText("Łóź");
    EXPECT_THAT(Heard(), ElementsAre());

    app.Tap("Input Field");
    app.Type("!");
    // Escape brings back the text from before this edit, reports that as a change and then ends as
    // cancelled. The field uses up the key, so the rest of the app must not see it.
    app.Press(Key::Escape);
    EXPECT_FALSE(app.input.WentDown(Key::Escape));
    EXPECT_THAT(Heard(), ElementsAre("Łóź!", "Łóź", "cancelled Łóź"));

    field->m_Kind = TextKind::Number;
    field->m_Limit = 5;
    // A minus counts at the front alone and a second point is dropped: "-1.5.5" becomes "-1.55",
    // whose five characters just fill the limit.
    for (auto [typed, kept] : {std::pair{"12a3", "123"}, {"-1.5.5", "-1.55"}, {"1-2", "12"}, {"1234567", "12345"}}) {
        field->SetText(typed);
        EXPECT_EQ(field->GetText(), kept);
    }
    field->SetText({});
    app.Tap("Input Field");
    for (const char* key : {"2", ",", "5"}) app.Type(key);
    EXPECT_EQ(field->GetText(), "2.5");
    field->m_Kind = TextKind::Email;
    // 0 means no limit: the address kept below has 17 characters.
    field->m_Limit = 0;
    field->SetText({});
    app.Type("Ana Maria@Mail.com");
    EXPECT_EQ(field->GetText(), "anamaria@mail.com");
    field->m_Kind = TextKind::Password;
    field->SetText("key");
    EXPECT_EQ(app.TextOf("Text"), "•••");
}

TEST_F(WidgetsTest, ALongTextSlidesUntilTheCaretIsSeen)
{
    auto* field = app.Show<TextField>("ui/input_field");
    app.Tap("Input Field");
    app.Type(std::string(80, 'm'));
    const Object& window = *field->m_Shown->object().Parent();
    auto caret = [&] { return window.ToLocal(field->m_Caret->WorldPosition()).x; };
    EXPECT_NEAR(caret(), window.LocalRect().Right(), 1);
    const std::string written = app.drawing.Screenshot(320, 180);
    // Hiding the text must change the picture; if it didn't, the text would have slid out of its
    // window even with the caret in the right place.
    field->m_Shown->SetAlpha(0);
    EXPECT_TRUE(app.drawing.Screenshot(320, 180) != written) << "its end is in sight";
    app.Press(Key::Home);
    EXPECT_NEAR(caret(), window.LocalRect().x, 1);
    app.Press(Key::End);
    app.Tap("Input Field"); // the caret goes to where the finger was
    EXPECT_NEAR(caret(), 0, 30);
}

TEST_F(WidgetsTest, PagesRestOnWholePages)
{
    Object* pages = app.Show("ui/pages");
    auto& paging = *pages->Get<PagingScroll>();
    auto& view = *pages->Get<ScrollView>();
    paging.onPage.Add(paging, [&](int page) { heard.push_back(std::to_string(page)); });
    for (int i = 0; i < 4; ++i) view.m_Content->AddChild("Page");
    app.Step();
    EXPECT_EQ(paging.Pages(), 4);
    EXPECT_EQ(app.Find("Dots")->Children().size(), 4u);

    // Lets the movement settle, then turns the scroll into pages of 900 units, so a rest at 1800
    // gives 2.
    auto rests = [&] {
        app.Step(1.5f);
        return view.Scrolled().x / 900;
    };
    // The same 130 units turn the page when quick and fall back when slow. A slow drag has to
    // cover more: 600 of 900 is enough.
    app.Drag("Window", {-130, 0}, 0.1f); // a flick
    EXPECT_EQ(rests(), 1);
    app.Drag("Window", {-130, 0}, 0.5f);
    EXPECT_EQ(rests(), 1);
    app.Drag("Window", {-600, 0}, 0.5f);
    EXPECT_EQ(rests(), 2);
    app.Tap("Next");
    app.Tap("Next"); // disabled at the end
    EXPECT_EQ(rests(), 3);
    // 7 is held to the last page, 3, which is already showing, so no event follows. The false
    // makes the next call jump at once, without a step.
    paging.Show(7);
    paging.Show(0, false);
    EXPECT_EQ(view.Scrolled().x, 0);
    EXPECT_THAT(Heard(), ElementsAre("1", "2", "3", "0"));
    EXPECT_TRUE(app.Find("Dots")->Children()[0]->Get<Toggle>()->On());

    paging.Show(3);
    view.m_Content->Children()[3]->Destroy();
    EXPECT_EQ(rests(), 2);

    Heard();
    // With 2 seconds a page, 5 seconds turn twice, at 2 and 4: from page 2, now the last, to 0 and
    // then 1. One second of the next interval has passed when the drag begins.
    paging.StartLoopScreens(2);
    app.Step(5);
    EXPECT_THAT(Heard(), ElementsAre("0", "1")) << "from the last page to the first";
    app.Drag("Window", {-200, 0}, 1.5f);
    // The wait starts over when the finger lifts: 1.9 seconds turn nothing, 2.1 do.
    app.Step(1.9f);
    EXPECT_THAT(Heard(), ElementsAre()) << "a finger gives it a whole interval more";
    app.Step(0.2f);
    EXPECT_THAT(Heard(), ElementsAre("2"));
    paging.StopLoopScreens();
    app.Step(3);
    EXPECT_THAT(Heard(), ElementsAre());

    for (int i = 0; i < 30; ++i) view.m_Content->AddChild("Page");
    app.Step();
    const Object& dots = *app.Find("Dots");
    EXPECT_LE(dots.Children().back()->WorldPosition().x - dots.Children().front()->WorldPosition().x, dots.Size().x) << "in their row";
}

TEST_F(WidgetsTest, AChoiceListOpensAndTakesOneOrSeveral)
{
    auto* list = app.Show<ChoiceList>("ui/choice_list");
    list->onChange.Add(*list, [&](std::int64_t chosen) { heard.push_back(std::to_string(chosen)); });
    list->SetOptions({"Bingo", "Slots", "Poker"});
    EXPECT_EQ(list->Chosen(), -1);
    app.Tap("Choice List");
    app.Step();
    app.Tap("Content/Option"); // the first
    EXPECT_FALSE(list->IsOpen());
    EXPECT_EQ(app.TextOf("Caption"), "Bingo");
    app.Tap("Choice List");
    app.input.Down(1, {900, 500}); // beside it
    app.input.Up(1);
    EXPECT_FALSE(list->IsOpen());
    // Choosing the same option again reports nothing, hence a single "2".
    list->Choose(2);
    list->Choose(2);
    EXPECT_THAT(Heard(), ElementsAre("0", "2"));

    // Now the reported number is a set of bits, one for each option: Poker, at index 2, gives 4,
    // and Bingo adds 1, which makes 5.
    list->m_Multiple = true;
    app.Tap("Choice List");
    app.Step();
    app.Tap("Content/Option");
    EXPECT_TRUE(list->IsOpen());
    EXPECT_EQ(app.TextOf("Choice List/Caption"), "Bingo, Poker");
    EXPECT_THAT(Heard(), ElementsAre("5"));
    app.Press(Key::Escape);
    EXPECT_FALSE(list->IsOpen());
    // Poker's bit goes with its option, so 5 shrinks to 1 and the change is reported.
    list->SetOptions({"Bingo"});
    EXPECT_THAT(Heard(), ElementsAre("1"));
}

}
