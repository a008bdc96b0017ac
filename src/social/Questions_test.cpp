#include "backend/TestBackend.h"
#include "core/RegisterCore.h"
#include "engine/Json.h"
#include "social/PreferenceController.h"
#include "social/RegisterSocial.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

namespace {

struct QuestionsTest : testing::Test {
    QuestionsTest()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
        RegisterSocial(app.types);
        popups = app.Show<PopupManager>("popups/layer");
    }
    void Open()
    {
        popups->Open({.popup = "popup_questionnaire"});
        app.Step(0.7f);
    }
    void Tap(const char* name)
    {
        app.Tap(name);
        app.Step(1);
    }

    TestApp app;
    TestBackend backend;
    PopupManager* popups = nullptr;
};

TEST_F(QuestionsTest, AQuestionnaireIsAnsweredPageByPageAndPaysOnce)
{
    backend.SignIn(R"("questioner_base_reward": "500", "questioner": [
        {"question_id": "7", "question": "One?", "type": "radio", "option": [{"option_id": "1", "option": "a", "img_art_name": null, "scale": null}, {"option_id": "2", "option": "b", "img_art_name": null, "scale": "3"}]},
        {"question_id": "8", "question": "Some?", "type": "checkbox", "layout": "radio_scale", "option": [{"option_id": "3", "option": "c"}, {"option_id": "4", "option": "d"}]},
        {"question_id": "9", "question": "Words?", "type": "textarea", "option": []}])");
    backend.Answer("save_questioner", R"({"status": "ok", "questioner": []})");
    Open();
    Tap("Next Page"); // not answered yet
    Tap("Answer 2");
    Tap("Answer 1");
    Tap("Next Page");
    Tap("Answer 4");
    Tap("Answer 4");
    Tap("Next Page"); // switched off again
    Tap("Answer 3");
    Tap("Answer 4");
    Tap("Next Page");
    Tap("Input");
    app.Type("Łód");
    Tap("Next Page"); // three letters say nothing
    app.Tap("Input");
    app.Type("ź");
    Tap("Next Page");
    EXPECT_EQ(app.TextOf("Send"), "Collect");
    EXPECT_FALSE(app.Shows("Previous Page"));
    double before = Storage::Instance().Coins;
    app.Tap("Send");
    auto call = backend.Next("save_questioner");
    EXPECT_EQ(*ReadJson(call["answers"]), *ReadJson(R"([{"question_id": 7, "option_id": ["1"], "answer_text": ""},
        {"question_id": 8, "option_id": ["3", "4"], "answer_text": ""}, {"question_id": 9, "option_id": null, "answer_text": "Łódź"}])"))
        << call["answers"];
    EXPECT_TRUE(app.StepUntil([&] { return Storage::Instance().Coins == before + 500; }));
    EXPECT_FALSE(popups->HasPopup());
    Open(); // nothing is left to ask
    EXPECT_FALSE(popups->HasPopup());
    EXPECT_EQ(Storage::Instance().Coins, before + 500);
    EXPECT_THAT(app.Reports(), testing::IsEmpty());
}

TEST_F(QuestionsTest, OneSheetTakesWhatIsAnsweredAndPays)
{
    backend.SignIn(
        R"("questioner_base_reward": "500", "questioner": [{"question_id": "8", "question": "Some?", "type": "radio", "option": [{"option_id": "3", "option": "c"}]},
        {"question_id": "9", "question": "Words?", "type": "textarea", "option": []}])");
    backend.Answer("save_questioner", R"({"status": "ok", "questioner": []})");
    popups->Open({.popup = "popup_survey"});
    app.Step(0.7f);
    EXPECT_EQ(app.TextOf("Question/Title"), "1. Some?");
    app.Tap("Send");
    app.Step();
    EXPECT_TRUE(popups->HasPopup()) << "there is nothing to send";
    auto* field = app.scene.First<TextField>();
    field->Edit();
    app.Type("No");
    double before = Storage::Instance().Coins;
    app.Tap("Send");
    EXPECT_EQ(*ReadJson(backend.Next("save_questioner")["answers"]),
        *ReadJson(R"([{"question_id": 9, "option_id": null, "answer_text": "No"}])"));
    EXPECT_TRUE(app.StepUntil([&] { return !popups->HasPopup(); }));
    EXPECT_EQ(Storage::Instance().Coins, before + 500);
}

TEST_F(QuestionsTest, ABrokenQuestionnaireGoesAway)
{
    for (const char* question :
        {R"({"question_id": "x", "type": "radio", "option": []})", R"({"question_id": 1, "type": "riddle", "option": []})",
            R"({"question_id": 1, "type": "radio", "option": [{"option_id": 1, "option": "a", "scale": 6}]})"}) {
        backend.SignIn("\"questioner\": [" + std::string(question) + "]");
        Open();
        EXPECT_FALSE(popups->HasPopup()) << question;
    }
}

TEST_F(QuestionsTest, PreferencesAreSentWhenTheyWereAnswered)
{
    backend.SignIn(R"("user_info": {"preferences": [
        {"preferences_id": 1, "type": "select", "question_en": "Game?", "option": [{"option_id": 5, "option": "Bingo"}, {"option_id": 6, "option": "Slots"}]},
        {"preferences_id": 2, "type": "select_mul", "question_en": "When?", "question_es": "", "option": [{"option_id": 7, "option": "Now"}, {"option_id": 8, "option": "Later"}]},
        {"preferences_id": 3, "type": "textarea", "question_en": "Why?"}],
        "preferences_answer": [{"preferences_id": 1, "option_id": "6"}, {"preferences_id": 2, "option_id": "8,99"}]})");
    backend.Answer("save_user_info", R"({"status": "ok", "preferences_answer": []})");
    auto* form = app.Show<PreferenceController>("social/preferences");
    auto bars = form->object().GetAllBelow<PreferenceBar>();
    auto sent = [&] {
        form->OnSubmit();
        return *ReadJson(backend.Next("save_user_info")["answers"]);
    };
    ASSERT_EQ(bars.size(), 3u);
    EXPECT_EQ(bars[1]->m_Choices->Mask(), 2u) << "an option that isn't there any more";
    EXPECT_EQ(sent(), *ReadJson(R"([{"preferences_id": 1, "option_id": [6], "answer_text": ""}])"));
    EXPECT_TRUE(app.StepUntil([&] { return popups->HasPopup("preferences_saved"); }));
    popups->closeAll();

    bars[1]->m_Choices->SetMask(3);
    bars[1]->m_Choices->onChange.Tell(*bars[1]->m_Choices, 3);
    bars[2]->m_UserInput->Edit();
    app.Type("Fun");
    bars[2]->m_UserInput->Finish();
    EXPECT_EQ(sent()[2]["answer_text"].Text(), "Fun");
    bars[2]->m_UserInput->Edit();
    bars[2]->m_UserInput->SetText("");
    bars[2]->m_UserInput->Finish();
    EXPECT_EQ(sent(),
        *ReadJson(
            R"([{"preferences_id": 1, "option_id": [6], "answer_text": ""}, {"preferences_id": 2, "option_id": [7, 8], "answer_text": ""}])"));
}

}
