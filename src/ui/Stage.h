#pragma once
#include "engine/App.h"
#include "engine/Component.h"
#include <cstdint>
#include <vector>

// What may have the screen, in the order in which the player sees it.
enum class Act : std::uint8_t {
    Asked, // the player has asked for it, or can't go on without it
    Round, // from "Play" until the player has seen the win. Its games and celebrations have their order from the machine
    Prize, // what the round has won besides, such as a jackpot
    Level, // a new level, and what it opens
    News,  // anything else that comes by itself
    Hint   // a host who speaks. Nothing else waits for the end of the speech
};

// Decides what is shown next. The first three acts never wait; whoever shows anything else asks in each frame until its turn has come:
//
//   co_await Until([this] { return Stage::Instance().Enter(*this, Act::Level); });
//   ...
//   Stage::Instance().Leave(*this);
class Stage {
public:
    static Stage& Instance() { return Service<Stage>(); }
    bool Enter(Component& who, Act act); // true: its turn has come, and lasts until it leaves or is destroyed
    void Want(Component& who, Act act);  // keeps later acts waiting before it can ask itself
    void Leave(Component& who);
    bool IsWanted() const; // something is shown or waits that the player should see before auto play goes on

private:
    struct Turn {
        Ref<Component> who;
        Act act;
        bool has = false;
        bool Counts() const { return who && (!has || who->ActiveAndEnabled()); }
    };
    std::vector<Turn> m_Turns;
};
