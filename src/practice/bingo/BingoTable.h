#pragma once
#include "engine/Random.h"
#include "practice/MachineReplies.h"
#include "rules/bingo/Cards.h"
#include <algorithm>
#include <span>

namespace practice {

// One player's rounds at a video bingo machine: draws, extra balls, prizes. Machines with rules of their own derive from it and
// have a row in BingoTables.cpp.
//
//   spin -> { extra ball offered -> bought }... -> round over, or collected while a ball is offered
//
// A ball may wait for the player to choose its number. Until then neither it nor those after it mark anything.
class BingoTable : public MachineGame {
public:
    BingoTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);

    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;
    double OpenWin() const override;

    // The next round's balls in this order, and the extra balls after them. What is missing is drawn; `free` is the number of
    // the extra ball that costs nothing, `pick` the place of a ball whose number the player chooses. The first card `wins` a pattern,
    // or `misses` one cell of it, which the first extra ball brings. From then on he has so many free spins.
    // What a game that the round opens has in it, in bets.
    //   {"balls": [4, 14, 37], "extra": [72], "free": 1, "pick": 10}, {"misses": "bingo"}, {"free spins": 3}, {"wins": "hat",
    // "game": [5, 0, 20]}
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
        std::vector<double> values; // coins; the round's record has their total already
    };
    struct Round {
        bingo::Cards cards;             // what it pays by
        double spent = 0;               // coins
        double jackpot = 0;             // won with the round
        std::vector<std::uint8_t> drum; // in the order in which they leave it
        int drawn = 0, bought = 0;      // balls that have marked; the bought ones are the last of them
        int pick = -1;                  // the place of the ball whose number the player chooses, extra balls counted on
        bool picking = false;           // he is about to
        int freeBall = 0;               // the first extra ball has number 1; 0: none is free
        bool freeSpin = false;          // one of the machine's own
        std::optional<Offer> offer;
        std::vector<OpenedGame> games; // each of the machine's at most once
        int played = 0;                // so many of them; until the last one is, all are told with each reply

        std::span<const std::uint8_t> Left() const { return std::span(drum).subspan(std::size_t(drawn)); }
    };

    // ---- What a machine may do its own way. Commands of its own come through Answer.
    virtual std::vector<Message> BonusSpin(int power); // a turn in its bonus game
    virtual void OnBegin(Round&) {}                    // the drum is mixed, nothing is marked: what this round plays by
    virtual void Mark(Round& round, int ball) { round.cards.Mark(ball); }
    virtual void OnMarked(Round&) {}      // balls have: what their patterns open, before a reply tells what is won
    virtual bool Pay(const Offer& offer); // false: he can't
    virtual std::optional<Offer> NextOffer(const Round& round) const;
    struct Gain {
        double next = 0, chosen = 0; // by a ball as it comes, and by one whose number the player chooses: times the bet
        void Add(Gain other) { next += other.next, chosen = std::max(chosen, other.chosen); }
    };
    virtual Gain GainByGames(const Round& round) const; // on average, by what the next ball could open
    virtual void OnLogin(Table&) {}                     // these add keys to a reply
    virtual void OnDraw(Round&, Table&) {}
    virtual void OnPick(Round&, Table&) {}
    virtual void OnExtraBall(Round&, Table&) {}
    virtual void OnRoundOver(Round&, Table&) {}

    const Value& Forced() const { return m_Script; }                               // what the next round's script says
    Gain GainBy(const Round& round, std::string_view pattern, double worth) const; // if what it opens on a card is worth so much
    void DrawFirst(Round& round, bingo::Cells cells) const;                        // of the first card
    std::vector<std::uint8_t> Numbers() const { return bingo::DealCards(m_Machine, m_Board); } // of all cards

    const bingo::Machine& m_Machine;
    const Stakes m_Stakes;
    Player& m_Player;
    Random m_Random;
    std::optional<Round> m_Round; // that runs
    int m_FreeSpins = 0;          // left of those that the machine has given
    int m_Board = 0;              // whose cards the player has

private:
    std::vector<Message> Spin(const Value& keys, bool free = false);
    std::vector<Message> Pick(int number);
    std::vector<Message> BuyBall();
    std::vector<Message> EndRound();
    std::vector<Message> ChangeNumbers();

    int AnyBoard();
    std::vector<std::uint8_t> CardNumbers() const { return bingo::DealCards(m_Machine, m_Board); }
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
