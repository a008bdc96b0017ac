#include "backend/AccountClient.h"
#include "backend/AgeVO.h"
#include "backend/BonusEvents.h"
#include "backend/DoubleXpVO.h"
#include "backend/InviteRewardVO.h"
#include "backend/PendingRoundVO.h"
#include <algorithm>
#include <cmath>

AccountClient* AccountClient::Find(eSocialEnvType method)
{
    auto found = All().find(method);
    return found == All().end() ? nullptr : found->second.get();
}

AgeVO::AgeVO(const Value& login) : IsCheckAge(login["is_check_age"].Bool())
{
    if (!IsCheckAge) return;
    IsNew = !login["age_input"];
    LimitAge = login["age_limit"].Int();
    UpdateValue(login);
}

void AgeVO::UpdateValue(const Value& reply)
{
    InputAge = reply["age_input"].Int();
    NextConfirmTime = reply["age_input_limit_end_time"].Number();
}

std::int64_t DoubleXpVO::ExpiredTimestamp() { return std::int64_t(Storage::Instance().DoubleXPExpiredTime.Get()); }

void DoubleXpVO::UpdateExpiredTime(std::int64_t endTime)
{
    if (endTime == ExpiredTimestamp()) return;
    Storage::Instance().DoubleXPExpiredTime = double(endTime);
    Events::Instance().Raise(events::UIDoubleXpUpdateEvent(Table{{"value", endTime}}));
}

void DoubleXpVO::Add(std::int64_t seconds)
{
    std::int64_t end = std::max(ExpiredTimestamp(), std::int64_t(Storage::Instance().ServerTime)) + seconds;
    Storage::Instance().DoubleXPExpiredTime = double(end);
    Events::Instance().Raise(events::UIDoubleXpUpdateEvent(Table{{"value", end}}));
}

std::int64_t DoubleXpVO::GetIsOpen()
{
    return std::max<std::int64_t>(0, std::int64_t(double(ExpiredTimestamp()) - Storage::Instance().ServerTime));
}

const Fields<InviteRewardVO>& FieldsOf(InviteRewardVO*)
{
    using Invite = InviteRewardVO;
    static const Fields<Invite> fields =
        Fields<Invite>()
            .Required("id", &Invite::ID)
            .Add("user_id", &Invite::UserID)
            .Add("name", &Invite::Name)
            .Add("invitee_user_id", &Invite::InviteeUserID)
            .Required("invitee_platform", &Invite::PlatformType)
            .Add("invitee_facebook_id", &Invite::InviteeFacebookID)
            .Add("invitee_google_id", &Invite::InviteeGoogleID)
            .Required("reward", &Invite::RewardAmount)
            .Required("hash", &Invite::Hash);
    return fields;
}

const Fields<PendingRoundVO>& FieldsOf(PendingRoundVO*)
{
    using Round = PendingRoundVO;
    static const Fields<Round> fields =
        Fields<Round>()
            .Required("id", &Round::m_ID)
            .Required("user_id", &Round::m_UserID)
            .Required("coins", &Round::m_Coins)
            .Required("game_id", &Round::m_GameID)
            .Required("type", &Round::m_Type)
            .Required("is_credit", &Round::m_Credit);
    return fields;
}
