#pragma once
#include "clubs/ClubRecords.h"
#include "clubs/chat/ClubMessages.h"
#include "core/events/Features.h"

// Events of the clubs' server, and between the parts of the clubs' view. The comment behind an event lists the keys of its table.
namespace events {

// From the server
struct ServerGetClubList : GameEvent {
    explicit ServerGetClubList(ClubVOs clubs) : clubList(std::move(clubs)) {}
    ClubVOs clubList;
};
struct ServerSearchClubEvent : GameEvent {
    explicit ServerSearchClubEvent(ClubVOs clubs) : clubList(std::move(clubs)) {}
    ClubVOs clubList;
};
struct ServerGetMembersEvent : GameEvent {
    ClubMembers members;
    std::shared_ptr<ClubVO> club; // none if the club doesn't exist any more
    std::int64_t club_id = 0;
};
struct ClubMemberEvent : GameEvent { // the base of the next two
    using GameEvent::GameEvent;
    std::shared_ptr<ClubMemberVO> memberInfo; // the new member; none if nobody has joined
};
struct ServerJoinClubEvent : ClubMemberEvent {
    using ClubMemberEvent::ClubMemberEvent;
}; // isRequest, result, club_id, message
struct ServerCheckRequestEvent : ClubMemberEvent {
    using ClubMemberEvent::ClubMemberEvent;
}; // userID, result, message
struct ServerClubTimelyChatMessage : GameEvent {
    explicit ServerClubTimelyChatMessage(ClubMessages messages) : message(std::move(messages)) {}
    ClubMessages message;
};
struct ServerConfirmRequestEvent : GameEvent {
    using GameEvent::GameEvent;
}; // result, message
struct ServerExitClubEvent : GameEvent {
    using GameEvent::GameEvent;
}; // result, userID, message
struct ServerKickMemberEvent : GameEvent {
    using GameEvent::GameEvent;
}; // result, userID, message
struct ServerChangeMindEvent : GameEvent {
    using GameEvent::GameEvent;
}; // result, userID, comment
struct ServerUpdateClubEvent : GameEvent {
    using GameEvent::GameEvent;
}; // symbol_id, guard_days, describe, join_type, result, message
// some of: level, donation, league_points, max_members, events, event_list, and the club's settings
struct ServerRoomUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerClubErrorEvent : GameEvent {
    using GameEvent::GameEvent;
}; // message: why something couldn't be done
struct OnBuyClubIconSuccess : GameEvent {
    using GameEvent::GameEvent;
}; // result, iconId, type, message
struct OnBuyClubEmotionSuccess : GameEvent {
    using GameEvent::GameEvent;
}; // result, iconId, type
struct UIOnGetDonationNextTime : GameEvent {
    using GameEvent::GameEvent;
}; // next_donation_time

// Within the view
struct ShowScrollTips : GameEvent {
    using GameEvent::GameEvent;
}; // message
struct UISelectClubIcon : GameEvent {
    using GameEvent::GameEvent;
}; // clubIconId

}

// Shows a short notice that glides across the clubs' view.
inline void ShowTip(std::string text) { Events::Instance().Raise(events::ShowScrollTips(Table{{"message", std::move(text)}})); }
