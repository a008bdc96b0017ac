#pragma once
#include "clubs/ClubEvents.h"
#include "core/events/Server.h"
#include "gameserver/RoomEvents.h"

class ClubSystem;

// What members do in their club, and what the server says of it. News may be about anybody: if it's the player, he changes places, else
// the list of members changes.
class ClubActions final : public Component {
public:
    void KickMember(const std::string& userID);
    void ChangeMind(const std::string& mind); // the player's own comment
    bool Donate(int times);                   // false: he hasn't the coins, and is shown how to get some
    void UpdateClub(Table form);

    void Awake() override;

private:
    void OnJoinClub(const events::ServerJoinClubEvent& event);
    void OnServerCheckRequest(const events::ServerCheckRequestEvent& event);
    template<class E> void OnGone(const E& event);
    void OnChangeMind(const events::ServerChangeMindEvent& event);
    void OnServerDonation(const events::ServerDonationEvent& event);
    void OnServerUserUpdate(const events::ServerUserUpdateEvent& event);
    void OnSendChatMessage(const events::SendChatMessage& event);
    void OnReceiveTimelyChatMessage(const events::ServerClubTimelyChatMessage& event);
    void OnUpdateClubEvent(const events::ServerUpdateClubEvent& event);
    void Welcome(const std::shared_ptr<ClubMemberVO>& member);
    ClubSystem& View() const;
};
