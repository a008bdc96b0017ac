#pragma once
#include "practice/rooms/ParisMarket.h"

namespace practice {

// Paris Live. The first bingos of a round are multiplied. When all bingos are gone, cards with a bingo hunt for a treasure, and players
// without one guess which of three numbers is drawn first.
class ParisRoom final : public ParisMarket {
public:
    explicit ParisRoom(const RoomHouse& house) : ParisRoom(house, ReadRoom<ParisRules>(house.world, "paris")) {}
    void Script(const Value& told) override; // also {"hunt": "heart", "lucky": [7, 23, 41]} for the next round

private:
    enum class Phase { Bingos, Fog, Hunt, Found };
    struct Guess {                // of a player without a bingo
        std::vector<int> numbers; // the choices
        int number = 0;           // the one that he has chosen; 0: none yet
        bool isPaid = false;      // it was right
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
    bool Take(Guess& guess, int number); // false: it is too late, or he has chosen before
    double PayGuess(Hand& hand);

    Phase m_Phase = Phase::Bingos;
    std::vector<std::string> m_Winners; // of each bingo, by the names of their hands
    const ParisRules::Hunt* m_Hunt = nullptr;
    double m_Treasure = 0;                    // in prices of a card
    std::map<std::string, Guess> m_Guesses;   // by the name of the hand
    Value m_Next = Table(), m_Told = Table(); // scripts for the next round and for this one
};

}
