#pragma once
#include "practice/bingo/BingoTable.h"

namespace practice {

// Piñata Party: a paper donkey full of sweets, besides the games of the band and the hats. Its contents are drawn before the first hit.
// Strong hits empty it sooner. What is left when the round ends waits for the next sign-in of the player.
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

    int m_Forced = 0;            // {"sweets": 45} in the script of this round
    bool m_Triggered = false;    // the donkey was won in this round
    int m_Sweets = 0;            // left in the donkey, in bets
    int m_Hits = 0, m_Force = 0; // force: of all hits together
};

}
