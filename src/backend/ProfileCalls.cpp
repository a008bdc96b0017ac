#include "backend/BonusEvents.h"
#include "backend/LevelEvents.h"
#include "backend/ProfileEvents.h"
#include "backend/SignInEvents.h"
#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/QA.h"
#include "core/events/Balances.h"
#include "engine/Json.h"
#include "engine/Log.h"

// What the player tells about himself, and what the game reports of him.

using namespace events;
using replies::Copy;
using replies::Keep;
using replies::Tell;

namespace {

constexpr const char* Unknown = "error_unknow";

void TellUpdate(Table told) { Events::Instance().Raise(SocialUserInfoUpdateEvent(std::move(told))); }
std::function<void(const std::string&)> UpdateFailed(const char* type)
{
    return [type](const std::string&) { TellUpdate({{"type", type}, {"status", "error"}, {"msg", Unknown}}); };
}

// The answer to an address or a number: a code is on its way, or why not.
void TellSubmitted(Reply& reply)
{
    const Value& status = reply.data["status"];
    if (!status) {
        reply.table.Set("status", "error");
        reply.table.Set("msg", Unknown);
    } else if (reply.Ok()) {
        reply.table.Set("status", "ok");
    } else if (status.TextView() == "error") {
        for (const char* key : {"status", "error_code", "msg"}) Copy(key)(reply);
    }
    Tell<SocialUserInfoUpdateEvent>(reply);
}

void TellVerified(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    const Value &data = reply.data, &status = data["status"];
    if (status && !reply.Ok() && status.TextView() != "error") return;
    reply.table.Set("type", "verify");
    reply.table.Set("status", status ? status : "unknown");
    if (reply.Ok() && data["email_is_verified"]) {
        storage.InfoEmailBonusStatus = int(reply.Integer("email_is_collected"));
        storage.IsEmailVerified = data["email_is_verified"].Bool();
    } else if (reply.Ok() && data["telephone_is_verified"]) {
        storage.InfoPhoneBonusStatus = int(reply.Integer("telephone_is_collected"));
        storage.IsPhoneVerified = data["telephone_is_verified"].Bool();
    } else {
        for (const char* key : {"error_code_num", "block_timers", "error_code"})
            if (data.Has(key)) Copy(key)(reply);
    }
    Tell<SocialUserInfoUpdateEvent>(reply);
}

void TakeInfoBonus(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    if (reply.data["email_is_collected"]) {
        storage.InfoEmailBonusStatus = int(reply.Integer("email_is_collected"));
        replies::Balance(reply);
        replies::ServerTime(reply);
        reply.table.Set("bonus", reply.Need("bonus").Text());
        reply.table.Set("type", "email");
        Tell<ServerUserUpdateEvent>(reply);
    } else if (reply.data["telephone_is_collected"]) {
        int before = storage.LoyaltyLevel;
        storage.InfoPhoneBonusStatus = int(reply.Integer("telephone_is_collected"));
        storage.LoyaltyBuffEndTime = reply.Number("loyalty_level_buff_end_time");
        storage.LoyaltyLevel = int(reply.Integer("loyalty_level"));
        reply.table = Table{{"level_before", before}, {"level_after", storage.LoyaltyLevel.Get()}, {"type", "phone"}};
        Tell<SocialUserLoyaltyLevelUpEvent>(reply);
    }
    Tell<SocialUserInfoBonusCollectedEvent>(reply);
}

}

// The type goes before what the player tells: the log then knows what it must blank.
Request& SocialImpl::SaveUserInfo(const char* type, const Table& more, std::optional<Once> once)
{
    return Command("save_user_info", Table{{"type", type}}.With(more), std::move(once)).ShowBusy();
}

Request& SocialImpl::SubmitContact(const char* type, const char* toldType, const std::string& value)
{
    return SaveUserInfo(type, {{"value", value}, {"lang", Device::Instance().UserLang()}})
        .Always([toldType](Reply& reply) { reply.table.Set("type", toldType); }, TellSubmitted)
        .Failed(UpdateFailed(toldType));
}

Request& SocialImpl::CallSubmitEmail(const std::string& i_Email)
{
    auto close = [] { Events::Instance().Raise(CloseNewUserGiftPopup()); };
    return SubmitContact("email", "email", i_Email).Always([close](Reply&) { close(); }).Failed([close](const std::string&) { close(); });
}

Request& SocialImpl::CallSubmitPhone(const std::string& phoneNumber) { return SubmitContact("telephone", "phone", phoneNumber); }

Request& SocialImpl::CallVerifyPersonalInfo(const std::string& code, const std::string& type)
{
    return SaveUserInfo("verify_code", {{"value", code}, {"verify_type", type}, {"lang", Device::Instance().UserLang()}}, Once{})
        .Always(TellVerified, replies::MissionProgress)
        .Failed(UpdateFailed("verify"));
}

Request& SocialImpl::CallCollectInfoBonus(const std::string& type)
{
    return SaveUserInfo("collect", {{"collect_type", type}}, Once{}).Ok(TakeInfoBonus);
}

Request& SocialImpl::CallUpdateSMSSetting(int value)
{
    auto tell = [] { TellUpdate({{"type", "SMS"}}); };
    return SaveUserInfo("is_allow_send_message", {{"value", value}})
        .Ok(Keep("is_allow_send_message", "user_info.is_allow_send_message"))
        .Always([tell](Reply&) {
        tell();
    }).Failed([tell](const std::string&) { tell(); });
}

Request& SocialImpl::CallSaveUserPreference(const Table& answers)
{
    return SaveUserInfo("preferences", answers)
        .Ok(Keep("preferences_answer", "user_info.preferences_answer"), Tell<SocialUserPreferenceUpdateEvent>)
        .Always(replies::MissionProgress);
}

Request& SocialImpl::CallConfirmAge(int age)
{
    return Command("save_user_age_for_android", {{"age_input", age}}).ShowBusy().Ok(replies::ServerTime, [this](Reply& reply) {
        AgeModel.UpdateValue(reply.data);
        Events::Instance().Raise(ServerConfirmAgeEvent());
    });
}

Request& SocialImpl::CallSaveTutorial(int stepID) { return Command("save_user_experience", {{"step_id", stepID}}, Once{}); }

void SocialImpl::LogAction(const char* type, Table more)
{
    more.Set("type", type);
    more.Set("action", "save_action_log");
    callAPI("cmd.php", {{"action", "save_action_log"}}, std::move(more));
}

void SocialImpl::CallSendInitialGift(const std::string& amount) { LogAction("collect_init_coins", {{"amount", amount}}); }
void SocialImpl::CallFirstEnterRoom(int machineId) { LogAction("click_enter_room", {{"game_id", machineId}}); }
void SocialImpl::CallFirstSpin(int machineId) { LogAction("click_first_spin", {{"game_id", machineId}}); }

void SocialImpl::CallSendInstallReferrer(Table referrer)
{
    callAPI("mobile_user_install_update.php", std::move(referrer)).Always([](Reply& reply) {
        if (reply.data["status"].TextView() != "success") return;
        QA::Log("Sent install referrer successfully!");
        Storage::Instance().InstallReferrer = {};
    });
}

// Adverts

Request* SocialImpl::CallAdLog(std::shared_ptr<::AdsConfigVO> rule, const std::string& source, const std::string& state, int gameID)
{
    if (!rule) {
        Log("CallClaimRewardAdBonus adsConfigVo == NULL", LogLevel::Error);
        return nullptr;
    }
    Table form{{"type", "ads_log"}, {"ads_id", rule->m_Id}, {"trigger", EnumName(rule->m_Trigger)}, {"ads_type", EnumName(rule->m_Type)},
        {"machine_id", gameID}, {"source", source}};
    if (!state.empty()) form.Set("state", state);
    bool pays = rule->m_Type == ::AdsConfigVO::EAdsType::rewarded_video && state == "success";
    Request& request = Command("mobile_ads", form, pays ? std::optional(Once{}) : std::nullopt);
    request.Ok([](Reply& reply) { QA::Log("OnAPIAdLog Success" + WriteJson(reply.data)); }).Failed([](const std::string& error) {
        QA::Log("OnAPIAdLog Error" + error);
    });
    if (!pays) return &request;

    return &request.Ok([this, rule](Reply& reply) {
        if (reply.data["reward"]) {
            Storage::Instance().Coins = reply.Number("coins");
            Events::Instance().Raise(RewardAdBonusReceivedEvent(Table{{"reward", reply.Number("reward")}}));
        }
        if (rule->m_Trigger == ::AdsConfigVO::EAdsTrigger::free_wheel && OpenFreeWheel) OpenFreeWheel();
        if (rule->m_Trigger == ::AdsConfigVO::EAdsTrigger::hourly_bonus) CallCollectHourly();
    });
}
