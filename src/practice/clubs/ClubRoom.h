#pragma once
#include "practice/Crowd.h"
#include "practice/clubs/Clubs.h"

namespace practice {

// Where the members of a club meet. Its people of the house come and go, talk, donate and play while a player is there.
class ClubRoom final : public SharedRoom {
public:
    static constexpr const char* Zone = "VipClub";
    ClubRoom(const RoomHouse& house, const Club& club);

    std::optional<std::string> WhyClosed(const Account& player) const override;
    // {"post": 3} a message of this kind; {"end": "event"}, "day" or "season"; {"ask": true} somebody of the house wants to join;
    // {"remove": ID}; {"join": true}, {"donate": 5}, {"play": 300}: somebody of the house does it;
    // {"speed": 30}: its people live so quickly
    void Script(const Value& told) override;

    // News of the club, for all who are there.
    void Say(std::string_view command, const Value& keys) { Tell(command, keys); }
    void Show(const Club& club);
    void Show(const ClubMember& member);
    void Show(const Club& club, const ClubMessage& message);
    void SendAway(const std::string& user); // he is no member any more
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
    ClubMember* Anybody(bool online); // of the house
    void Ask();
    Messages Decide(Club& club, const Value& keys);

    RoomHouse m_House;
    const std::int64_t m_Id;
    Crowd m_Voices;                                             // nobody of its own: it knows what people say
    std::map<std::string, wire::User*, std::less<>> m_Here;     // members of the house
    std::map<std::string, ClubMember, std::less<>> m_Strangers; // of the house, who have asked
    Random m_Random;
};

}
