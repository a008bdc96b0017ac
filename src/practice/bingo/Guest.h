#pragma once
#include "practice/MachineGame.h"
#include "rules/bingo/Cards.h"
#include <map>

namespace practice {

// Plays round after round at a video bingo table, and whatever game stands between them, as somebody would who takes what comes.
// For odds, and for tests of many rounds.
class Guest {
public:
    Guest(const bingo::Machine& machine, MachineGame& table, int bet, int cards, bool buysBalls);
    void Play(int rounds);

    double staked = 0, won = 0;                        // coins; mega balls apart
    int rounds = 0, wins = 0, offers = 0, choices = 0; // of the rounds: won something by the draw, offered a ball; numbers that he chose
    struct Share {
        double staked = 0, won = 0;
    };
    std::map<int, Share> advantages; // rounds with each of them, by its number

private:
    Value Say(std::string_view command, const Value& keys = Table());
    Value Spin();
    void Board();
    void Kitchen();
    void See(Value& reply);
    void Visit(const Value& reply); // the game that a draw or a ball has opened
    bingo::Cards Marked(const Value& drawn) const;
    int BestNumber(const Value& drawn) const;
    bool Fits(const Value& colors, const Value& drawn, int bought) const;

    const bingo::Machine& m_Machine;
    MachineGame& m_Table;
    int m_Bet, m_Cards, m_Advantage = 0;
    int m_FreeSpins = 0; // that the machine has given
    bool m_Buys;
    std::vector<std::uint8_t> m_Numbers;
    std::vector<int> m_Board, m_Balls; // these: of this round
};

}
