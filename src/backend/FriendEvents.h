#pragma once
#include "backend/AccountClient.h"
#include "core/Events.h"
#include <string>
#include <vector>

// Friends, their gifts and invitations.
namespace events {

struct SocialCheckUserGiftsEvent : GameEvent {
    SocialCheckUserGiftsEvent(int coinsGotten, int friendAmountWhoSentGifts, std::string senderName = {})
        : CoinsGotten(coinsGotten), FriendAmountWhoSentGifts(friendAmountWhoSentGifts), SenderName(std::move(senderName))
    {}

    int CoinsGotten = 0;              // coins received from gifts
    int FriendAmountWhoSentGifts = 0; // number of friends who sent gifts
    std::string SenderName;           // of the first, if the backend knows it
};

struct SocialFriendListResponseEvent : GameEvent {
    SocialFriendListResponseEvent(bool forGifts, std::vector<Friend> friends)
        : isGiftCenterFriendsList(forGifts), friendList(std::move(friends))
    {}

    bool isGiftCenterFriendsList; // who may get a gift; otherwise who may be invited
    std::vector<Friend> friendList;
};

struct SocialInviteResponseEvent : GameEvent { // gifts of friends are collected, by a games account
    enum class eStatus { Ok, Cancelled, Error };

    explicit SocialInviteResponseEvent(eStatus status, int coins = 0, int friends = 0)
        : Status(status), CoinsGotten(coins), FriendAmountInvited(friends)
    {}

    eStatus Status;
    int CoinsGotten; // by the player himself
    int FriendAmountInvited;
};
struct SocialFriendInviteResponseEvent : SocialInviteResponseEvent { // friends are invited
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};
struct SocialGiftCollectResponseEvent : SocialInviteResponseEvent { // gifts of friends are collected, by a player of the social network
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};
struct SocialGiftInviteResponseEvent : SocialInviteResponseEvent { // gifts are sent
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};

struct SocialUserInviteRewardUpdateEvent : GameEvent {}; // a reward for a friend who came is credited

}
