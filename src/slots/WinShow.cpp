#include "slots/WinShow.h"
#include "core/Utils.h"
#include "slots/SlotMachine.h"

const Fields<ShowStyle>& FieldsOf(ShowStyle*)
{
    static const Fields<ShowStyle> fields =
        Fields<ShowStyle>()
            .Add("seconds", &ShowStyle::seconds)
            .Add("together", &ShowStyle::together)
            .Add("inAuto", &ShowStyle::inAuto)
            .Add("passes", &ShowStyle::passes)
            .Add("greatFrom", &ShowStyle::greatFrom)
            .Add("total", &ShowStyle::total)
            .Add("first", &ShowStyle::first);
    return fields;
}

void WinShow::Show()
{
    bool alone = m_Machine.m_ShowStyle.seconds > 0 && !m_Machine.AutoMode() && !m_Machine.m_Wins.empty();
    if (alone) m_Lines = m_Machine.StartRoutine(ShowLines(m_Machine.m_Wins));
    else Light(m_Machine.m_Wins);
}

void WinShow::Hide()
{
    m_Machine.StopRoutine(m_Lines);
    Light({});
    if (m_Machine.m_LinePrize) m_Machine.m_LinePrize->SetActive(false);
}

float WinShow::FirstPass() const
{
    const ShowStyle& style = m_Machine.m_ShowStyle;
    std::size_t alone = m_Lines.Running() && style.together <= 0 ? m_Machine.m_Wins.size() : 0;
    return std::max(style.together, m_Machine.AutoMode() ? style.inAuto : 0) + style.seconds * float(alone);
}

Routine WinShow::ShowLines(std::vector<slots::LineWin> wins)
{
    const ShowStyle& style = m_Machine.m_ShowStyle;
    if (style.together > 0) {
        Light(wins);
        co_await Seconds(style.together);
    }
    for (int pass = 0; pass < style.passes; ++pass)
        for (const slots::LineWin& win : wins) {
            Light({win});
            ShowPrize(win);
            m_Machine.OnLineLit(win);
            co_await Seconds(style.seconds);
        }
}

void WinShow::Light(const std::vector<slots::LineWin>& wins)
{
    if (m_Machine.m_Lines) m_Machine.m_Lines->Show(wins);
    if (m_Machine.m_Joy) m_Machine.m_Joy->SetActive(!wins.empty());
    slots::CellSet cells = 0;
    for (const slots::LineWin& win : wins) cells |= win.cells;
    LightCells(cells);
}

void WinShow::LightCells(slots::CellSet cells)
{
    const auto& icons = m_Machine.m_Icons;
    for (auto& reel : m_Machine.m_Reels) reel->Darken(cells != 0);
    for (int cell = 0; cell < m_Machine.m_Rules.CellCount(); ++cell) {
        // it may be part of a win, but there's nothing to light
        bool blank = m_Machine.m_Rules.blanks && std::size_t(cell) < icons.size() && !icons[std::size_t(cell)];
        if (cells >> cell & 1 && !blank) m_Machine.LightCell(cell);
    }
}

// In the row in which the line crosses the middle.
void WinShow::ShowPrize(const slots::LineWin& win)
{
    Object* prize = m_Machine.m_LinePrize.Get();
    if (!prize) return;
    const slots::Machine& rules = m_Machine.m_Rules;
    double coins = m_Machine.CoinsOf(win);
    prize->SetActive(coins > 0); // some lines only open a game
    if (coins <= 0) return;
    int middle = rules.Reels() / 2, cell = middle;
    for (int each = middle; each < rules.CellCount(); each += rules.Reels())
        if (win.cells >> each & 1) cell = each;
    const auto& reel = m_Machine.m_Reels[std::size_t(middle)];
    int row = cell / rules.Reels();
    // Below the lit symbol and the word at its foot; on the last row above it.
    bool below = row + 1 < rules.rows || row == 0;
    prize->SetWorldPosition(Lerp(reel->PlaceOf(row), reel->PlaceOf(below ? row + 1 : row - 1), below ? 0.64f : 0.5f));
    if (auto* text = prize->GetBelow<Text>()) text->SetText(Utils::FormatBalance(coins));
    prize->SetScale(1);
    PunchScale(*prize, {0.3f, 0.3f}, 0.5f, 3);
}
