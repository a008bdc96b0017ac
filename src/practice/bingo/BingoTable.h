#pragma once
#include "engine/Random.h"
#include "practice/MachineReplies.h"
#include "rules/bingo/Cards.h"
#include <algorithm>
#include <span>

namespace practice {

// The server's side of a video bingo machine, for one player: draws, extra balls and prizes. Machines with rules of their own derive from
// it and have a row in BingoTables.cpp.
//
//   spin -> { extra ball offered -> bought }... -> round over, or collected while a ball is offered
//
// The player may choose the number of a ball. Until he has done so, that ball and the balls after it mark nothing.
class BingoTable : public MachineGame {
public:
    BingoTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);

    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;
    double OpenWin() const override;

    // What the next round brings, for tests and demonstrations. What isn't said comes by chance.
    //   {"balls": [4, 14, 37], "extra": [72]}   the first balls of the draw, and the first extra balls
    //   {"free": 1, "pick": 10}                 the first extra ball is free; the player chooses the number of the ball in place 10
    //   {"wins": "hat", "game": [5, 0, 20]}     the first card wins this pattern; the game that it opens has these values, in bets
    //   {"misses": "bingo"}                     the first card misses one number of it, which the first extra ball brings
    //   {"free spins": 3}                       the player has three free spins from now on
    void Script(const Value& next) override
    {
        m_Script = next;
        m_FreeSpins = next["free spins"].Int(m_FreeSpins);
    }

protected:
    struct Offer {
        bool mega = false; // costs chips
        double price = 0;
    };
    struct OpenedGame {
        const bingo::PickGame::Rules* rules;
        std::vector<double> values; // coins. The round's record already has their total
    };
    struct Round {
        bingo::Cards cards;             // decides what is paid
        double spent = 0;               // coins
        double jackpot = 0;             // won with this round
        std::vector<std::uint8_t> drum; // all balls in the order in which they are drawn
        int drawn = 0, bought = 0;      // balls that have marked; the last `bought` of them are extra balls
        int pick = -1;                  // the place in `drum` of the ball whose number the player chooses; -1: none
        bool picking = false;           // he has yet to choose it
        int freeBall = 0;               // the free extra ball, from 1; 0: none
        bool freeSpin = false;          // given by the machine
        bool isFree = spent <= 0;       // its bet has cost nothing, though extra balls may
        std::optional<Offer> offer;
        std::vector<OpenedGame> games; // games that patterns have opened, each at most once
        int played = 0;                // how many of them were played. Until all were, each reply tells them

        std::span<const std::uint8_t> Left() const { return std::span(drum).subspan(std::size_t(drawn)); }
    };

    // What a machine may change. Its own commands come through Answer.
    virtual std::vector<Message> BonusSpin(int power); // a hit or turn in its bonus game
    virtual void OnBegin(Round&) {}                    // a round begins: the drum is mixed, and nothing is marked
    virtual void Mark(Round& round, int ball) { round.cards.Mark(ball); }
    virtual void OnMarked(Round&) {}      // balls have marked the cards, and the reply has yet to be written
    virtual bool Pay(const Offer& offer); // false: the player can't
    virtual std::optional<Offer> NextOffer(const Round& round) const;
    struct Gain {
        double next = 0;   // what the next ball brings on average, in bets
        double chosen = 0; // the same if the player chooses its number
        void Add(Gain other) { next += other.next, chosen = std::max(chosen, other.chosen); }
    };
    virtual Gain GainByGames(const Round& round) const; // by games that the next ball could open; its price grows by that

    // These add keys to the machine's replies.
    virtual void OnLogin(Table&) {}
    virtual void OnDraw(Round&, Table&) {}
    virtual void OnPick(Round&, Table&) {}
    virtual void OnExtraBall(Round&, Table&) {}
    virtual void OnRoundOver(Round&, Table&) {}

    const Value& Forced() const { return m_Script; }                               // the script of the next round
    Gain GainBy(const Round& round, std::string_view pattern, double worth) const; // the pattern opens a game that brings `worth` bets
    void DrawFirst(Round& round, bingo::Cells cells) const; // the numbers of these cells of the first card come first
    std::vector<std::uint8_t> Numbers() const { return bingo::DealCards(m_Machine, m_Board); } // of all cards

    const bingo::Machine& m_Machine;
    const Stakes m_Stakes;
    Player& m_Player;
    Random m_Random;
    std::optional<Round> m_Round; // the running round
    int m_FreeSpins = 0;          // how many are left
    int m_Board = 0;              // the cards that the player has

private:
    std::vector<Message> Spin(const Value& keys, bool free = false);
    std::vector<Message> Pick(int number);
    std::vector<Message> BuyBall();
    std::vector<Message> EndRound();
    std::vector<Message> ChangeNumbers();

    int AnyBoard();
    void Draw(int bet, int open, double cost, bool free);
    void PutWinnerNext();
    void DrawPattern();
    void DrawTo(int balls);
    void OpenGames();
    void Settle();
    void WinJackpot();
    double JackpotOf(const bingo::Cards& cards) const;
    Table DrawReply() const;
    void TellFreeSpins(Table& reply) const;
    Value Drawn() const;

    Value m_Script;
    Value m_ForcedGame; // of this round
};

}
