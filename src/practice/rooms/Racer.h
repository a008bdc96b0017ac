#pragma once
#include "practice/SharedRoom.h"
#include "practice/rooms/BlackoutRules.h"

namespace practice {

// Somebody in a race of Blackout, with his card, balls, clock and power-ups.
struct Racer {
    struct Effect {
        std::string id, type;
        double left = 0;          // seconds
        std::vector<int> numbers; // to choose from
    };

    std::string name;                          // on the game servers
    std::shared_ptr<Account> player;           // null: somebody of the house
    std::optional<BlackoutRules::Skill> skill; // of those that the server plays
    int user = 0;                              // his number in the zone, while seats fill
    SharedRoom::Guest* guest = nullptr;        // null while he isn't in the room
    double factor = 1, price = 0;              // his highest bet; the price of his place
    bool hasPaid = false, isOver = false;
    rooms::RaceCard card;
    std::vector<int> drum;         // the balls to come
    double left = 0, nextBall = 0; // seconds until his time is up, and until his next ball
    double scored = 0;             // when he won his last points
    double energy = 0;
    int earned = 0;                                            // how many power-ups he has had
    std::vector<std::pair<std::string, std::string>> powerUps; // unused: id and type
    std::vector<Effect> effects;                               // at work

    void Pass(double seconds);             // an effect may stop his clock and balls
    Effect* Active(std::string_view type); // null if no such effect is at work
};

}
