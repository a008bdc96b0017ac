#include "bingo/engine/WinTeller.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/MarkingEvents.h"
#include "engine/Object.h"
#include <algorithm>

using Told = WinStyle::Told;

CardManager& WinTeller::Cards() const { return *object().Get<CardManager>(); }

void WinTeller::Add(events::GPCardWinEvent win, std::vector<PaytableRef> all, bool isNew)
{
    m_Wins.push_back({std::move(win), std::move(all), isNew});
    if (Cards().m_WinStyle.told != Told::AfterMarks) Tell();
}

void WinTeller::CardsAreMarked()
{
    if (Cards().m_WinStyle.told == Told::AfterMarks) Tell();
}

bool WinTeller::MayTell(const Win& win) const { return Cards().MayTell(*win.told.paytable); }

void WinTeller::Raise(const Win& win)
{
    events::GPPaytableWinMarking marking;
    marking.paytable = win.told.paytable;
    marking.paytables = win.all;
    marking.card = win.told.card;
    Events::Instance().Raise(marking);
    if (win.isNew) Events::Instance().Raise(win.told);
}

void WinTeller::Tell()
{
    if (Cards().m_WinStyle.told == Told::OneAFrame) {
        if (!m_Telling.Running()) m_Telling = StartRoutine(TellOneByOne());
        return;
    }
    std::deque<Win> waiting = std::exchange(m_Wins, {}), now;
    for (Win& win : waiting) (MayTell(win) ? now : m_Wins).push_back(std::move(win));
    if (Cards().m_WinStyle.told == Told::AfterMarks) // new ones come first
        for (Win& win : now)
            if (std::exchange(win.isNew, false)) Events::Instance().Raise(win.told);
    for (const Win& win : now) Raise(win);
}

Routine WinTeller::TellOneByOne()
{
    while (true) {
        auto next = std::ranges::find_if(m_Wins, [&](const Win& win) { return MayTell(win); });
        if (next == m_Wins.end()) co_return;
        Win win = std::move(*next);
        m_Wins.erase(next);
        Raise(win);
        co_await NextFrame();
    }
}
