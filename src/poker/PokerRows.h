#pragma once
#include "engine/Templates.h"
#include "rules/poker/Machine.h"

// What each hand pays at the present bet. The row of the hand on the table is lit.
class PokerRows final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Fill(const poker::Machine& rules, int bet);
    void MarkWinPattern(EHoldPokerType hand); // None: every row is dark

    TemplateRef m_Row; // has "Name", "Prize", "Won", and "Jackpot" for those that bring it

private:
    struct Row {
        Ref<Object> object;
        poker::Prize prize;
    };
    std::vector<Row> m_PatternList;
};

// The same in the game's help: how many times the bet, and cards that make such a hand.
class PokerExamples final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    TemplateRef m_Row, m_Card; // the row has "Name", "Prize", and "Cards" for its cards
};
