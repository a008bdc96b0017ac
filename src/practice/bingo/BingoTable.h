#pragma once
#include "engine/Random.h"
#include "practice/MachineReplies.h"
#include "rules/bingo/Machine.h"
#include <span>

namespace practice {

// One player's rounds at a video bingo machine: draws, extra balls, prizes. Themes derive from it and add their keys.
//
//   spin -> { extra ball offered -> bought }... -> round over, or collected while a ball is offered
class BingoTable : public MachineGame {
public:
    BingoTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);

    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;

    // The next round's balls in this order, and the extra balls after them. What is missing is drawn; `free` is the number of
    // the extra ball that costs nothing.
    //   {"balls": [4, 14, 37], "extra": [72], "free": 1}
    void Script(const Value& next) override { m_Script = next; }

protected:
    struct Offer {
        bool mega = false;                                         // costs chips
        double price = 0;
    };
    struct Round {
        bingo::Cards cards;
        int bet = 0;                                               // on one card
        double spent = 0;                                          // coins
        double jackpot = 0;                                        // won with the round
        std::vector<std::uint8_t> drum;                            // in the order in which they leave it
        int drawn = 0, bought = 0;                                 // balls; the bought ones are the last of the drawn
        int freeBall = 0;                                          // the first extra ball has number 1; 0: none is free
        std::optional<Offer> offer;

        double Win() const { return double(cards.Prize()) * bet; }
        std::span<const std::uint8_t> Left() const { return std::span(drum).subspan(std::size_t(drawn)); }
    };

    // What a theme adds.
    virtual void OnLogin(Table&) {}
    virtual void OnDraw(const Round&, Table&) {}
    virtual void OnExtraBall(const Round&, Table&) {}
    virtual void OnRoundOver(const Round&, Table&) {}

    const bingo::Machine& m_Machine;
    const Stakes m_Stakes;
    Player& m_Player;
    Random m_Random;

private:
    std::vector<Message> Spin(const Value& keys);
    std::vector<Message> BuyBall();
    std::vector<Message> EndRound();
    std::vector<Message> ChangeNumbers();

    void Draw(int bet, int open, double cost);
    void PutWinnerNext();
    void MarkNextBall();
    void MakeOffer();
    void WinJackpot();
    Table DrawReply() const;

    int m_Board = 0;                                               // whose cards the player has
    std::optional<Round> m_Round;
    Value m_Script;
};

}
