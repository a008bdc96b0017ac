#include "account/AgeVO.h"
#include "backend/SignInEvents.h"
#include "backend/SocialImpl.h"

AgeVO& AgeVO::Instance() { return SocialImpl::Instance().Own<AgeVO>(); }

AgeVO::AgeVO() : IsCheckAge(ReadLoginData("is_check_age").Bool())
{
    if (!IsCheckAge) return;
    LimitAge = ReadLoginData("age_limit").Int();
    UpdateValue(Storage::Instance().m_UserDataDictionary);
}

void AgeVO::UpdateValue(const Value& reply)
{
    IsNew = !reply["age_input"];
    InputAge = reply["age_input"].Int();
    NextConfirmTime = reply["age_input_limit_end_time"].Number();
}

Request& CallConfirmAge(int age)
{
    return SocialImpl::Instance()
        .Command("save_user_age_for_android", {{"age_input", age}})
        .ShowBusy()
        .Ok(replies::ServerTime, [](Reply& reply) {
        AgeVO::Instance().UpdateValue(reply.data);
        Events::Instance().Raise(events::ServerConfirmAgeEvent());
    });
}
