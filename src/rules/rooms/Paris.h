#pragma once
#include "rules/rooms/Cards.h"
#include <map>

namespace rooms {

// What can be bought in Paris while a round runs. Macarons are mint, lemon and vanilla; Lafayette sends balls.
enum class ParisPowerupType { mint, lemon, vanilla, lafayette, wine, cheese, perfume, croissant, sandwich, baguette, painting, None };

constexpr int SandwichPays = 3; // the bingo of a card with a sandwich pays this many times as much
constexpr bool NeedsCard(ParisPowerupType type)
{
    return type == ParisPowerupType::wine || type == ParisPowerupType::sandwich || type == ParisPowerupType::baguette;
}

// What can't be bought together in one round.
struct ParisExclusions {
    std::vector<ParisPowerupType> alone, oneOf; // each of these excludes all others; only one of these can be bought
    bool Allow(ParisPowerupType type, const std::vector<ParisPowerupType>& bought) const;
};

// The cells around a crossing of the lines between the cells. Crossings are counted row by row from the upper left corner of the card.
constexpr int CardSide = 5, Crossings = (CardSide + 1) * (CardSide + 1);
Mask AroundCrossing(int crossing);

// Things that lie on the cells of one card until these are marked. Macarons pay, cheese marks all cells that it touches, and perfume
// marks the cells with a drop of it.
class Treats {
public:
    void Lay(ParisPowerupType type, const Value& told, std::string_view uuid);      // told: the reply to its purchase
    void TakeBack(ParisPowerupType type, const Value& told, std::string_view uuid); // removes what was taken before the player came back
    std::vector<ParisPowerupType> On(int cell) const;                               // what a mark in this cell takes
    bool Take(ParisPowerupType type, int cell);                                     // false: it doesn't lie there any more
    Mask Lying(ParisPowerupType type) const { return Find(type).triggers; }
    Mask Marks(ParisPowerupType type) const { return Find(type).marks; } // the marks that it makes
    Mask Lying() const;                                                  // cells with anything on them

private:
    struct Laid {
        Mask triggers = 0, marks = 0;
    };
    Laid Find(ParisPowerupType type) const;
    std::map<ParisPowerupType, Laid> m_Laid;
};

// Moves the numbers of a card to other cells. Marks move with their numbers.
void Redeal(CardVO& card, std::vector<int> numbers);

}
