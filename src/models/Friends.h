#pragma once
#include "backend/AccountClient.h"
#include "backend/Request.h"
#include "core/LoginValue.h"
#include <string>
#include <vector>

// What the player gets for a friend who came through his link.
struct InviteRewardVO {
    enum class Platform { facebook, google, guest, custom };

    int ID = 0;
    std::string UserID, Name, InviteeUserID, InviteeFacebookID, InviteeGoogleID;
    Platform PlatformType{};
    double RewardAmount = 0;
    std::string Hash; // proves to the backend which one it is
    std::string InviteePlatformID() const { return PlatformType == Platform::google ? InviteeGoogleID : InviteeFacebookID; }
};
const Fields<InviteRewardVO>& FieldsOf(InviteRewardVO*);

std::vector<InviteRewardVO>& InviteRewards();            // the player's rewards for friends who came through his link
Request& CallClaimInviteReward(const std::string& hash); // SocialUserInviteRewardUpdateEvent

// The friends that a player has in his social network. A games account only collects gifts; with other accounts these do nothing.
bool HasFriends();
void CallGetFriendInviteList();                                      // asks who may be invited; SocialFriendListResponseEvent tells
void CallGetGiftSendList();                                          // asks who may get a gift today; the same event tells
void CallInviteFriends(const std::vector<Friend>& i_InvitedFriends); // SocialFriendInviteResponseEvent
void CallSendGifts(const std::vector<Friend>& i_InvitedFriends);     // SocialGiftInviteResponseEvent
void CallCollectAllGifts();                                          // SocialGiftCollectResponseEvent
void CallCheckIfUserGotGifts();                                      // SocialCheckUserGiftsEvent tells if there are any
void WinTournament(double prize);                                    // tells friends that the player has won this prize

// The player's own link for friends, and what each new player who comes through it brings.
inline const LoginValue<std::string> ShareID{"share_id", ""};
inline const LoginValue<double> ShareBaseCoins{"share_invite_base_coins", 0}; // at level 1
std::string ShareLink();                                                      // empty: he has none
double ShareCoins();
