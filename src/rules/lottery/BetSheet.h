#pragma once
#include "engine/Random.h"
#include <string>
#include <string_view>
#include <vector>

// The animal lottery's bets: bars of animals or of digits, filled card by card, and what they win.
namespace lottery {

enum class BetWay { Empty, Animal, Number }; // as the server counts them

constexpr int Animals = 25, Digits = 10, Levels = 3, MostTickets = 3;
constexpr int DrawnNumbers = 5; // of four digits each

constexpr int BarsOf(int tickets) { return tickets < 1 || tickets > MostTickets ? 0 : tickets == MostTickets ? 4 : tickets; }
constexpr int CardsOf(BetWay way, int level) { return way == BetWay::Number ? level + 1 : level; } // in each bar
double MultiplierOf(BetWay way, int level);                                      // of the prize's base; all levels are worth about the same
constexpr double ArcOf(int tickets) { return tickets < 1 ? 0 : 60.0 * tickets; } // degrees of the wheel that win
std::string NumbersOf(int animal);                                               // "01 02 03 04": each animal has four

using Bar = std::vector<int>;           // ids of animals, from 1, or digits
std::string Written(const Bar& digits); // "007"
Bar ReadDigits(std::string_view written);

int AnimalOf(const std::string& drawn); // whose number it ends in

// A bar of digits wins when a drawn number ends in it. In a bar of animals each needs a number of its own whose end is one of the
// animal's four.
std::vector<bool> Hits(BetWay way, const Bar& bar, const std::vector<std::string>& drawn); // which of its cards have come
bool Wins(BetWay way, const Bar& bar, const std::vector<std::string>& drawn);

// The bars that the player fills. A full one passes its turn to the next with room.
class BetSheet {
public:
    BetSheet() = default;
    BetSheet(BetWay way, int level, int tickets);

    bool Add(int card); // into the chosen bar; false: all are full
    void Select(int bar);
    void Clear(int bar); // and chooses it
    void DeleteLast();
    void Fill(Random& random); // the rest by chance; everything, when nothing is missing

    BetWay Way() const { return m_Way; }
    int Cards() const { return m_Cards; }
    int Selected() const { return m_Selected; }
    const std::vector<Bar>& Bars() const { return m_Bars; }
    bool Full() const;

private:
    bool FindRoom();
    BetWay m_Way = BetWay::Empty;
    int m_Cards = 0, m_Selected = 0;
    std::vector<Bar> m_Bars;
};

}
