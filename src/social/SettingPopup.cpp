#include "social/SettingPopup.h"
#include "account/Support.h"
#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/SceneUtils.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>

const Fields<FlagImage>& FieldsOf(FlagImage*)
{
    static const Fields<FlagImage> fields = Fields<FlagImage>().Required("is", &FlagImage::m_Language).Required("name", &FlagImage::m_Name);
    return fields;
}

void SettingPopup::Register(ComponentTypes& types)
{
    types.Add<SettingPopup, BasicPopup>("SettingPopup")
        .Field("music", &SettingPopup::m_Music)
        .Field("sounds", &SettingPopup::m_SFX)
        .Field("effects", &SettingPopup::m_Particles)
        .Field("notifications", &SettingPopup::m_Notifications)
        .Field("languages", &SettingPopup::m_Languages)
        .Field("language", &SettingPopup::m_SettingFlagList)
        .Field("version", &SettingPopup::m_Version)
        .Field("userID", &SettingPopup::m_UserID)
        .Field("userName", &SettingPopup::m_UserFullName)
        .Field("accountLink", &SettingPopup::m_AccountLink)
        .Field("linked", &SettingPopup::m_GuestLinked)
        .Field("notLinked", &SettingPopup::m_GuestNotLinked)
        .Field("social", &SettingPopup::m_FBLogin)
        .Field("google", &SettingPopup::m_GoogleLogin)
        .Field("deleteUser", &SettingPopup::m_DeleteUser)
        .Field("rateUs", &SettingPopup::m_RateUs)
        .Call("onHelp", &SettingPopup::onHelp)
        .Call("onRateUs", &SettingPopup::onRateUs)
        .Call("onOpenProfile", &SettingPopup::onOpenProfile)
        .Call("onLogout", &SettingPopup::onLogout)
        .Call("LinkAccount", &SettingPopup::LinkAccount)
        .Call("OnClickDeleteUserBtn", &SettingPopup::OnClickDeleteUserBtn);
}

void SettingPopup::Start()
{
    const SocialImpl& session = SocialImpl::Instance();
    const SettingsVO& settings = session.getSettingsVO();
    Follow(m_Music, settings.MusicVolume, eSettingName::music);
    Follow(m_SFX, settings.SFXVolume, eSettingName::SFX);
    Follow(m_Particles, settings.VisualEffects, eSettingName::effect);
    Follow(m_Notifications, settings.Notifications, eSettingName::notifications);

    std::vector<std::string> names;
    for (const FlagImage& flag : m_SettingFlagList) names.push_back(Utils::UpperCase(flag.m_Name));
    m_Languages->SetOptions(names);
    ShowLanguage();
    m_Languages->onChange.Add(*this, [this](std::int64_t index) { SwitchLanguage(int(index)); });

    m_Version->SetText(Localize("settings_version", {Device::Instance().AppVersionNumber}));
    m_UserID->SetText("ID " + Storage::Instance().UserID.Get());
    m_UserFullName->SetText(session.GetUserVO().UserPersonalName());

    m_AccountLink->SetActive(session.Method == eSocialEnvType::GuestImpl);
    ShowLink();
    m_DeleteUser->SetActive(session.getIsDeleteUser());
    m_RateUs->SetActive(Storage::Instance().IsOpenRate);

    Events::Instance().AddListener(*this, &SettingPopup::OnLinked);
    Events::Instance().AddListener(*this, &SettingPopup::OnDeleted);
}

// Switches

void SettingPopup::Follow(const Ref<Toggle>& toggle, const StoredValue<bool>& setting, eSettingName name)
{
    toggle->SetOn(setting);
    toggle->onChange.Add(*this, [&setting, name](bool on) {
        setting = on;
        SocialEngine::Instance().ApplySettings();
        Events::Instance().Raise(events::UISettingsChangedEvent(name, on ? "True" : "False"));
    });
}

void SettingPopup::ShowLanguage()
{
    using enum eLocalizationLanguages;
    eLocalizationLanguages language = Localization::Instance().CurrentLanguage();
    auto flag = std::ranges::find(m_SettingFlagList, language, &FlagImage::m_Language);
    if (flag == m_SettingFlagList.end()) // a language without texts of its own: the one that is read in its place
        flag = std::ranges::find(m_SettingFlagList, language == PortuguesePT ? Portuguese : English, &FlagImage::m_Language);
    m_Languages->Choose(int(flag - m_SettingFlagList.begin()));
}

void SettingPopup::SwitchLanguage(int index)
{
    if (index < 0 || index >= int(m_SettingFlagList.size())) return;
    eLocalizationLanguages language = m_SettingFlagList[std::size_t(index)].m_Language;
    if (language == Localization::Instance().CurrentLanguage()) return;
    auto* box = ShowMessage("switch_language", [language] {
        Localization::Instance().Choose(language);
        SocialImpl::Instance().SaveLanguage(eLanguageCode(language));
        SceneUtils::LoadScene(0);
    });
    if (box)
        box->OnClose([me = Ref<SettingPopup>(*this)] {
            if (me) me->ShowLanguage();
        });
}

// The account

void SettingPopup::ShowLink()
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    bool linked = user.IsLinked(), google = user.LinkedNetwork() == "google";
    m_GuestLinked->SetActive(linked);
    m_GuestNotLinked->SetActive(!linked);
    m_FBLogin->SetActive(!google);
    m_GoogleLogin->SetActive(google);
}

void SettingPopup::LinkAccount(eSocialEnvType method) { SocialImpl::Instance().LinkAccount(method); }

void SettingPopup::OnClickDeleteUserBtn()
{
    ShowMessage("delete_user", [] { SocialImpl::Instance().CallDeleteUser(); });
}

void SettingPopup::OnDeleted(const events::OnServerDeleteUser& event)
{
    if (!event.m_DeleteUserStatus) ShowMessage("delete_user_error");
}

void SettingPopup::onLogout()
{
    Events::Instance().Raise(events::UISettingsChangedEvent(eSettingName::logout, "True"));
    SocialImpl::Instance().Logout();
}

// Elsewhere

void SettingPopup::onHelp()
{
    ClosePopup();
    OpenSupport();
}

void SettingPopup::onRateUs()
{
    ClosePopup();
    PopupManager::Instance().Open({.popup = "popup_rate_up", .name = "popup_rate_up_settings", .backgroundClose = false, .force = true});
}

void SettingPopup::onOpenProfile()
{
    ClosePopup();
    PopupManager::Instance().Open({.popup = "popup_contact_info", .name = "popup_contact_me_lobby_sidebar", .backgroundClose = false});
}
