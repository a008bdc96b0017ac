#pragma once
#include "bingo/engine/Paytable.h"
#include "engine/Component.h"
#include <string>
#include <vector>

class BingoBallsManager;
class CardManager;
class GameMachine;

// A board of bingo cards: what cards, balls and displays look up. It needs no server and no bar. A bingo machine has one beside it; a slot
// with a cage, or a live room, puts one around its cards and tells it of their rounds.
//
//   <object name="Cage"><BingoBoard rules="46"/> ...cards, balls, paytable...</object>
class BingoBoard final : public Component {
public:
    static void Register(ComponentTypes& types);
    static BingoBoard& Of(const Component& part); // the one around this part; for a popup, the board that was opened last

    const bingo::Machine& Rules() const { return m_Rules; }                   // the rules by which the server pays
    const std::vector<PaytableRef>& Paytables() const { return m_Paytables; } // in the order of their prizes
    std::vector<int> ReadBalls(std::vector<int> balls, int most) const; // leaves out numbers that this machine doesn't have, and logs them
    CardManager* Cards() const;
    BingoBallsManager* Balls() const;
    int Bet() const;        // the bet on each card
    bool RoundRuns() const; // while a round runs, no card can be opened or closed
    bool WordsFly() const;  // the words of a pattern, such as "BINGO!", lie over the screen

    // What the game tells of the round
    struct Round {
        bool sellsBalls = false;  // the draw is over, and extra balls can be bought
        bool isLesson = false;    // the balls fly on to the cards, and mark them there
        bool picksNumber = false; // the player chooses a number: each shows what it would win
    };
    Round round;

    void Awake() override;

    // Fields of the template
    int m_RulesID = 0; // of data/bingo/machines or boards. 0: those of the game; -1: no rules, the owner launches the balls itself
    int m_Bet = 1;     // the bet of a board without a machine
    std::vector<PatternLook> m_CommonLooks, m_Looks; // how patterns look on all machines; what this one adds

private:
    bingo::Machine m_Rules;
    std::vector<PaytableRef> m_Paytables;
    Ref<GameMachine> m_Game; // null for a board without a machine
    mutable Ref<CardManager> m_Cards;
    mutable Ref<BingoBallsManager> m_Balls;
};
