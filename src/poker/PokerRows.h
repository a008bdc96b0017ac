#pragma once
#include "engine/Templates.h"
#include "rules/poker/Machine.h"

// What each hand pays at the present bet. The row of the hand on the table is lit.
class PokerRows final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Fill(const poker::Machine& rules, int bet);      // writes the prizes, and lights no row
    void MarkWinPattern(EHoldPokerType hand, double win); // lights its row, which shows this win then

    TemplateRef m_Row; // has the objects "Name", "Prize", "Won", and "Jackpot" for hands that win it

private:
    struct Row {
        Ref<Object> object;
        poker::Prize prize;
    };
    std::vector<Row> m_PatternList;
};

// The table of prizes in the game's help: each hand with its prize, in bets, and an example.
class PokerExamples final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    TemplateRef m_Row, m_Card; // the row has the objects "Name", "Prize" and "Cards"
};
