#pragma once
#include "practice/rooms/CalledRoom.h"
#include "rules/rooms/Paris.h"
#include <set>

namespace practice {

struct ParisRules : CalledRules, rooms::ParisExclusions {
    struct Feature {                                               // sold in mid-round, once to each
        rooms::ParisPowerupType name = rooms::ParisPowerupType::None;
        double price = 0;                                          // in prices of a card
        int chips = 0;                                             // instead of coins, at the lowest level
        int cells = 1;                                             // of each card, on which it lies; balls of Lafayette
        double pays = 0;                                           // for all cards together, in prices of a card, or experience
    };
    struct Hunt { std::string name, cells; };                      // cells: 25 digits, 1 for those of the pattern
    std::vector<int> factors;                                      // that the first bingos count
    std::vector<Feature> features;
    std::vector<Hunt> hunts;
    double huntShare = 0.2, huntGrows = 0;                         // the treasure, of what all cards cost; with each second of the hunt
    double luckyNumber = 1;                                        // in prices of a card
    double shoppers = 0.5;                                         // of the house's people who miss one mark, so many buy it
};
const Fields<ParisRules::Feature>& FieldsOf(ParisRules::Feature*);
const Fields<ParisRules::Hunt>& FieldsOf(ParisRules::Hunt*);
const Fields<ParisRules>& FieldsOf(ParisRules*);

// Paris Live: while the balls come, players buy what helps their cards. The first bingos count several times. When all are gone, cards
// that had one hunt for a treasure; everybody else guesses which of three numbers comes first.
class ParisRoom final : public CalledRoom {
public:
    explicit ParisRoom(const RoomHouse& house) : ParisRoom(house, ReadRoom<ParisRules>(house.world, "paris")) {}
    void Script(const Value& told) override;                       // and {"hunt": "heart", "lucky": [7, 23, 41]}: in his next round; {"shoppers": 0}: only he buys

private:
    using Type = rooms::ParisPowerupType;
    enum class Phase { Bingos, Fog, Hunt, Found };
    struct Bag {                                                   // what somebody has bought in this round
        std::vector<Type> bought;
        std::map<Type, Table> told;                                // the answers: he hears them again when he comes back
        std::map<std::string, rooms::Treats> treats;               // by card
        std::map<Type, std::map<std::string, std::set<int>>> taken;            // cells, by card
        std::string sandwich;                                      // the card with it
        bool croissant = false;                                    // it has yet to be placed
        std::vector<int> balls;                                    // of his own
        std::vector<int> lucky;
        int guess = 0;
        bool guessed = false;                                      // it was right, and is paid
    };

    ParisRoom(const RoomHouse& house, const ParisRules& rules);
    void Prepare() override;
    void Begin() override;
    void CardsCounted() override;
    bool Over() const override { return m_Phase == Phase::Found; }
    void LookForWins(Hand& hand, const rooms::CardVO& card) override;
    std::string Won(const rooms::CardVO& card, rooms::Mask marks) const override;
    void Win(Hand& hand, rooms::CardVO& card, const std::string& pattern) override;
    void Marked(Hand& hand, rooms::CardVO& card, int cell) override;
    std::string PowerUpFor(const Hand&) override { return {}; }
    void Returned(Hand& hand) override;
    void TellRoom(Table& reply, const Hand& hand) const override;
    Messages AnswerMore(Hand& hand, const std::string& command, const Value& keys) override;

    void Give(Hand& hand, double coins);
    Table Buy(Hand& hand, const Value& keys);
    Table Use(Hand& hand, const ParisRules::Feature& feature, const std::string& uuid);    // what his screen must know
    Table Trigger(Hand& hand, const Value& keys);
    void Mark(Hand& hand, rooms::CardVO& card, int cell);          // without a ball that all have seen
    void Replace(Hand& hand, rooms::CardVO& card);
    void Shuffle(Hand& hand, rooms::CardVO& card);
    double BasePrice(const Hand& hand, const ParisRules::Feature& feature) const;
    rooms::Mask Missing(const rooms::CardVO& card) const;          // cells to the nearest bingo
    void Spend(double price);                                       // in prices of a card
    bool IsOut(const Bag& bag, int number) const { return Drawn(number) || std::ranges::count(bag.balls, number) > 0; }

    void StartHunt();
    void Hunting();
    void SetTreasure(double value);
    void OfferLuckyNumbers(Hand& hand);
    double PayGuess(Hand& hand);

    const ParisRules m_Paris;
    std::map<std::string, Bag> m_Bags;                             // by the name of the hand
    Phase m_Phase = Phase::Bingos;
    int m_Rank = 0;
    const ParisRules::Hunt* m_Hunt = nullptr;
    double m_Treasure = 0;                                         // in prices of a card
    double m_Purse = 0;                                            // what players and people have paid and not yet won back, in prices of a card
    double m_Shoppers = m_Paris.shoppers;
    Value m_Next = Table(), m_Told = Table();                      // what a script wants, and has wanted for this round
};

}
