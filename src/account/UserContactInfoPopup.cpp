#include "account/UserContactInfoPopup.h"
#include "account/ContactRules.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Tween.h"
#include "models/ContactInfo.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include "ui/effects/CoinsEffect.h"

namespace {

constexpr double Day = 86400;
constexpr int PreferenceTab = 2;

// After too many wrong codes: the dates on the device's clock until which no other code is accepted. Kept until the next sign-in.
struct Waits {
    double email = 0, phone = 0;
};

std::string WhyNot(const events::SocialUserInfoUpdateEvent& refusal)
{
    if (!refusal.error_code_num) return refusal.msg;
    const int error = *refusal.error_code_num;
    return error == 3 ? "need to wait 30 minutes" : error == 2 ? "two_attempts" : "verify code is error";
}

void ShowWrong(std::string_view key) { ShowError("input_error", Localize(key)); }
void Show(const Ref<Object>& object, bool shown)
{
    if (object) object->SetActive(shown);
}

void ShowChannel(const UserContactInfoPopup::Channel& channel, bool verified, int bonus, const std::string& value)
{
    for (const Ref<Object>& part : channel.open) Show(part, !verified);
    Show(channel.proven, verified);
    channel.shown->SetText(value);
    Show(channel.noReward, bonus == 2);
    channel.collect->object().SetActive(bonus != 2);
    channel.collect->SetInteractable(bonus == 1);
}

}

const Fields<UserContactInfoPopup::Channel>& FieldsOf(UserContactInfoPopup::Channel*)
{
    using Channel = UserContactInfoPopup::Channel;
    static const Fields<Channel> fields =
        Fields<Channel>()
            .Add("input", &Channel::input)
            .Add("shown", &Channel::shown)
            .Add("proven", &Channel::proven)
            .Add("submit", &Channel::submit)
            .Add("collect", &Channel::collect)
            .Add("noReward", &Channel::noReward)
            .Add("open", &Channel::open);
    return fields;
}

void UserContactInfoPopup::Register(ComponentTypes& types)
{
    types.Add<UserContactInfoPopup, BasicPopup>("UserContactInfoPopup")
        .Field("email", &UserContactInfoPopup::m_Email)
        .Field("phone", &UserContactInfoPopup::m_Phone)
        .Field("internationalCode", &UserContactInfoPopup::m_InternationalCode)
        .Field("code", &UserContactInfoPopup::m_VerifyCode)
        .Field("toVerify", &UserContactInfoPopup::m_InfoToVerify)
        .Field("error", &UserContactInfoPopup::m_ErrorMsg)
        .Field("coins", &UserContactInfoPopup::m_CoinAmount)
        .Field("emailSentence", &UserContactInfoPopup::m_EmailRewardSentence)
        .Field("phoneSentence", &UserContactInfoPopup::m_PhoneRewardSentence)
        .Field("buff", &UserContactInfoPopup::m_LoyaltyBuffDuration)
        .Field("pending", &UserContactInfoPopup::m_PendingCount)
        .Field("tabs", &UserContactInfoPopup::m_Tabs)
        .Field("preferenceForm", &UserContactInfoPopup::m_PreferenceForm)
        .Field("mainPage", &UserContactInfoPopup::m_MainPage)
        .Field("verifyPage", &UserContactInfoPopup::m_VerifyPage)
        .Field("smsPage", &UserContactInfoPopup::m_SMSPage)
        .Field("phoneLock", &UserContactInfoPopup::m_PhoneLockMask)
        .Field("preferenceReminder", &UserContactInfoPopup::m_PreferenceReminder)
        .Field("preferenceButton", &UserContactInfoPopup::m_PreferenceButton)
        .Field("loyaltyIcons", &UserContactInfoPopup::m_LoyaltyIcons)
        .Field("loyaltyPlusOne", &UserContactInfoPopup::m_LoyaltyIconPlusOne)
        .Field("sms", &UserContactInfoPopup::m_SMSSwitch)
        .Call("onSubmitEmail", &UserContactInfoPopup::onSubmitEmail)
        .Call("onSubmitPhone", &UserContactInfoPopup::onSubmitPhone)
        .Call("onSubmitVerifyCode", &UserContactInfoPopup::onSubmitVerifyCode)
        .Call("onBackButton", &UserContactInfoPopup::onBackButton)
        .Call("ShowTab", &UserContactInfoPopup::ShowTab)
        .Call("CallGetBonusCoin", &UserContactInfoPopup::CallGetBonusCoin)
        .Call("CallChangeSMSSetting", &UserContactInfoPopup::CallChangeSMSSetting)
        .Call("OnSMSSwitch", &UserContactInfoPopup::OnSMSSwitch)
        .Call("OnNoButton", &UserContactInfoPopup::OnNoButton);
}

void UserContactInfoPopup::Start()
{
    email = m_CodeSentTo.empty() ? UserEmail.Get() : m_CodeSentTo;
    phone = UserPhone;
    ShowLoyalty();
    ShowCoins(InfoEmailBonusCoins);
    m_EmailRewardSentence->SetText(Localize("email_bonus_reward", {Utils::FormatNumber(InfoEmailBonusCoins)}));
    std::int64_t days = InfoLoyaltyBuffDuration / std::int64_t(Day);
    m_LoyaltyBuffDuration->SetText(std::to_string(days) + " " + Localize("days"));
    m_PhoneRewardSentence->SetText(Localize("phone_bonus_reward", {days}));
    m_Phone.submit->SetInteractable(InfoSMSFlag);
    Show(m_PreferenceButton, !SocialImpl::Instance().GetUserVO().Preferences().empty());
    ShowPage(m_MainPage);
    ShowTab(0);
    ShowStates();
    if (!m_CodeSentTo.empty()) AskForCode(Verifying::Email);

    auto& bus = Events::Instance();
    bus.AddListener(*this, &UserContactInfoPopup::OnUpdate);
    bus.AddListener(*this, &UserContactInfoPopup::OnCollected);
    bus.AddListener(*this, &UserContactInfoPopup::OnReminders);
}

// Phones can be proven from the first loyalty level whose privileges allow it.
void UserContactInfoPopup::ShowLoyalty()
{
    LoyaltyVO loyalty = SocialImpl::Instance().LoyaltyVO();
    const Value& levels = loyalty.PrivilegeDictionary();
    m_LoyaltyIconPlusOne->SetSprite(LoyaltyVO::GetLoyaltyIcon(loyalty.Level() + 1));
    Show(m_PhoneLockMask, false);
    for (std::size_t i = 0; i < levels.Size(); ++i) {
        if (Utils::LowerCase(levels[i]["telephone_verification"].TextView()) != "open") continue;
        int opens = levels[i]["level"].Int();
        for (const Ref<Image>& icon : m_LoyaltyIcons) icon->SetSprite(LoyaltyVO::GetLoyaltyIcon(opens));
        return Show(m_PhoneLockMask, loyalty.Level() < opens);
    }
}

void UserContactInfoPopup::ShowStates()
{
    ShowChannel(m_Email, IsEmailVerified, InfoEmailBonusStatus, email);
    ShowChannel(m_Phone, IsPhoneVerified, InfoPhoneBonusStatus, phone);
    m_SMSSwitch->object().SetActive(IsPhoneVerified);
    m_SMSSwitch->SetOn(IsAlowSMS == 1);
    int pending = SocialImpl::Instance().GetUserVO().UserPendingPreferencesCount();
    Show(m_PreferenceReminder, pending > 0);
    m_PendingCount->SetText(std::to_string(pending));
}

void UserContactInfoPopup::ShowCoins(double coins) { m_CoinAmount->SetText(Utils::FormatNumber(coins)); }

void UserContactInfoPopup::ShowTab(int tab)
{
    for (int i = 0; i < int(m_Tabs.size()); ++i) Show(m_Tabs[std::size_t(i)], i == tab);
    if (tab == PreferenceTab && m_Tabs[PreferenceTab]->Children().empty()) m_PreferenceForm.Create(m_Tabs[PreferenceTab].Get());
}

void UserContactInfoPopup::ShowPage(const Ref<Object>& page)
{
    for (const Ref<Object>& each : {m_MainPage, m_VerifyPage, m_SMSPage}) each->SetActive(each == page);
}

// What the player does

bool UserContactInfoPopup::MustWait(Verifying what)
{
    const Waits& waits = SocialImpl::Instance().Own<Waits>();
    if (what == Verifying::Nothing || app().clock.Date() >= (what == Verifying::Email ? waits.email : waits.phone)) return false;
    PopupManager::Instance().RemovePopup(*this);
    ShowWrong("need to wait 30 minutes");
    return true;
}

void UserContactInfoPopup::onSubmitEmail()
{
    if (MustWait(Verifying::Email)) return;
    email = m_Email.input->GetText();
    if (IsEmailAddress(email)) CallSubmitEmail(email);
    else ShowWrong("Email Incorrect Format");
}

void UserContactInfoPopup::onSubmitPhone()
{
    if (MustWait(Verifying::Phone)) return;
    std::string country = m_InternationalCode->GetText();
    if (country.empty()) return ShowWrong("enter_country_code");
    phone = "+" + country + m_Phone.input->GetText();
    if (IsPhoneNumber(phone)) CallSubmitPhone(phone);
    else ShowWrong("Telephone Incorrect Format");
}

void UserContactInfoPopup::onSubmitVerifyCode()
{
    if (MustWait(currentlyVerifying)) return;
    if (IsContactCode(m_VerifyCode->GetText()))
        CallVerifyPersonalInfo(m_VerifyCode->GetText(), currentlyVerifying == Verifying::Email ? "email" : "telephone");
    else ShowWrong("enter_correct_info");
}

void UserContactInfoPopup::CallGetBonusCoin(std::string type) { CallCollectInfoBonus(type); }
void UserContactInfoPopup::CallChangeSMSSetting() { CallUpdateSMSSetting(IsAlowSMS == 0); }

void UserContactInfoPopup::OnSMSSwitch()
{
    if (m_SMSSwitch->On() != (IsAlowSMS == 1)) CallChangeSMSSetting();
}

// What the backend answers

void UserContactInfoPopup::OnUpdate(const events::SocialUserInfoUpdateEvent& event)
{
    if (event.type == "email") OnSent(Verifying::Email, event);
    else if (event.type == "phone") OnSent(Verifying::Phone, event);
    else if (event.type == "verify") OnVerified(event);
    else OnNoButton();
    ShowStates();
}

void UserContactInfoPopup::OnSent(Verifying what, const events::SocialUserInfoUpdateEvent& event)
{
    if (event.status == "error") ShowWrong(event.msg);
    if (event.status == "ok") AskForCode(what);
}

void UserContactInfoPopup::AskForCode(Verifying what)
{
    currentlyVerifying = what;
    m_VerifyCode->SetText("");
    m_ErrorMsg->SetText("");
    m_InfoToVerify->SetText(what == Verifying::Email ? email : phone);
    ShowPage(m_VerifyPage);
}

// An answer that comes late may be about the other one, while the player is at this one's code.
void UserContactInfoPopup::OnVerified(const events::SocialUserInfoUpdateEvent& event)
{
    const bool asked = currentlyVerifying == (event.forPhone ? Verifying::Phone : Verifying::Email);
    if (event.status == "error") {
        if (event.error_code_num == 3) {
            Waits& waits = SocialImpl::Instance().Own<Waits>();
            (event.forPhone ? waits.phone : waits.email) = app().clock.Date() + event.block_timers * 60;
        }
        if (asked) m_ErrorMsg->SetKey(WhyNot(event));
        return;
    }
    if (event.status != "ok") return ShowWrong("error_unknow");
    if (event.forPhone) UserPhone = phone;
    else UserEmail = email;
    if (asked) ShowPage(event.forPhone ? m_SMSPage : m_MainPage);
    Events::Instance().Raise(events::UIReminderCountUpdateEvent());
}

void UserContactInfoPopup::OnCollected(const events::SocialUserInfoBonusCollectedEvent& event)
{
    ShowStates();
    if (event.type != "email") return;
    NumberTo(*this, InfoEmailBonusCoins, 0, 1, [this](double coins) { ShowCoins(coins); });
    FlyRewards("effect_popup_coins", m_CoinAmount->object());
}
