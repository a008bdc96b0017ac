#pragma once
#include "clubs/ClubEvents.h"
#include "core/events/Balances.h"
#include "gameserver/RoomEvents.h"

class ClubSystem;

// Sends what a member does in his club, and handles the server's answers and news. News about the player himself may lead him into a club
// or out of it; news about others change the list of members.
class ClubActions final : public Component {
public:
    void KickMember(const std::string& userID);
    void ChangeMind(const std::string& mind); // his own comment in his profile
    bool Donate(int times);                   // false if he lacks the coins; then he is shown how to get some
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
