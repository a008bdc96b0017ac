#pragma once
#include "practice/rooms/ParisMarket.h"

namespace practice {

// Paris Live: the first bingos count several times. When all are gone, cards that had one hunt for a treasure; everybody else guesses
// which of three numbers comes first.
class ParisRoom final : public ParisMarket {
public:
    explicit ParisRoom(const RoomHouse& house) : ParisRoom(house, ReadRoom<ParisRules>(house.world, "paris")) {}
    void Script(const Value& told) override; // and {"hunt": "heart", "lucky": [7, 23, 41]}: in his next round

private:
    enum class Phase { Bingos, Fog, Hunt, Found };
    struct Guess {                // of somebody who can't join the hunt
        std::vector<int> numbers; // to choose from
        int number = 0;
        bool isPaid = false; // it was right
    };

    ParisRoom(const RoomHouse& house, const ParisRules& rules);
    void Prepare() override;
    void Begin() override;
    void CardsCounted() override;
    bool Sells() const override { return m_Phase == Phase::Bingos; }
    bool Over() const override { return m_Phase == Phase::Found; }
    std::string Won(const rooms::CardVO& card, rooms::Mask marks) const override;
    void Win(Hand& hand, rooms::CardVO& card, const std::string& pattern) override;
    std::string PowerUpFor(const Hand&) override { return {}; }
    void Returned(Hand& hand) override;
    Messages AnswerMore(Hand& hand, const std::string& command, const Value& keys) override;

    void StartHunt();
    void Hunting();
    void SetTreasure(double value);
    void OfferLuckyNumbers(Hand& hand);
    bool Take(Guess& guess, int number); // false: it's too late, or he has taken another one
    double PayGuess(Hand& hand);

    Phase m_Phase = Phase::Bingos;
    int m_Rank = 0;
    const ParisRules::Hunt* m_Hunt = nullptr;
    double m_Treasure = 0;                    // in prices of a card
    std::map<std::string, Guess> m_Guesses;   // by the name of the hand
    Value m_Next = Table(), m_Told = Table(); // what a script wants, and has wanted for this round
};

}
