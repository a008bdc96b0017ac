#include "slots/penguin_pop/DavEza.h"
#include "gameserver/ReplyKeys.h"
#include "slots/penguin_pop/LaunchGame.h"
#include <algorithm>

void DavEza::Start()
{
    SlotMachine::Start();
    if (auto* launch = object().GetBelow<LaunchGame>(Inactive::Include)) launch->onHit = [this] { m_Server->CallPosition(); };
}

// Where other servers name the icon of each line, this one names all cells that have won.
std::vector<slots::LineWin> DavEza::ReadWins(const events::ServerSpinEvent& e, const std::vector<int>& icons)
{
    std::vector<slots::LineWin> wins;
    slots::CellSet won = 0;
    for (int cell : Ints(e.reply, "figurasPremiadas"))
        if (cell >= 0 && cell < m_Rules.CellCount()) won |= 1u << cell;
    for (int line : Ints(e.reply, "linhasPremiadas")) {
        auto win = m_Rules.WinOn(line, icons);
        if ((!win || win->cells & ~won) && line >= 1 && line <= int(m_Rules.lines.size())) { // these rules see something else
            const auto& cells = m_Rules.lines[std::size_t(line - 1)];
            auto first = std::ranges::find_if(cells, [&](int cell) { return won >> cell & 1; });
            if (first == cells.end()) continue;
            win = m_Rules.WinOfIcon(line, icons[std::size_t(*first)], icons);
        }
        if (win) wins.push_back(*win);
    }
    return wins;
}
