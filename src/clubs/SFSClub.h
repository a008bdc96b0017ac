#pragma once
#include "clubs/ClubRecords.h"
#include "clubs/chat/ClubMessages.h"
#include "gameserver/RoomClient.h"
#include <optional>

// A club, as its server tells it to a member who comes in.
struct ClubEntry {
    std::shared_ptr<ClubVO> club;
    std::vector<ClubEventVO> events;
    ClubMessages messages;
    double coinsToPoints = 0; // league points for a donated coin
};

// The connection to the clubs' server. After the login the server tells whether the player has a club, and leads him into its room.
// Everything that it sends becomes an event of ClubEvents.h. An answer that names another member is news about him.
class SFSClub final : public RoomClient {
public:
    static constexpr int CLUB_VERSION = 1;
    SFSClub();
    std::optional<ClubEntry> ReadEntry(const Value& reply) const; // of ServerRoomJoinEvent; none if it makes no sense

    // To the zone
    void CallGetClubList() { callSFS("get_club_list"); }
    void CallGetMembers(std::int64_t clubID);
    void SearchClub(const std::string& name) { callSFS("search_club", Table{{"name", name}}); }
    void CreateClub(const Table& form);
    void JoinClub(const ClubVO& club)
    {
        callSFS(club.type == ClubVO::Join ? "direct_join_club" : "request_join_club", Table{{"club_id", club.id}});
    }
    void BuyClubIcon(int id); // sent to his club's room, or to the zone if he has no club

    // To the room
    void BuyClubEmotion(int id) { CallRoom("purchase_icon", {{"icon_id", id}, {"type", EmotionType}}); }
    void CheckRequest(const std::string& userID, bool isAgree)
    {
        CallRoom("agree_request", {{"request_user_id", userID}, {"is_agree", isAgree}});
    }
    void ExitClub() { CallRoom("exit_club"); }
    void KickMemeber(const std::string& userID) { CallRoom("admin_kick_member", {{"kicked_player_id", userID}}); }
    void CallChangeMind(const std::string& mind) { CallRoom("comment", {{"comment", mind}}); }
    void Donation(int times) { CallRoom("donation", {{"donation", times}}); }
    void CallUpdateClub(const Table& form);
    void GetDonationNextTime(); // raises UIOnGetDonationNextTime

private:
    static constexpr int IconType = 1, EmotionType = 2;

    void OnJoinZone(const Value& reply);
    void OnMembers(const Value& reply);
    void OnCreated(const Value& reply);
    void OnJoined(const Value& reply, bool isRequest);
    void OnChecked(const Value& reply);
    void OnConfirmed(const Value& reply);
    void OnDonation(const Value& reply);
    void OnUpdated(const Value& reply);
    void OnMessages(const Value& reply);
    void OnPurchase(const Value& reply);
    template<class E> void TellGone(const Value& reply, const char* who);

    void RoomChanged(const std::vector<std::string>& variables) override;
    void UserChanged(const wire::User& user, const std::vector<std::string>& variables) override;
    void UserCame(const wire::User& user) override;
    void UserWent(const wire::User& user) override;
    bool IsNews(std::string_view cmd) const override;
    const char* GuestNumber() const override { return "user_id"; }

    std::int64_t m_GetMembersClubID = 0; // the club whose members were requested
    Table m_UpdateClubInfo;              // the settings that were sent last
};
