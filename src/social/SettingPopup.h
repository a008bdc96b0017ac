#pragma once
#include "backend/SignInEvents.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "engine/ChoiceList.h"
#include "engine/Fields.h"
#include "engine/Toggle.h"
#include "social/SettingsEvents.h"
#include "ui/BasicPopup.h"
#include <string>
#include <vector>

class Text;

// A language to choose, and how it calls itself.
struct FlagImage {
    eLocalizationLanguages m_Language = eLocalizationLanguages::English;
    std::string m_Name;
};
const Fields<FlagImage>& FieldsOf(FlagImage*);

// Sounds, language, notifications; who plays; and the ways to his account, to help and out.
class SettingPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    // Buttons of the template.
    void onHelp();
    void onRateUs();
    void onOpenProfile();
    void onLogout();
    void LinkAccount(eSocialEnvType method); // of a linked guest: the next sign-in goes that way
    void OnClickDeleteUserBtn();

    Ref<Toggle> m_Music, m_SFX, m_Particles, m_Notifications;
    Ref<ChoiceList> m_Languages;
    std::vector<FlagImage> m_SettingFlagList;
    Ref<Text> m_Version, m_UserID, m_UserFullName;
    Ref<Object> m_AccountLink, m_GuestLinked, m_GuestNotLinked; // for guests: one of the two in the first
    Ref<Object> m_FBLogin, m_GoogleLogin;                       // what a linked one is linked to
    Ref<Object> m_DeleteUser, m_RateUs;

private:
    using eSettingName = events::UISettingsChangedEvent::eSettingName;
    void Follow(const Ref<Toggle>& toggle, const StoredValue<bool>& setting, eSettingName name);
    void SwitchLanguage(int index);
    void ShowLanguage();
    void ShowLink();
    void OnLinked(const events::SocialGuestLinkCompleteEvent&) { ShowLink(); }
    void OnDeleted(const events::OnServerDeleteUser& event);
};
