#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/PerBet.h"

namespace practice {

// Flamingo Revue: bought balls bring the letters of a word, the whole word rounds at fifty times the prizes. Now and then a round
// earns a factor for one card of the next one.
class FlamingoRevueTable final : public BingoTable {
public:
    static constexpr int Letters = 5, GoldRounds = 5, GoldFactor = 50;
    FlamingoRevueTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);

    // The letters of the coming extra balls, from 1, and the factor that the coming round earns: {"letters": [1, 0, 2], "lucky": 10}
    void Script(const Value& next) override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnLogin(Table& reply) override;
    void OnBegin(Round& round) override;
    void OnExtraBall(Round& round, Table& reply) override;
    Gain GainByGames(const Round& round) const override; // the letter that ends the word
    void OnRoundOver(Round& round, Table& reply) override;
    void Keep();

    PerBet<std::vector<int>> m_Letters; // from 0
    PerBet<int> m_Gold, m_Lucky;        // rounds that are left; the factor that waits
    int m_Card = 0;                     // that the player has chosen, from 1
    bool m_Shines = false;              // this round is one of the gold ones
    std::vector<int> m_NextLetters;
    std::optional<int> m_NextLucky;
};

}
