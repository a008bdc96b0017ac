#include "models/ContactInfo.h"
#include "backend/BonusEvents.h"
#include "backend/LevelEvents.h"
#include "backend/ProfileEvents.h"
#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/QA.h"
#include "core/events/Balances.h"
#include "engine/Json.h"
#include "engine/Log.h"

using namespace events;
using replies::Keep;

namespace {

constexpr const char* Unknown = "error_unknow";

std::function<void(const std::string&)> UpdateFailed(const char* type, bool forPhone = false)
{
    SocialUserInfoUpdateEvent event(type, "error", Unknown);
    event.forPhone = forPhone;
    return [event](const std::string&) { Events::Instance().Raise(event); };
}

// The answer to an address or a number: a code is on its way, or why not.
ReplyStep TellSubmitted(const char* type)
{
    return [type](Reply& reply) {
        const Value& status = reply.data["status"];
        if (!status) return UpdateFailed(type)("");
        Events::Instance().Raise(SocialUserInfoUpdateEvent(type, status.Text(), reply.data["msg"].Text()));
    };
}

void TellVerified(Reply& reply, bool forPhone)
{
    const Value &data = reply.data, &status = data["status"];
    if (status && !reply.Ok() && status.TextView() != "error") return;
    SocialUserInfoUpdateEvent event("verify", status.Text("unknown"));
    event.forPhone = forPhone;
    if (reply.Ok() && data["email_is_verified"]) {
        InfoEmailBonusStatus = int(reply.Integer("email_is_collected"));
        IsEmailVerified = data["email_is_verified"].Bool();
    } else if (reply.Ok() && data["telephone_is_verified"]) {
        InfoPhoneBonusStatus = int(reply.Integer("telephone_is_collected"));
        IsPhoneVerified = data["telephone_is_verified"].Bool();
    } else {
        if (data["error_code_num"]) event.error_code_num = data["error_code_num"].Int();
        event.block_timers = data["block_timers"].Number();
    }
    Events::Instance().Raise(event);
}

void TakeInfoBonus(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    if (reply.data["email_is_collected"]) {
        InfoEmailBonusStatus = int(reply.Integer("email_is_collected"));
        replies::Balance(reply);
        replies::ServerTime(reply);
        Events::Instance().Raise(ServerUserUpdateEvent());
        Events::Instance().Raise(SocialUserInfoBonusCollectedEvent("email"));
    } else if (reply.data["telephone_is_collected"]) {
        int before = storage.LoyaltyLevel;
        InfoPhoneBonusStatus = int(reply.Integer("telephone_is_collected"));
        storage.LoyaltyBuffEndTime = reply.Number("loyalty_level_buff_end_time");
        storage.LoyaltyLevel = int(reply.Integer("loyalty_level"));
        if (storage.LoyaltyLevel > before) Events::Instance().Raise(SocialUserLoyaltyLevelUpEvent(before, storage.LoyaltyLevel));
        Events::Instance().Raise(SocialUserInfoBonusCollectedEvent("phone"));
    }
}

// The type goes before what the player tells: the log then knows what it must blank.
Request& SaveUserInfo(const char* type, const Table& more, std::optional<Once> once = {})
{
    return SocialImpl::Instance().Command("save_user_info", Table{{"type", type}}.With(more), std::move(once)).ShowBusy();
}

Request& SubmitContact(const char* type, const char* toldType, const std::string& value)
{
    return SaveUserInfo(type, {{"value", value}, {"lang", Device::Instance().UserLang()}})
        .Always(TellSubmitted(toldType))
        .Failed(UpdateFailed(toldType));
}

}

bool Email_Verified_Status() { return ReadLoginData("user_info.email_verified_status").TextView() == "success"; }

Request& CallSubmitEmail(const std::string& i_Email)
{
    auto close = [] { Events::Instance().Raise(CloseNewUserGiftPopup()); };
    return SubmitContact("email", "email", i_Email).Always([close](Reply&) { close(); }).Failed([close](const std::string&) { close(); });
}

Request& CallSubmitPhone(const std::string& phoneNumber) { return SubmitContact("telephone", "phone", phoneNumber); }

Request& CallVerifyPersonalInfo(const std::string& code, const std::string& type)
{
    const bool forPhone = type == "telephone";
    auto tell = [forPhone](Reply& reply) { TellVerified(reply, forPhone); };
    return SaveUserInfo("verify_code", {{"value", code}, {"verify_type", type}, {"lang", Device::Instance().UserLang()}}, Once{})
        .Always(tell, replies::MissionProgress)
        .Failed(UpdateFailed("verify", forPhone));
}

Request& CallCollectInfoBonus(const std::string& type)
{
    return SaveUserInfo("collect", {{"collect_type", type}}, Once{}).Ok(TakeInfoBonus);
}

Request& CallUpdateSMSSetting(int value)
{
    auto tell = [] { Events::Instance().Raise(SocialUserInfoUpdateEvent("SMS")); };
    return SaveUserInfo("is_allow_send_message", {{"value", value}})
        .Ok(Keep("is_allow_send_message", "user_info.is_allow_send_message"))
        .Always([tell](Reply&) {
        tell();
    }).Failed([tell](const std::string&) { tell(); });
}
