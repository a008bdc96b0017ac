#pragma once
#include "rules/rooms/Cards.h"
#include <map>

namespace rooms {

// What can be bought in Paris while a round runs. Macarons are mint, lemon and vanilla; Lafayette sends balls.
enum class ParisPowerupType { mint, lemon, vanilla, lafayette, wine, cheese, perfume, croissant, sandwich, baguette, painting, None };

constexpr int SandwichPays = 3; // times as much, on the card that has it
constexpr bool NeedsCard(ParisPowerupType type)
{
    return type == ParisPowerupType::wine || type == ParisPowerupType::sandwich || type == ParisPowerupType::baguette;
}

// What can't be bought together in a round.
struct ParisExclusions {
    std::vector<ParisPowerupType> alone, oneOf; // only without any other; only one of these
    bool Allow(ParisPowerupType type, const std::vector<ParisPowerupType>& bought) const;
};

// Cells that touch one of the 36 crossings of a card's lines, which count row by row from its upper left corner.
Mask AroundCrossing(int crossing);

// What lies on the cells of one card until they are marked. Macarons pay; cheese marks all cells that it touches, perfume those with
// a drop of it.
class Treats {
public:
    void Lay(ParisPowerupType type, const Value& told, std::string_view uuid);    // told: the answer to its purchase
    void Resume(ParisPowerupType type, const Value& told, std::string_view uuid); // what was taken before he came back
    std::vector<ParisPowerupType> On(int cell) const;                             // that a mark there triggers, in their order
    bool Take(ParisPowerupType type, int cell);                                   // false: it doesn't lie there any more
    Mask Lying(ParisPowerupType type) const { return Find(type).triggers; }
    Mask Marks(ParisPowerupType type) const { return Find(type).marks; } // that it makes, or has made
    Mask Lying() const;                                                  // whatever it is

private:
    struct Laid {
        Mask triggers = 0, marks = 0;
    };
    Laid Find(ParisPowerupType type) const;
    std::map<ParisPowerupType, Laid> m_Laid;
};

// The same card with its numbers in other places: each takes its mark along.
void Redeal(CardVO& card, std::vector<int> numbers);

// A pattern as digits, one for each cell: 1 belongs to it.
Mask PatternOf(std::string_view digits);

}
