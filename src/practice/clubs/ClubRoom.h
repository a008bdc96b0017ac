#pragma once
#include "practice/Crowd.h"
#include "practice/clubs/Clubs.h"

namespace practice {

// The room in which a club's members meet. While a player is there, members played by the server come and go, chat, donate and play.
class ClubRoom final : public SharedRoom {
public:
    static constexpr const char* Zone = "VipClub";
    ClubRoom(const RoomHouse& house, const Club& club);

    std::optional<std::string> WhyClosed(const Account& player) const override;
    // docs/practice.md lists what a script can ask for here.
    void Script(const Value& told) override;

    // Tells everybody in the room.
    void Say(std::string_view command, const Value& keys) { Tell(command, keys); }
    void Show(const Club& club);
    void Show(const ClubMember& member);
    void Show(const Club& club, const ClubMessage& message);
    void SendAway(const std::string& user); // he isn't a member any more
    std::int64_t Id() const { return m_Id; }

protected:
    void Joined(Guest& guest) override;
    Messages Answer(Guest& guest, const std::string& command, const Value& keys) override;
    bool Says(Guest& guest, std::string& text) override;

private:
    Club* Get() const { return m_World.clubs.Find(m_Id); }
    void Live();
    void Visit(const ClubMember& member, bool comes);
    void Remark(const ClubMember& member, std::string_view occasion);
    void Emote(const ClubMember& member);
    void Keep(const ClubMember& member, std::string line);
    ClubMember* Anybody(bool online); // played by the server
    void Ask();
    Messages Decide(Club& club, const Value& keys);

    RoomHouse m_House;
    const std::int64_t m_Id;
    Crowd m_Voices;                                             // an empty crowd, used for its remarks
    std::map<std::string, wire::User*, std::less<>> m_Here;     // the members played by the server who are online
    std::map<std::string, ClubMember, std::less<>> m_Strangers; // played by the server, who have asked to join
    Random m_Random;
};

}
