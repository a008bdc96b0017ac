#pragma once
#include "practice/Crowd.h"
#include "practice/clubs/Clubs.h"

namespace practice {

// The members of a club that the server plays. While a player is in the room they come and go, chat, donate, play, and ask to join.
class ClubLife : public SharedRoom {
public:
    static constexpr const char* Zone = "VipClub";
    std::int64_t Id() const { return m_Id; }

protected:
    static constexpr const char* EmotionMark = "[@#Emotion]";
    ClubLife(const RoomHouse& house, const Club& club);

    Club* Get() const { return m_World.clubs.Find(m_Id); } // null once the club is gone
    static std::vector<wire::Variable> Figures(const ClubMember& member, double nextDay);
    static std::string EmotionText(int id);
    void Keep(const ClubMember& member, std::string line); // so that members who come later can read it

    ClubMember* Anybody(bool online);                 // played by the server
    wire::User* Here(const ClubMember& member) const; // null if he isn't in the room, or is a player
    void Visit(const ClubMember& member, bool comes);
    bool Leaves(const std::string& user); // false if he wasn't in the room
    void SometimesAnswer();               // somebody answers a player, or nobody
    void Ask();                           // somebody wants to join

    RoomHouse m_House;
    const std::int64_t m_Id;
    std::map<std::string, ClubMember, std::less<>> m_Strangers; // those who have asked

private:
    void Live();
    void Remark(const ClubMember& member, std::string_view occasion);
    void Emote(const ClubMember& member);

    Crowd m_Voices;                                         // an empty crowd, used for its remarks
    std::map<std::string, wire::User*, std::less<>> m_Here; // those who are in the room
    Random m_Random;
};

}
