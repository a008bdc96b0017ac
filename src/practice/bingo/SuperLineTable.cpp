#include "practice/bingo/SuperLineTable.h"
#include <algorithm>

namespace practice {

namespace {
constexpr double WithLine = 0.22, WithoutLine = 0.12; // chances of a super line, if a card wins a line and if none does
constexpr int Factors[] = {2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 5, 5, 5, 5, 5, 5, 10, 10, 10, 25};
}

void SuperLineTable::OnBegin(Round& round)
{
    if (Forced()["line"]) DrawFirst(round, m_Machine.Row(0));
}

// Super lines are chosen with the first ball, when the whole draw is known.
void SuperLineTable::Mark(Round& round, int ball)
{
    if (round.drawn == 1) Choose(round);
    BingoTable::Mark(round, ball);
}

// The ball lies on a card that wins a line or wins nothing, so that the wheel never turns in vain.
void SuperLineTable::Choose(Round& round)
{
    m_Lines.clear();
    auto balls = std::span(round.drum).first(std::size_t(round.cards.balls));
    auto numbers = Numbers();
    auto cardOf = [&](int ball) { return int((std::ranges::find(numbers, ball) - numbers.begin()) / m_Machine.CellCount()); };
    if (Forced()) {
        if (int factor = Forced()["line"].Int()) m_Lines[numbers[0]] = factor;
        for (std::size_t i = 0; i < Forced()["super"].Size(); ++i)
            if (const Value& line = Forced()["super"][i]; std::ranges::count(balls, line[0].Int())) m_Lines[line[0].Int()] = line[1].Int();
    } else {
        std::vector<int> withLine, without;
        bingo::Cards cards = round.cards;
        for (int ball : balls) cards.Mark(ball);
        for (int ball : balls) {
            auto won = cards.Won(cardOf(ball));
            bool line =
                std::ranges::any_of(won, [&](const bingo::Match& match) { return m_Machine.patterns[match.pattern].group == "Line"; });
            if (line) withLine.push_back(ball);
            else if (won.empty() && cardOf(ball) < cards.Open()) without.push_back(ball);
        }
        auto& from = withLine.empty() ? without : withLine;
        if (!from.empty() && m_Random.Chance(withLine.empty() ? WithoutLine : WithLine))
            m_Lines[m_Random.Pick(from)] = Factors[m_Random.Below(std::size(Factors))];
    }
    for (auto [ball, factor] : m_Lines) round.cards.MultiplyGroup(cardOf(ball), "Line", factor);
}

// The factor stands in a text beside others that tell of the ball.
void SuperLineTable::OnDraw(Round&, Table& reply)
{
    for (auto [ball, factor] : m_Lines) {
        std::string written = std::to_string(factor);
        reply.Set(std::to_string(ball),
            Value::ArrayOf(std::vector<std::string>{"bola", "linha", "superlinha-x" + (written.size() < 2 ? "0" + written : written)}));
    }
}

}
