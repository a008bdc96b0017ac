#pragma once
#include "practice/rooms/BlackoutRace.h"

namespace practice {

// The first stop of all racers. It tells prices and the last rounds of the player, leads him back into a running race, and opens as many
// races as are needed.
class BlackoutHall final : public SharedRoom {
public:
    explicit BlackoutHall(const RoomHouse& house);

    Messages Greet(Account& player) override;
    Messages AnswerZone(Account& player, const std::string& command, const Value& keys) override;
    std::optional<std::string> WhyClosed(const Account&) const override { return "choose_first"; }
    void Script(const Value& told) override; // for the race whose seats are filling, or for the next one

private:
    Messages Answer(Guest&, const std::string&, const Value&) override { return {}; }
    Messages Reserve(Account& player, int level);
    BlackoutRace& RaceFor(int level);
    wire::User* UserOf(const Account& player) const;
    void TellCoins(const Account& player); // the player is in no room that would tell him

    RoomHouse m_House;
    const BlackoutRules m_Rules;
    std::vector<BlackoutRace*> m_Races;       // they stay and are used again
    std::map<std::int64_t, double> m_Factors; // of all prices, as each player was told when he came in
    Value m_Script{Table()};
    double m_Speed = 1;
};

}
