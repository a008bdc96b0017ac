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

// A language that can be chosen, with its own name for itself.
struct FlagImage {
    eLocalizationLanguages m_Language = eLocalizationLanguages::English;
    std::string m_Name;
};
const Fields<FlagImage>& FieldsOf(FlagImage*);

// The settings: sounds, language and notifications, the player's account, help, and signing out.
class SettingPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    // Called by buttons of the template.
    void onHelp();
    void onRateUs();
    void onOpenProfile();
    void onLogout();
    void LinkAccount(eSocialEnvType method); // links a guest's account to this network, or signs in with it if that was done before
    void OnClickDeleteUserBtn();

    Ref<Toggle> m_Music, m_SFX, m_Particles, m_Notifications;
    Ref<ChoiceList> m_Languages;
    std::vector<FlagImage> m_SettingFlagList;
    Ref<Text> m_Version, m_UserID, m_UserFullName;
    // m_AccountLink shows for guests, and holds the other two, one of which shows.
    Ref<Object> m_AccountLink, m_GuestLinked, m_GuestNotLinked;
    Ref<Object> m_FBLogin, m_GoogleLogin; // the network to which the account is linked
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
