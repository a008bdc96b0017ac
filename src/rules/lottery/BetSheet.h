#pragma once
#include "engine/Random.h"
#include <string>
#include <string_view>
#include <vector>

// The bets of the animal lottery: bars of animals or digits, and when they win.
namespace lottery {

enum class BetWay { Empty, Animal, Number }; // with the numbers of the server

constexpr int Animals = 25, Digits = 10, Levels = 3, MostTickets = 3;
constexpr int DrawnNumbers = 5; // in each draw, with four digits each

// Each ticket brings a bar, and the last one two.
constexpr int BarsOf(int tickets) { return tickets < 1 || tickets > MostTickets ? 0 : tickets == MostTickets ? 4 : tickets; }
constexpr int CardsOf(BetWay way, int level) { return way == BetWay::Number ? level + 1 : level; } // how many cards a bar has
double MultiplierOf(BetWay way, int level); // prizes are multiples of a base; on average all levels pay about the same
constexpr double ArcOf(int tickets) { return tickets < 1 ? 0 : 60.0 * tickets; } // how many degrees of the wheel win
std::string NumbersOf(int animal);                                               // the four numbers of an animal: "01 02 03 04"

using Bar = std::vector<int>;           // ids of animals, from 1, or digits
std::string Written(const Bar& digits); // "007"
Bar ReadDigits(std::string_view written);

int AnimalOf(const std::string& drawn); // the animal whose number is at the end of the drawn one

// A bar of digits wins when a drawn number ends with them. A bar of animals wins when for each of them a drawn number ends with one of
// its four numbers; no number counts for two animals.
std::vector<bool> Hits(BetWay way, const Bar& bar, const std::vector<std::string>& drawn); // for each card of the bar whether it is hit
bool Wins(BetWay way, const Bar& bar, const std::vector<std::string>& drawn);

// The bars while the player fills them. When one is full, the next one with a free place is chosen.
class BetSheet {
public:
    BetSheet() = default;
    BetSheet(BetWay way, int level, int tickets);

    bool Add(int card); // into the chosen bar; false: all are full
    void Select(int bar);
    void Clear(int bar); // empties and chooses this bar
    void DeleteLast();
    void Fill(Random& random); // fills the free places at random; if there are none, it fills all bars anew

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
