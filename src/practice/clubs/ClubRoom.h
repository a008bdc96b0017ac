#pragma once
#include "practice/clubs/ClubLife.h"

namespace practice {

// The room in which a club's members meet.
class ClubRoom final : public ClubLife {
public:
    ClubRoom(const RoomHouse& house, const Club& club) : ClubLife(house, club) {}

    std::optional<std::string> WhyClosed(const Account& player) const override;
    void Script(const Value& told) override; // docs/practice.md lists what a script can ask for here

    // Tells everybody in the room.
    void Say(std::string_view command, const Value& keys) { Tell(command, keys); }
    void Show(const Club& club);
    void Show(const ClubMember& member);
    void Show(const Club& club, const ClubMessage& message);
    void SendAway(const std::string& user);                     // he isn't a member any more
    void Inform(const std::string& user, std::string_view why); // answers his request to join; `why` not, empty if he may

protected:
    void Joined(Guest& guest) override;
    Messages Answer(Guest& guest, const std::string& command, const Value& keys) override;
    bool Says(Guest& guest, std::string& text) override;

private:
    Messages Decide(Club& club, const Value& keys);
};

}
