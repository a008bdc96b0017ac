#pragma once
#include "engine/Fields.h"
#include <string>

// What the player gets for a friend who came through his link.
struct InviteRewardVO {
    enum class Platform { facebook, google, guest, custom };

    int ID = 0;
    std::string UserID, Name, InviteeUserID, InviteeFacebookID, InviteeGoogleID;
    Platform PlatformType{};
    double RewardAmount = 0;
    std::string Hash; // claims it
    std::string InviteePlatformID() const { return PlatformType == Platform::google ? InviteeGoogleID : InviteeFacebookID; }
};
const Fields<InviteRewardVO>& FieldsOf(InviteRewardVO*);
