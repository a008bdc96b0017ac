#pragma once
#include "practice/rooms/CalledRoom.h"

namespace practice {

// Bingo Hall as data/rooms/classic.json has it.
struct ClassicRules : CalledRules {
    struct PowerUp { // one that neither marks nor pays lets the house mark for the player until the round is over
        std::string name;
        int cells = 0;             // on how many cells it lays coins
        int coins = 0;             // what each of these cells pays, or its ball, in the units of cardPrice
        bool marks = false;        // a number of each card
        bool ball = false;         // it waits until one of the player's numbers is drawn
        bool withAllCards = false; // comes with as many cards as one can have, not by energy
    };
    std::vector<PowerUp> powerUps;
};
const Fields<ClassicRules::PowerUp>& FieldsOf(ClassicRules::PowerUp*);
const Fields<ClassicRules>& FieldsOf(ClassicRules*);

// Bingo Hall: cards of five by five with one bingo each. A round has as many bingos as the sold cards can pay for, and players must claim
// theirs before all are gone.
class ClassicRoom final : public CalledRoom {
public:
    explicit ClassicRoom(const RoomHouse& house) : ClassicRoom(house, ReadRoom<ClassicRules>(house.world, "classic")) {}
    ClassicRoom(const RoomHouse& house, const ClassicRules& rules);

    void Script(const Value& told) override; // also {"power-up": "coinsBall"}: what energy brings next

private:
    void Begin() override;
    void Win(Hand& hand, rooms::CardVO& card, const std::string& pattern) override;
    void Marked(Hand& hand, rooms::CardVO& card, int cell) override;
    std::string PowerUpFor(const Hand& hand) override;
    void Returned(Hand& hand) override;
    int LevelOf(int multiple) const override; // the game tells by what the level multiplies
    Messages AnswerMore(Hand& hand, const std::string& command, const Value& keys) override;

    using PowerUp = ClassicRules::PowerUp;
    struct Coins {
        std::string type, uuid;
        int cell = 0, coins = 0;
    };
    struct Boost {                        // the power-ups of one player in this round
        std::string next;                 // what his energy brings next
        std::vector<Coins> cells;         // cells that pay coins when they are marked
        std::map<std::string, int> balls; // balls that bring something when they are drawn, by power-up
    };
    const PowerUp* Find(std::string_view name) const;                        // null: there is none of this name
    Table Use(Hand& hand, const std::string& type);                          // tells what the game has to show
    std::vector<int> OpenCells(const Hand& hand, const rooms::CardVO& card); // neither marked nor with coins
    Value Give(Hand& hand);                                                  // marks a cell of each card without its ball
    int Collect(Hand& hand, const std::string& uuid, int cell);              // tells the coins
    int PayCoins(Hand& hand, int coins);
    Table Trigger(Hand& hand, const Value& keys);
    static Value Cells(const std::vector<Coins>& cells, const std::string& type);

    const std::vector<PowerUp> m_PowerUps;
    std::map<std::string, Boost> m_Boosts; // by the name of the hand
    // By power-ups, in the units of cardPrice. The next round of the same kind has fewer bingos for it: long rounds give most, and players see
    // which kind comes.
    std::map<const CalledRules::Round*, double> m_CoinsGiven;
};

}
