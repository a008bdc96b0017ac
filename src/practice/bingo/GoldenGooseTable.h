#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/PerBet.h"

namespace practice {

// Golden Goose: each clutch of eggs that the cards have brings free spins at the bet that won them. They count twice, and what is
// left of them waits for the player.
class GoldenGooseTable final : public BingoTable {
public:
    static constexpr int SpinsForAClutch = 5, Factor = 2;
    GoldenGooseTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
        : BingoTable(machine, player, seed), m_Left(player.Kept()["free spins"].Text())
    {}

    void Script(const Value& next) override; // the coming round wins so many: {"free spins": 3}
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;

private:
    void OnLogin(Table& keys) override { keys.Set("bonusRounds", m_Left.Written()); }
    void OnBegin(Round& round) override;
    void Mark(Round& round, int ball) override;
    Gain GainByGames(const Round& round) const override;
    void OnRoundOver(Round& round, Table& reply) override;
    void Keep(int bet);
    void Win(int bet);

    PerBet<int> m_Left;
    int m_Clutches = 0;        // that the cards of this round have
    std::optional<int> m_Next; // as the script says
};

}
