#include "social/SettingPopup.h"
#include "backend/TestBackend.h"
#include "core/RegisterCore.h"
#include "core/SoundManager.h"
#include "social/RegisterSocial.h"
#include "social/SettingsEvents.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct SettingsTest : testing::Test, Tracked {
    SettingsTest()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
        RegisterSocial(app.types);
        popups = app.Show<PopupManager>("popups/layer");
        Events::Instance().AddListener(*this, &SettingsTest::OnChange);
    }
    void Open()
    {
        popups->closeAll();
        popups->Open({.popup = "popup_settings"});
        app.Step(0.7f);
    }
    void OnChange(const events::UISettingsChangedEvent& event) { changes.push_back(event.m_Value); }

    TestApp app;
    TestBackend backend;
    PopupManager* popups = nullptr;
    std::vector<std::string> changes;
};

TEST_F(SettingsTest, SwitchesWorkAtOnceAndAreRemembered)
{
    backend.SignIn();
    Open();
    app.Tap("Music/Toggle");
    EXPECT_FALSE(SoundManager::Instance().m_MusicEnabled);
    Open();
    EXPECT_FALSE(app.Find("Music/Toggle")->Get<Toggle>()->On());
    EXPECT_TRUE(app.Find("Sounds/Toggle")->Get<Toggle>()->On());
    app.Tap("Music/Toggle");
    EXPECT_TRUE(SoundManager::Instance().m_MusicEnabled);
    EXPECT_THAT(changes, ElementsAre("False", "True"));
}

TEST_F(SettingsTest, TheLanguageChangesWhenItIsConfirmed)
{
    backend.SignIn();
    Localization::Instance().Choose(eLocalizationLanguages::Spanish);
    Open();
    auto choose = [&](const char* answer) { // English stands first
        app.Tap("Languages");
        app.Step();
        app.Tap("Content/Option");
        app.Step(0.7f);
        app.Tap(answer);
        app.Step();
    };
    choose("Cancel");
    EXPECT_EQ(Localization::ChosenLanguage(), eLocalizationLanguages::Spanish);
    EXPECT_EQ(app.TextOf("Languages/Caption"), "ESPAÑOL");
    Localization::Instance().Choose(eLocalizationLanguages::PortuguesePT);
    Open();
    EXPECT_EQ(app.TextOf("Languages/Caption"), "PORTUGUÊS") << "whose texts he reads";
    choose("Confirm");
    EXPECT_EQ(Localization::ChosenLanguage(), eLocalizationLanguages::English);
    backend.SignIn(); // the game begins anew, and tells it there at the latest
    EXPECT_EQ(backend.Next("settings")["lang"], "en_US");
}

TEST_F(SettingsTest, ShowsWhatThisPlayerCanDo)
{
    backend.SignIn(R"("is_link": true, "link_network": "google", "user_info": {"email_is_verified": true, "telephone_is_verified": true})");
    Open();
    EXPECT_TRUE(app.Shows("Linked/Google"));
    EXPECT_FALSE(
        app.Shows("Linked/Social") || app.Shows("Not Linked") || app.Shows("Reminder") || app.Shows("Delete") || app.Shows("Rate"));
    backend.SignIn(R"("is_delete_user": "1", "is_open_rate": true)");
    Open();
    EXPECT_TRUE(app.Shows("Not Linked") && app.Shows("Rate"));
    EXPECT_EQ(app.TextOf("Reminder"), "2");

    backend.Once("delete_user", R"({"status": "error"})");
    app.Tap("Delete/Button");
    app.Step(0.7f);
    app.Tap("Confirm");
    EXPECT_TRUE(app.StepUntil([&] { return popups->HasPopup("delete_user_error"); }));
}

}
