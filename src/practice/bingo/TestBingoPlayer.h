#pragma once
#include "practice/bingo/BingoTable.h"
#include "practice/bingo/BingoTables.h"
#include "rules/bingo/Cards.h"
#include <map>

namespace practice {

// A player who plays round after round at a video bingo table, with all games in between. For odds and for tests of many rounds.
class TestBingoPlayer {
public:
    TestBingoPlayer(const bingo::Machine& machine, MachineGame& table, int bet, int cards, bool buysBalls);
    void Play(int rounds);

    double staked = 0, won = 0; // coins, without mega balls
    int rounds = 0;
    int wins = 0;    // rounds in which the draw won something
    int offers = 0;  // rounds in which an extra ball was on offer
    int choices = 0; // numbers that he has chosen
    struct Share {
        double staked = 0, won = 0;
    };
    std::map<int, Share> advantages; // the rounds with each advantage, by its number

private:
    Value Say(std::string_view command, const Value& keys = Table());
    Value Spin();
    void Board();
    void Kitchen();
    void See(Value& reply);
    void Visit(const Value& reply); // plays the game that a draw or a ball has opened
    bingo::Cards Marked(const Value& drawn) const;
    int BestNumber(const Value& drawn) const;
    bool Fits(const Value& colors, const Value& drawn, int bought) const;

    const bingo::Machine& m_Machine;
    MachineGame& m_Table;
    int m_Bet, m_Cards, m_Open; // with how many cards he pays for a round, and plays this one
    int m_Advantage = 0;
    int m_FreeSpins = 0;                 // how many are left
    bool m_Buys;                         // all extra balls that cost coins
    std::vector<std::uint8_t> m_Numbers; // of his cards
    std::vector<int> m_Board;            // the advantages of Regatta Bay's board; empty at other machines
    std::vector<int> m_Balls;            // of this round
};

// Simulated players speak the newer protocol, also at Raccoon's Vault.
inline const BingoTables SimulatedTables{{48, OpensTable<BingoTable>}};

}
