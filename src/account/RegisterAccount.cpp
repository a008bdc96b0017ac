#include "account/RegisterAccount.h"
#include "account/AgePopup.h"
#include "account/GuestLink.h"
#include "account/LoginView.h"
#include "account/LoyaltyControllers.h"
#include "account/PendingRoundPopup.h"
#include "account/StandInAccount.h"
#include "account/UserContactInfoPopup.h"
#include "backend/LoginSteps.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/LobbyEntry.h"
#include "ui/TextPopup.h"

void RegisterAccount(ComponentTypes& types)
{
    SocialImpl::ShowFailure = [](const std::string& text) { ShowError("popup_text_fail", text); };
    for (eSocialEnvType method : {eSocialEnvType::FacebookImpl, eSocialEnvType::GoogleImpl, eSocialEnvType::AppleImpl})
        AccountClient::All()[method] = std::make_shared<StandInAccount>(method);
    types.Add<AccountChooser, BasicPopup>("AccountChooser").Field("rows", &AccountChooser::m_Rows).Field("row", &AccountChooser::m_Row);

    Service<AgeGate>();
    LoginSteps::Instance().Set("age", [](SocialImpl&, const Value&) { AgeGate::Ask(); });
    types.Add<AgePopup, BasicPopup>("AgePopup")
        .Field("form", &AgePopup::m_InputView).Field("countDown", &AgePopup::m_CountDownView)
        .Field("year", &AgePopup::m_Year).Field("month", &AgePopup::m_Month).Field("day", &AgePopup::m_Day)
        .Field("confirm", &AgePopup::m_ConfirmBtn).Field("tip", &AgePopup::m_TextTip).Field("timer", &AgePopup::m_TextTimer)
        .Field("years", &AgePopup::m_Years).Call("OnConfirm", &AgePopup::OnConfirm).Call("Logout", &AgePopup::Logout);

    LobbyEntry::Instance().Set("pending rounds", PendingRoundPopup::OfferAll);
    types.Add<PendingRoundPopup, BasicPopup>("PendingRoundPopup")
        .Field("icon", &PendingRoundPopup::m_GameIcon).Field("coins", &PendingRoundPopup::m_CoinNumber).Field("share", &PendingRoundPopup::m_Share)
        .Call("CallCollect", &PendingRoundPopup::CallCollect);
    types.Add<GuestLinkButtonController>("GuestLinkButtonController")
        .Field("coins", &GuestLinkButtonController::m_TextGuestCoins).Field("block", &GuestLinkButtonController::m_Block)
        .Call("OnLinkButtonClicked", &GuestLinkButtonController::OnLinkButtonClicked);
    types.Add<GuestConnectReminderManager>("GuestConnectReminderManager")
        .Field("reminder", &GuestConnectReminderManager::m_Reminder).Field("days", &GuestConnectReminderManager::showFrequency).Field("leaving", &GuestConnectReminderManager::duration);

    types.Add<GameLoyaltyController>("GameLoyaltyController");
    types.Add<LobbyLoyaltyController>("LobbyLoyaltyController").Field("sign", &LobbyLoyaltyController::m_Icon);

    using Contact = UserContactInfoPopup;
    types.Add<Contact, BasicPopup>("UserContactInfoPopup")
        .Field("email", &Contact::m_Email).Field("phone", &Contact::m_Phone).Field("internationalCode", &Contact::m_InternationalCode).Field("code", &Contact::m_VerifyCode)
        .Field("toVerify", &Contact::m_InfoToVerify).Field("error", &Contact::m_ErrorMsg).Field("coins", &Contact::m_CoinAmount)
        .Field("emailSentence", &Contact::m_EmailRewardSentence).Field("phoneSentence", &Contact::m_PhoneRewardSentence).Field("buff", &Contact::m_LoyaltyBuffDuration)
        .Field("pending", &Contact::m_PendingCount).Field("tabs", &Contact::m_Tabs).Field("preferenceForm", &Contact::m_PreferenceForm).Field("mainPage", &Contact::m_MainPage).Field("verifyPage", &Contact::m_VerifyPage).Field("smsPage", &Contact::m_SMSPage)
        .Field("phoneLock", &Contact::m_PhoneLockMask).Field("preferenceReminder", &Contact::m_PreferenceReminder).Field("preferenceButton", &Contact::m_PreferenceButton)
        .Field("loyaltyIcons", &Contact::m_LoyaltyIcons).Field("loyaltyPlusOne", &Contact::m_LoyaltyIconPlusOne).Field("sms", &Contact::m_SMSSwitch)
        .Call("onSubmitEmail", &Contact::onSubmitEmail).Call("onSubmitPhone", &Contact::onSubmitPhone).Call("onSubmitVerifyCode", &Contact::onSubmitVerifyCode)
        .Call("onBackButton", &Contact::onBackButton).Call("ShowTab", &Contact::ShowTab).Call("CallGetBonusCoin", &Contact::CallGetBonusCoin)
        .Call("CallChangeSMSSetting", &Contact::CallChangeSMSSetting).Call("OnSMSSwitch", &Contact::OnSMSSwitch).Call("OnNoButton", &Contact::OnNoButton);

    types.Add<LoginView>("LoginView")
        .Field("buttons", &LoginView::m_LoginButtonsMode).Field("preloader", &LoginView::m_PreloaderMode)
        .Field("status", &LoginView::statusLabel).Field("loading", &LoginView::m_UILoading)
        .Field("music", &LoginView::m_LoginMusic).Field("bundles", &LoginView::m_PreAssetsNames)
        .Call("DoLogin", &LoginView::DoLogin).Call("ClickToSendEmail", &LoginView::ClickToSendEmail);
}
