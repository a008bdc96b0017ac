#pragma once
#include "clubs/ClubRecords.h"
#include "clubs/chat/ClubMessages.h"
#include "core/events/Balances.h"
#include <map>
#include <optional>

// Events of the clubs' server, and between the parts of the clubs' view.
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
struct ServerJoinClubEvent : ClubAnswer {
    bool isRequest = false; // he has only asked to join
    std::int64_t club_id = 0;
    std::shared_ptr<ClubMemberVO> memberInfo; // the new member; null if nobody has joined
};
struct ServerCheckRequestEvent : ClubAnswer { // the owner has answered a request to join
    std::string userID;
    std::shared_ptr<ClubMemberVO> memberInfo; // the new member; null if he was refused
};
struct ServerConfirmRequestEvent : ClubAnswer {}; // the player's own request was answered
struct ServerExitClubEvent : ClubAnswer {
    std::string userID;
};
struct ServerKickMemberEvent : ClubAnswer {
    std::string userID;
};
struct ServerChangeMindEvent : ClubAnswer {
    std::string userID, comment;
};
struct ServerUpdateClubEvent : ClubAnswer {
    ClubSettings settings; // as the owner has sent them
};
struct ServerClubTimelyChatMessage : GameEvent {
    explicit ServerClubTimelyChatMessage(ClubMessages messages) : message(std::move(messages)) {}
    ClubMessages message;
};
struct ServerRoomUpdateEvent : GameEvent { // the values that have changed
    std::optional<int> level, max_members, category_id;
    std::optional<std::int64_t> donation, league_points;
    ClubSettings settings;
    std::optional<std::vector<ClubEventVO>> event_list;
    std::map<int, std::int64_t> events; // points of the club's events, by their ids
};
struct ServerClubErrorEvent : GameEvent {
    explicit ServerClubErrorEvent(std::string why) : message(std::move(why)) {}
    std::string message; // the key of a text
};
struct OnBuyClubIconSuccess : ClubAnswer { // told for refusals, too, also those of emotions
    int iconId = 0;
};
struct OnBuyClubEmotionSuccess : GameEvent {
    explicit OnBuyClubEmotionSuccess(int id) : iconId(id) {}
    int iconId;
};
struct UIOnGetDonationNextTime : GameEvent {
    explicit UIOnGetDonationNextTime(std::string date) : next_donation_time(std::move(date)) {}
    std::string next_donation_time;
};
struct UserEnterRoom : GameEvent {
    explicit UserEnterRoom(std::string user) : userID(std::move(user)) {}
    std::string userID;
};
struct UserExitRoom : GameEvent {
    explicit UserExitRoom(std::string user) : userID(std::move(user)) {}
    std::string userID;
};

// Within the view
struct ShowScrollTips : GameEvent {
    explicit ShowScrollTips(std::string text) : message(std::move(text)) {}
    std::string message;
};
struct UISelectClubIcon : GameEvent {
    explicit UISelectClubIcon(int id) : clubIconId(id) {}
    int clubIconId;
};

}

// Shows a short notice that glides across the clubs' view.
inline void ShowTip(std::string text) { Events::Instance().Raise(events::ShowScrollTips(std::move(text))); }
