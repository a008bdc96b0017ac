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

// The player enters an e-mail address and a phone number, and proves each with a code that is sent there. Both have a reward.
class UserContactInfoPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    // The parts that e-mail and phone have in common.
    struct Channel {
        Ref<TextField> input;
        Ref<Text> shown;    // the proven address or number
        Ref<Object> proven; // the frame around it, which takes the place of the input
        Ref<Button> submit, collect;
        Ref<Object> noReward;          // shows when the reward was collected
        std::vector<Ref<Object>> open; // shown until it is proven: input, button, badge
    };

    void onSubmitEmail();
    void onSubmitPhone();
    void onSubmitVerifyCode();
    void onBackButton() { ShowPage(m_MainPage); }
    void ShowTab(int tab);
    void CallGetBonusCoin(std::string type); // "email" or "telephone"
    void CallChangeSMSSetting();
    void OnSMSSwitch(); // sends the switch's state if the player has changed it
    void OnNoButton() { ShowPage(m_MainPage); }

    void Start() override;

    std::string m_CodeSentTo; // an e-mail address; the popup then begins with the page for its code

    Channel m_Email, m_Phone;
    Ref<TextField> m_InternationalCode, m_VerifyCode;
    Ref<Text> m_InfoToVerify, m_ErrorMsg, m_CoinAmount, m_EmailRewardSentence, m_PhoneRewardSentence, m_LoyaltyBuffDuration, m_PendingCount;
    std::vector<Ref<Object>> m_Tabs;                 // e-mail, phone, preferences
    TemplateRef m_PreferenceForm;                    // is made when its tab opens first
    Ref<Object> m_MainPage, m_VerifyPage, m_SMSPage; // one of them shows
    Ref<Object> m_PhoneLockMask, m_PreferenceReminder, m_PreferenceButton;
    std::vector<Ref<Image>> m_LoyaltyIcons; // show the loyalty level from which on phones can be proven
    Ref<Image> m_LoyaltyIconPlusOne;        // shows the loyalty level that a proven phone brings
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
    bool MustWait(Verifying what); // after too many wrong codes: says so and closes the popup

    Verifying currentlyVerifying = Verifying::Nothing;
    std::string email, phone; // the last ones that the player has entered
};
const Fields<UserContactInfoPopup::Channel>& FieldsOf(UserContactInfoPopup::Channel*);
