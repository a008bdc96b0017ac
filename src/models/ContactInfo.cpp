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
    const Value &data = reply.data, &status = data["status"];
    if (status && !reply.Ok() && status.TextView() != "error") return;
    reply.table.Set("type", "verify");
    reply.table.Set("status", status ? status : "unknown");
    if (reply.Ok() && data["email_is_verified"]) {
        InfoEmailBonusStatus = int(reply.Integer("email_is_collected"));
        IsEmailVerified = data["email_is_verified"].Bool();
    } else if (reply.Ok() && data["telephone_is_verified"]) {
        InfoPhoneBonusStatus = int(reply.Integer("telephone_is_collected"));
        IsPhoneVerified = data["telephone_is_verified"].Bool();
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
        InfoEmailBonusStatus = int(reply.Integer("email_is_collected"));
        replies::Balance(reply);
        replies::ServerTime(reply);
        reply.table.Set("bonus", reply.Need("bonus").Text());
        reply.table.Set("type", "email");
        Tell<ServerUserUpdateEvent>(reply);
    } else if (reply.data["telephone_is_collected"]) {
        int before = storage.LoyaltyLevel;
        InfoPhoneBonusStatus = int(reply.Integer("telephone_is_collected"));
        storage.LoyaltyBuffEndTime = reply.Number("loyalty_level_buff_end_time");
        storage.LoyaltyLevel = int(reply.Integer("loyalty_level"));
        reply.table = Table{{"type", "phone"}};
        if (storage.LoyaltyLevel > before) Events::Instance().Raise(SocialUserLoyaltyLevelUpEvent(before, storage.LoyaltyLevel));
    }
    Tell<SocialUserInfoBonusCollectedEvent>(reply);
}

// The type goes before what the player tells: the log then knows what it must blank.
Request& SaveUserInfo(const char* type, const Table& more, std::optional<Once> once = {})
{
    return SocialImpl::Instance().Command("save_user_info", Table{{"type", type}}.With(more), std::move(once)).ShowBusy();
}

Request& SubmitContact(const char* type, const char* toldType, const std::string& value)
{
    return SaveUserInfo(type, {{"value", value}, {"lang", Device::Instance().UserLang()}})
        .Always([toldType](Reply& reply) { reply.table.Set("type", toldType); }, TellSubmitted)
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
    return SaveUserInfo("verify_code", {{"value", code}, {"verify_type", type}, {"lang", Device::Instance().UserLang()}}, Once{})
        .Always(TellVerified, replies::MissionProgress)
        .Failed(UpdateFailed("verify"));
}

Request& CallCollectInfoBonus(const std::string& type)
{
    return SaveUserInfo("collect", {{"collect_type", type}}, Once{}).Ok(TakeInfoBonus);
}

Request& CallUpdateSMSSetting(int value)
{
    auto tell = [] { TellUpdate({{"type", "SMS"}}); };
    return SaveUserInfo("is_allow_send_message", {{"value", value}})
        .Ok(Keep("is_allow_send_message", "user_info.is_allow_send_message"))
        .Always([tell](Reply&) {
        tell();
    }).Failed([tell](const std::string&) { tell(); });
}
