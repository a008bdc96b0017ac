#pragma once
#include "practice/clubs/ClubRoom.h"

namespace practice {

// The entrance to the clubs. Players look for a club, found one, or are led into the room of their own. The hall has opened the rooms
// of all clubs, and opens one for each new club.
class ClubHall final : public SharedRoom {
public:
    explicit ClubHall(const RoomHouse& house);

    Messages Greet(Account& player) override;
    Messages AnswerZone(Account& player, const std::string& command, const Value& keys) override;
    std::optional<std::string> WhyClosed(const Account&) const override { return "clubNotExist"; }

protected:
    Messages Answer(Guest&, const std::string&, const Value&) override { return {}; }

private:
    void Open(const Club& club);
    ClubRoom* RoomOf(const Club& club);
    List Told(const std::vector<Club*>& clubs) const;
    Messages Join(Account& player, Club* club, const Value& id);
    Messages Ask(Account& player, Club* club, const Value& id);
    void AnswerAsked(); // of clubs whose owner is played by the server, after a while
    void Decide(std::int64_t club, std::int64_t player);

    struct Asked {
        std::int64_t club, player;
        double decided; // when the owner will have decided
    };
    RoomHouse m_House;
    std::vector<Asked> m_Asked;
    std::map<std::int64_t, ClubRoom*> m_Rooms; // a room stays when its club is gone, but is closed
};

}
