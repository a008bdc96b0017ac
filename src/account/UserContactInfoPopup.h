#pragma once
#include "backend/ProfileEvents.h"
#include "core/events/Balances.h"
#include "engine/Button.h"
#include "engine/Fields.h"
#include "engine/Templates.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"
#include "ui/BasicPopup.h"
#include "ui/ReminderEvents.h"
#include <string>
#include <vector>

class Image;
class Text;

// The player gives an e-mail address and a phone number, proves each with a code that he is sent, and gets something for it.
class UserContactInfoPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    // What both have in common.
    struct Channel {
        Ref<TextField> input;
        Ref<Text> shown;    // the proven one
        Ref<Object> proven; // its frame, in place of the input
        Ref<Button> submit, collect;
        Ref<Object> noReward;          // it was collected
        std::vector<Ref<Object>> open; // what is there while it isn't proven: input, button, badge
    };

    void onSubmitEmail();
    void onSubmitPhone();
    void onSubmitVerifyCode();
    void onBackButton() { ShowPage(m_MainPage); }
    void ShowTab(int tab);
    void CallGetBonusCoin(std::string type); // "email" or "telephone"
    void CallChangeSMSSetting();
    void OnSMSSwitch(); // by the player, not by what is stored
    void OnNoButton() { ShowPage(m_MainPage); }

    void Start() override;

    std::string m_CodeSentTo; // an e-mail address: it begins with asking for the code

    Channel m_Email, m_Phone;
    Ref<TextField> m_InternationalCode, m_VerifyCode;
    Ref<Text> m_InfoToVerify, m_ErrorMsg, m_CoinAmount, m_EmailRewardSentence, m_PhoneRewardSentence, m_LoyaltyBuffDuration, m_PendingCount;
    std::vector<Ref<Object>> m_Tabs;                 // e-mail, phone, preferences
    TemplateRef m_PreferenceForm;                    // comes when its tab is looked at
    Ref<Object> m_MainPage, m_VerifyPage, m_SMSPage; // one of them shows
    Ref<Object> m_PhoneLockMask, m_PreferenceReminder, m_PreferenceButton;
    std::vector<Ref<Image>> m_LoyaltyIcons; // of the level that opens phones
    Ref<Image> m_LoyaltyIconPlusOne;        // of the level that a phone brings
    Ref<Toggle> m_SMSSwitch;

private:
    enum class Verifying { Nothing, Email, Phone };
    void OnUpdate(const events::SocialUserInfoUpdateEvent& event);
    void OnCollected(const events::SocialUserInfoBonusCollectedEvent& event);
    void OnReminders(const events::UIReminderCountUpdateEvent&) { ShowStates(); }
    void OnSent(Verifying what, const events::SocialUserInfoUpdateEvent& event);
    void AskForCode(Verifying what);
    void OnVerified(const events::SocialUserInfoUpdateEvent& event);

    void ShowLoyalty();
    void ShowStates();
    void ShowPage(const Ref<Object>& page);
    void ShowCoins(double coins);
    bool MustWait(Verifying what); // says so, and closes

    Verifying currentlyVerifying = Verifying::Nothing;
    std::string email, phone; // entered last
};
const Fields<UserContactInfoPopup::Channel>& FieldsOf(UserContactInfoPopup::Channel*);
