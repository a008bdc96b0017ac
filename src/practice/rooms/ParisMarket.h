#pragma once
#include "practice/rooms/ParisRules.h"
#include <set>

namespace practice {

// A room with a market. While a round runs players can buy things that mark numbers, pay coins, or bring balls or other cards.
class ParisMarket : public CalledRoom {
public:
    void Script(const Value& told) override; // also {"shoppers": 0}: players of the house buy nothing

protected:
    ParisMarket(const RoomHouse& house, const ParisRules& rules) : CalledRoom(house, rules), m_Paris(rules) {}
    virtual bool Sells() const = 0; // the market is open

    void Open(); // a round begins
    void Close() { m_Bags.clear(); }
    bool HasSandwich(const Hand& hand, const rooms::CardVO& card) { return m_Bags[hand.name].sandwich == card.uuid; }
    bool IsOut(const Hand& hand, int number) { return Drawn(number) || std::ranges::count(m_Bags[hand.name].balls, number) > 0; }
    Table Bought(const Hand& hand); // tells a player who comes back what he has bought in this round
    void Give(Hand& hand, double coins);

    void LookForWins(Hand& hand, const rooms::CardVO& card) override;
    void Marked(Hand& hand, rooms::CardVO& card, int cell) override;
    void TellRoom(Table& reply, const Hand& hand) const override;
    Messages AnswerMore(Hand& hand, const std::string& command, const Value& keys) override;

    const ParisRules m_Paris;
    double m_Purse = 0; // what was paid and not yet won back, in prices of a card

private:
    using Type = rooms::ParisPowerupType;
    struct Bag { // what a player has bought in this round
        std::vector<Type> bought;
        std::map<Type, Table> told;                                 // the replies to his purchases. He gets them again when he comes back
        std::map<std::string, rooms::Treats> treats;                // by card
        std::map<Type, std::map<std::string, std::set<int>>> taken; // cells, by card
        std::string sandwich;                                       // the card with the sandwich
        bool croissant = false;                                     // he has yet to choose a number for it
        std::vector<int> balls;                                     // balls that only he has got
    };

    Table Buy(Hand& hand, const Value& keys);
    // What was bought takes effect. These tell what the game has to show.
    Table Use(Hand& hand, const ParisRules::Feature& feature, const std::string& uuid);
    Table Lay(Hand& hand, const ParisRules::Feature& feature);     // on cells of each card, until these are marked
    Table Paint(Hand& hand, const ParisRules::Feature& feature);   // marks cells of each card
    Table DrawFor(Hand& hand, const ParisRules::Feature& feature); // draws balls for this player alone
    Table Trigger(Hand& hand, const Value& keys);
    rooms::Mask Taken(const Hand& hand, const rooms::CardVO& card);                    // cells that are marked, or on which something lies
    std::vector<int> OpenCells(const Hand& hand, const rooms::CardVO& card, int most); // the others, in a random order
    // The crossing around which most cells are open, but no more than `mostCells`; -1: there is none.
    int OpenCrossing(const Hand& hand, const rooms::CardVO& card, int mostCells);
    void Mark(Hand& hand, rooms::CardVO& card, int cell); // without a ball of the draw
    void Replace(Hand& hand, rooms::CardVO& card);
    void Shuffle(Hand& hand, rooms::CardVO& card);
    double BasePrice(const Hand& hand, const ParisRules::Feature& feature) const;
    rooms::Mask Missing(const rooms::CardVO& card) const; // the cells that are missing for the nearest bingo
    void Spend(double price);                             // in prices of a card

    std::map<std::string, Bag> m_Bags; // by the name of the hand
    double m_Shoppers = m_Paris.shoppers;
};

}
