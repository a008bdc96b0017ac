#pragma once
#include "practice/bingo/BingoTable.h"

namespace practice {

// Piñata Party: besides the band and the hats a paper donkey full of sweets. What it holds is drawn before the first hit; the harder the
// hits, the sooner it falls out. What is left when the round ends waits for the player's next sign-in.
class PinataPartyTable final : public BingoTable {
public:
    using BingoTable::BingoTable;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;

private:
    void OnBegin(Round& round) override;
    void OnMarked(Round& round) override;
    Gain GainByGames(const Round& round) const override;
    void OnDraw(Round&, Table& reply) override { Tell(reply); }
    void OnPick(Round&, Table& reply) override { Tell(reply); }
    void OnExtraBall(Round&, Table& reply) override { Tell(reply); }
    void Tell(Table& reply) const
    {
        if (m_Sweets > 0) reply.Set("triggered", true);
    }
    std::vector<Message> BonusSpin(int power) override;
    void KeepSweets();

    int m_Forced = 0;                          // by this round's script: {"sweets": 45}
    bool m_Triggered = false;                  // in this round
    int m_Sweets = 0, m_Hits = 0, m_Force = 0; // that are left, times the bet; of all hits together
};

}
