#include "social/RegisterSocial.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "social/LobbySteps.h"
#include "social/PopupSocialHandler.h"
#include "social/SettingPopup.h"
#include "social/SmallPopups.h"

void RegisterSocial(ComponentTypes& types)
{
    RegisterLobbySteps();
    types.Add<PopupSocialHandler>("PopupSocialHandler").Field("lobbyMusic", &PopupSocialHandler::m_LobbyMusic);

    types.Add<WelcomePopup, BasicPopup>("WelcomePopup")
        .Field("amount", &WelcomePopup::m_AmountLabel).Field("welcome", &WelcomePopup::m_WelcomeLoop).Call("Collect", &WelcomePopup::Collect);
    types.Add<WelcomePopup, BasicPopup>("WelcomeChipPopup", [](WelcomePopup& popup) { popup.m_Chips = true; });
    types.Add<PopupLinkFacebook, BasicPopup>("PopupLinkFacebook").Field("coins", &PopupLinkFacebook::m_TextCoins).Call("Link", &PopupLinkFacebook::Link);
    types.Add<PopupRateUs, BasicPopup>("PopupRateUs").Call("RateUs", &PopupRateUs::RateUs).Call("OpenAppStore", &PopupRateUs::OpenAppStore);
    types.Add<DuplicatePopup, BasicPopup>("DuplicatePopup").Call("Support", &DuplicatePopup::Support).Call("LogOut", &DuplicatePopup::LogOut);
    types.Add<PopupBackToLobby, BasicPopup>("PopupBackToLobby").Call("Confirm", &PopupBackToLobby::Confirm);

    types.Add<SettingPopup, BasicPopup>("SettingPopup")
        .Field("music", &SettingPopup::m_Music).Field("sounds", &SettingPopup::m_SFX).Field("effects", &SettingPopup::m_Particles).Field("notifications", &SettingPopup::m_Notifications)
        .Field("languages", &SettingPopup::m_Languages).Field("language", &SettingPopup::m_SettingFlagList)
        .Field("version", &SettingPopup::m_Version).Field("userID", &SettingPopup::m_UserID).Field("userName", &SettingPopup::m_UserFullName).Field("picture", &SettingPopup::m_UserImage)
        .Field("accountLink", &SettingPopup::m_AccountLink).Field("linked", &SettingPopup::m_GuestLinked).Field("notLinked", &SettingPopup::m_GuestNotLinked)
        .Field("social", &SettingPopup::m_FBLogin).Field("google", &SettingPopup::m_GoogleLogin)
        .Field("deleteUser", &SettingPopup::m_DeleteUser).Field("rateUs", &SettingPopup::m_RateUs).Field("reminder", &SettingPopup::m_ProfileReminder)
        .Call("onHelp", &SettingPopup::onHelp).Call("onRateUs", &SettingPopup::onRateUs).Call("onOpenProfile", &SettingPopup::onOpenProfile)
        .Call("onLogout", &SettingPopup::onLogout).Call("LinkAccount", &SettingPopup::LinkAccount).Call("OnClickDeleteUserBtn", &SettingPopup::OnClickDeleteUserBtn);
}
