#pragma once
#include "bingo/engine/Paytable.h"
#include "engine/Component.h"
#include <string>
#include <vector>

class BingoBallsManager;
class CardManager;

// A board of bingo cards: what cards, balls and displays look up. It needs no server and no bar. A bingo machine has one beside
// it; a slot with a cage or a live room puts one around its cards and tells it of their rounds.
//
//   <object name="Cage"><BingoBoard rules="46"/> ...cards, balls, paytable...</object>
class BingoBoard final : public Component {
public:
    static void Register(ComponentTypes& types);
    static BingoBoard& Of(const Component& part); // the one around it; a popup's is the last that was opened

    const bingo::Machine& Rules() const { return m_Rules; }                   // by which the server pays
    const std::vector<PaytableRef>& Paytables() const { return m_Paytables; } // in order of their prizes
    std::vector<int> ReadBalls(const Value& numbers, int most) const;         // such as it has; others are left out and logged
    CardManager* Cards() const;
    BingoBallsManager* Balls() const;

    // ---- The round on it, as its game tells
    int m_Bet = 1;                // on each card
    bool m_RoundRuns = false;     // no card can be opened or closed
    bool m_ExtraBallMode = false; // the draw is over, balls are sold
    bool m_Choosing = false;      // the player chooses a number: each shows what it would win
    bool m_Guided = false;        // a lesson: balls fly on to the cards, and mark them there

    void Awake() override;

    int m_RulesID = 0; // of data/bingo/machines or boards; 0: those of the game that it belongs to; -1: none, who has it launches the balls
    std::vector<PatternLook> m_CommonLooks, m_Looks; // of all boards; what this one adds

private:
    bingo::Machine m_Rules;
    std::vector<PaytableRef> m_Paytables;
    mutable Ref<CardManager> m_Cards;
    mutable Ref<BingoBallsManager> m_Balls;
};
