#include "practice/slots/PenguinPopTable.h"
#include <algorithm>

namespace practice {

namespace {
constexpr int Factors[] = {1, 2, 3, 5}; // of free spins that wait, in the order in which replies tell them
}

PenguinPopTable::PenguinPopTable(const slots::Machine& machine, Player& player, std::uint64_t seed) : SlotTable(machine, player, seed)
{
    const Value& waiting = player.Kept()["free spins"];
    slots::FreeSpinsLeft left;
    for (std::size_t i = 0; i < std::size(Factors); ++i) left.Add(Factors[i], waiting["spins"][i].Int());
    SetFreeSpins(std::move(left), waiting["bet"].Int(), waiting["lines"].ListOf<int>());
}

void PenguinPopTable::Leave()
{
    std::vector<int> spins;
    for (int factor : Factors) spins.push_back(FreeSpins().CountWith(factor));
    m_Player.Kept().Set("free spins", Table{{"spins", Value::ArrayOf(spins)}, {"bet", FreeBet()}, {"lines", Value::ArrayOf(FreeLines())}});
    SetFreeSpins({}, 0, {}); // they aren't owed as coins
    SlotTable::Leave();
}

void PenguinPopTable::OnLogin(Table& reply)
{
    std::vector<double> waiting;
    for (int factor : Factors) waiting.push_back(FreeSpins().CountWith(factor));
    reply.Set("premiosPagos", Value::ArrayOf(std::move(waiting)));
}

// What the launch brings isn't known yet.
void PenguinPopTable::OnSpin(const Round& round, Table& reply)
{
    m_Hits = 0;
    std::vector<int> cells;
    for (int cell = 0; cell < m_Machine.CellCount(); ++cell)
        if (std::ranges::any_of(round.wins, [&](const slots::LineWin& win) { return win.cells >> cell & 1; })) cells.push_back(cell);
    reply.Set("figurasPremiadas", Value::ArrayOf(std::move(cells)));
    if (!Launches(round)) return;
    SetBonusWin(0);
    reply.Set("ganhoBonus", 0.0);
}

std::vector<Message> PenguinPopTable::Answer(std::string_view command, const Value& keys)
{
    if (command != "solicitaregistra") return SlotTable::Answer(command, keys);
    const Round* round = OpenRound();
    if (round && Launches(*round) && m_Hits < int(round->drawn.steps.size()))
        SetBonusWin(round->bonusWin + Worth(*round, round->drawn.steps[std::size_t(m_Hits++)]));
    return {};
}

}
