#pragma once
#include "engine/Random.h"
#include "practice/MachineReplies.h"
#include "rules/lotto/Draw.h"
#include <optional>

namespace practice {

// One player's rounds of the digit lottery.
class LottoTable final : public MachineGame {
public:
    LottoTable(const lotto::Machine& machine, Player& player, std::uint64_t seed);

    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;
    double OpenWin() const override { return m_Round ? m_Round->win + m_Round->jackpot : 0; }

    // The next round's balls, and the indexes of the silver and the gold one, from 0. Everything else comes by chance.
    //   {"balls": [7, 0, 4], "silver": 1, "gold": 4}
    void Script(const Value& next) override { m_Script = next; }

private:
    struct Round {
        int bet = 0;
        double spent = 0, win = 0, jackpot = 0;
    };
    struct Drawn {
        std::vector<std::int8_t> balls;
        int silver = -1, gold = -1; // places of these balls; -1: there is none
    };
    std::vector<Message> Spin(const Value& keys);
    Drawn DrawBalls(std::span<const int> digits); // digits: those that win, if the script wants the jackpot
    std::vector<Message> EndRound();

    const lotto::Machine& m_Machine;
    const Stakes m_Stakes;
    Player& m_Player;
    Random m_Random;
    std::optional<Round> m_Round;
    Value m_Script;
};

}
