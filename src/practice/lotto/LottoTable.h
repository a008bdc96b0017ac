#pragma once
#include "engine/Random.h"
#include "practice/MachineReplies.h"
#include "rules/lotto/Draw.h"
#include <optional>

namespace practice {

// The server's side of the digit lottery, for one player.
class LottoTable final : public MachineGame {
public:
    LottoTable(const lotto::Machine& machine, Player& player, std::uint64_t seed);

    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;
    double OpenWin() const override { return m_Round ? m_Round->win + m_Round->jackpot : 0; }

    // What the next round brings. What isn't said comes by chance. silver, gold: the places of these balls, from 0.
    //   {"balls": [7, 0, 4], "silver": 1, "gold": 4}
    void Script(const Value& next) override { m_Script = next; }

private:
    struct Round {
        int bet = 0;
        double spent = 0, win = 0, jackpot = 0;
    };
    std::vector<Message> Spin(const Value& keys);
    std::vector<Message> EndRound();

    const lotto::Machine& m_Machine;
    const Stakes m_Stakes;
    Player& m_Player;
    Random m_Random;
    std::optional<Round> m_Round;
    Value m_Script;
};

}
