#include "rules/bingo/Buffs.h"

namespace bingo {

namespace {

constexpr int Columns = 5, CellsOfACard = 15, Middle = 7;
constexpr int MoreBalls = 2, RicherLines = 100;
constexpr Cells Column = 1 | 1 << Columns | 1 << 2 * Columns;
constexpr Cells AroundMiddle = 1 << 1 | 1 << 3 | 1 << 11 | 1 << 13;

void ShowSquare(const std::vector<int>&, Cards& cards)
{
    cards.ChangePatterns([](Pattern& pattern) { pattern.inPlay = pattern.inPlay || pattern.name == "square"; });
}

void PayMoreForLines(const std::vector<int>&, Cards& cards)
{
    cards.ChangePatterns([](Pattern& pattern) {
        if (pattern.group == "Double Line") pattern.prize = RicherLines;
    });
}

void LinkColumns(const std::vector<int>& cells, Cards& cards)
{
    for (int at : cells)
        for (int card : CardsOfColumn(at / CellsOfACard))
            cards.AlsoMark(at / CellsOfACard, at % CellsOfACard, card, Column << at % CellsOfACard % Columns);
}

void LinkBombs(const std::vector<int>& cells, Cards& cards)
{
    for (int at : cells) cards.AlsoMark(at / CellsOfACard, at % CellsOfACard, at / CellsOfACard, AroundMiddle);
}

struct Row {
    Buff buff;
    void (*change)(const std::vector<int>& cells, Cards& cards); // none: it has to do with the balls alone
};
constexpr Row Rows[] = {
    {Buff::None},
    {Buff::FreeBalls},
    {Buff::Colors},
    {Buff::SilverBall},
    {Buff::Race},
    {Buff::Square, ShowSquare},
    {Buff::MoreBalls, [](const std::vector<int>&, Cards& cards) { cards.balls += MoreBalls; }},
    {Buff::DoubleLines, PayMoreForLines},
    {Buff::Columns, LinkColumns},
    {Buff::Marks,
        [](const std::vector<int>& cells, Cards& cards) {
    for (int at : cells) cards.Give(at / CellsOfACard, at % CellsOfACard);
}},
    {Buff::Bomb, LinkBombs},
};

}

std::optional<Buff> ReadBuff(int id)
{
    for (const Row& row : Rows)
        if (int(row.buff) == id) return row.buff;
    return {};
}

std::vector<int> CardsOfColumn(int card) { return card < 2 ? std::vector{card, card + 2} : std::vector{card}; }

std::vector<int> CellsOf(Buff buff, const std::vector<int>& chosen)
{
    if (buff != Buff::Bomb) return chosen;
    std::vector<int> middles;
    for (int card = 0; card < 4; ++card) middles.push_back(card * CellsOfACard + Middle);
    return middles;
}

void PlayWith(Buff buff, const std::vector<int>& chosen, Cards& cards)
{
    for (const Row& row : Rows)
        if (row.buff == buff && row.change) row.change(CellsOf(buff, chosen), cards);
}

}
