#pragma once
#include "bingo/engine/CardStyle.h"
#include "core/events/Play.h"
#include "engine/Component.h"
#include <deque>
#include <vector>

class CardManager;

// Tells displays and the machine what the cards have won, beside the CardManager. Its WinStyle says when: at once, after all marks, or one
// win in each frame. A theme may hold wins back until it calls Tell.
class WinTeller final : public Component {
public:
    // all: patterns that the card has won so far; isNew: this one the first time in this round
    void Add(events::GPCardWinEvent win, std::vector<std::shared_ptr<const Paytable>> all, bool isNew);
    void CardsAreMarked(); // all of them, by the balls that have come
    void Tell();
    void Forget() { m_Wins.clear(); }

private:
    struct Win {
        events::GPCardWinEvent told;
        std::vector<std::shared_ptr<const Paytable>> all;
        bool isNew;
    };
    CardManager& Cards() const;
    bool MayTell(const Win& win) const;
    static void Raise(const Win& win);
    Routine TellOneByOne();

    std::deque<Win> m_Wins; // not told yet
    RoutineHandle m_Telling;
};
