#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/PerBet.h"

namespace practice {

// Golden Goose: each complete clutch of eggs wins free spins at the present bet. Their wins count twice, and free spins that are left
// wait for the player.
class GoldenGooseTable final : public BingoTable {
public:
    static constexpr int SpinsForAClutch = 5, Factor = 2;
    GoldenGooseTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
        : BingoTable(machine, player, seed), m_Left(player.Kept()["free spins"].Text())
    {}

    void Script(const Value& next) override; // {"free spins": 3}: the next round wins them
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
    int m_Clutches = 0;        // complete in this round
    std::optional<int> m_Next; // free spins that a script wants
};

}
