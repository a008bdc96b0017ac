#include "slots/penguin_pop/DavEza.h"
#include "gameserver/ReplyKeys.h"
#include "slots/penguin_pop/LaunchGame.h"

void DavEza::Start()
{
    SlotMachine::Start();
    if (auto* launch = object().GetBelow<LaunchGame>(Inactive::Include)) launch->onHit = [this] { m_Server->CallPosition(); };
}

// Where other servers name the icon of each line, this one names all cells that have won.
std::vector<slots::LineWin> DavEza::ReadWins(const events::ServerSpinEvent& e, const std::vector<int>& icons)
{
    std::vector<slots::LineWin> wins;
    slots::CellSet won = 0, onLines = 0;
    for (int cell : Ints(e.reply, "figurasPremiadas"))
        if (cell >= 0 && cell < m_Rules.CellCount()) won |= 1u << cell;
    for (int line : Ints(e.reply, "linhasPremiadas")) {
        if (line < 1 || line > int(m_Rules.lines.size())) continue;
        slots::LineWin win = m_Rules.WinOn(line, icons).value_or(slots::LineWin{line, slots::LineWin::NoPay});
        if (!win.cells || win.cells & ~won) { // these rules see something else
            win = {line, slots::LineWin::NoPay};
            for (int cell : m_Rules.lines[std::size_t(line - 1)]) win.cells |= won & 1u << cell;
        }
        onLines |= win.cells;
        wins.push_back(win);
    }
    if (won & ~onLines) wins.push_back({.pay = slots::LineWin::NoPay, .cells = won & ~onLines});
    return wins;
}
