#pragma once
#include "core/Events.h"
#include <string>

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

// Keys: friends_count
struct SocialFriendInviteStartedEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: isGiftCenterFriendsList, friendList
struct SocialFriendListResponseEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: friends_count
struct SocialGiftInviteStartedEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: balance
struct SocialInviteResponseEvent : TableEvent {
    enum class eStatus { Ok, Cancelled, Error };

    using TableEvent::TableEvent;

    std::string Error;
    eStatus Status{};
    int CoinsGotten = 0;
    int FriendAmountInvited = 0;
};

// Keys: balance_before, balance
struct SocialFriendInviteResponseEvent : SocialInviteResponseEvent {
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};

// Keys: balance_before, balance
struct SocialGiftCollectResponseEvent : SocialInviteResponseEvent {
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};

// Keys: balance, balance_before
struct SocialGiftInviteResponseEvent : SocialInviteResponseEvent {
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};

// Keys: hash
struct SocialUserInviteRewardUpdateEvent : TableEvent {
    using TableEvent::TableEvent;
};

}
