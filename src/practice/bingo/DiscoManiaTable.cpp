#include "practice/bingo/DiscoManiaTable.h"
#include <array>
#include <numeric>

namespace practice {

namespace {
constexpr std::array<int, DiscoManiaTable::Wedges> Prizes{20, 100, 40, 150, 60, 200, 30, 120, 50, 300, 80, 500};
}

void DiscoManiaTable::Script(const Value& next)
{
    BingoTable::Script(next);
    m_Next = next["wedge"].As<int>();
}

void DiscoManiaTable::OnMarked(Round& round)
{
    if (!m_Wheel.empty() || round.cards.CardWith("wheel") < 0) return;
    m_Wheel.assign(Prizes.begin(), Prizes.end());
    int wedge = std::clamp(std::exchange(m_Next, std::nullopt).value_or(int(m_Random.Below(Wedges))), 0, Wedges - 1);
    m_Won = double(m_Wheel[std::size_t(wedge)]) * round.cards.Bet();
    round.cards.AddBonus(m_Won);
}

BingoTable::Gain DiscoManiaTable::GainByGames(const Round& round) const
{
    return m_Wheel.empty() ? GainBy(round, "wheel", std::accumulate(Prizes.begin(), Prizes.end(), 0.0) / Wedges) : Gain();
}

// Each reply tells it, as the player may have chosen a number in between.
void DiscoManiaTable::Tell(Table& reply) const
{
    if (m_Wheel.empty()) return;
    reply.Set("wheel", Value::ArrayOf(m_Wheel));
    reply.Set("wheel_bonus", m_Won);
}

}
