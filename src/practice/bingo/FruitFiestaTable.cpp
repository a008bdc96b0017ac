/*
 * Runs the reel turns that a bingo round can win. OnBegin takes over scripted turns or earns some
 * by chance, and OnExtraBall may earn them later. Turn takes them from the front of the queue and
 * adds each prize to the cards of the open round. Answer and Leave play whatever is left before
 * they hand over to the base class, so unplayed turns count in the result.
 */
#include "practice/bingo/FruitFiestaTable.h"
#include <algorithm>

using bingo::ReelGame;

namespace practice {

namespace {

// Scaled by the share of open cards: with 2 of 4 open, a draw wins turns with a chance of 0.026.
constexpr double ByDraw = 0.052, ByBall = 0.004; // with all cards open

}

void FruitFiestaTable::Script(const Value& next)
{
    BingoTable::Script(next);
    m_Next.clear();
    for (std::size_t i = 0; i < next["reels"].Size(); ++i) {
        ReelGame::Row row{};
        for (std::size_t reel = 0; reel < row.size(); ++reel) row[reel] = std::clamp(next["reels"][i][reel].Int(), 0, ReelGame::Icons - 1);
        m_Next.push_back(row);
    }
}

void FruitFiestaTable::Earn()
{
    for (auto turns = m_Random.Between(4, 7); turns > 0; --turns) {
        ReelGame::Row row{};
        for (int& icon : row) icon = int(m_Random.Below(ReelGame::Icons));
        m_Turns.push_back(row);
    }
}

void FruitFiestaTable::OnBegin(Round& round)
{
    m_Turns = std::exchange(m_Next, {});
    if (m_Turns.empty() && !Forced()["balls"] && m_Random.Chance(ByDraw * round.cards.Open() / m_Machine.cards)) Earn();
}

void FruitFiestaTable::OnExtraBall(Round& round, Table& reply)
{
    // Turns that still wait rule out new ones, but a round whose turns are all played can earn
    // again.
    if (m_Turns.empty() && m_Random.Chance(ByBall * round.cards.Open() / m_Machine.cards)) Earn();
    OnDraw(round, reply);
}

ReelGame::Row FruitFiestaTable::Turn()
{
    ReelGame::Row row = m_Turns.front();
    m_Turns.pop_front();
    m_Round->cards.AddBonus(double(ReelGame::Prize(row)) * m_Round->cards.Bet());
    return row;
}

std::vector<Message> FruitFiestaTable::Answer(std::string_view command, const Value& keys)
{
    // Has to come first: Turn needs the open round to add its prizes to.
    if (command == "executado" || command == "creditar") PlayOut();
    if (command != "bonusGame") return BingoTable::Answer(command, keys);
    if (!m_Round || m_Turns.empty()) return {Refusal("the reels stand still")};
    ReelGame::Row row = Turn();
    List icons, won; // numbers from 1, as texts
    for (int icon : row) icons.push_back(std::to_string(icon + 1));
    for (const ReelGame::Win& win : ReelGame::Wins(row)) won.push_back(std::to_string(win.icon + 1));
    return {{"bonusGame",
        Table{{"over", m_Turns.empty()}, {"prize", double(ReelGame::Prize(row)) * m_Round->cards.Bet()}, {"iconIdx", std::move(icons)},
            {"prizeIconIdx", std::move(won)}}}};
}

void FruitFiestaTable::Leave()
{
    PlayOut();
    BingoTable::Leave();
}

}
