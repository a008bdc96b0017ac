#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/PerBet.h"

namespace practice {

// Flamingo Revue: extra balls bring letters, and the complete word brings rounds with fifty times the prizes. Some rounds win a factor
// for one card of the next round.
class FlamingoRevueTable final : public BingoTable {
public:
    static constexpr int Letters = 5, GoldRounds = 5, GoldFactor = 50;
    FlamingoRevueTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);

    // {"letters": [1, 0, 2], "lucky": 10, "encore": true}: the letters of the next extra balls, from 1; the factor that the next round
    // wins; and gold rounds after it
    void Script(const Value& next) override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void OnLogin(Table& reply) override;
    void OnBegin(Round& round) override;
    void OnExtraBall(Round& round, Table& reply) override;
    Gain GainByGames(const Round& round) const override; // by the letter that completes the word
    void OnRoundOver(Round& round, Table& reply) override;
    void Keep();

    PerBet<std::vector<int>> m_Letters; // from 0
    PerBet<int> m_Gold, m_Lucky;        // gold rounds that are left; the factor for the next round
    int m_Card = 0;                     // the card that gets the factor, from 1
    bool m_Shines = false;              // this is a gold round
    std::vector<int> m_NextLetters;
    std::optional<int> m_NextLucky;
    bool m_Encore = false;
};

}
