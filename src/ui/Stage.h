#pragma once
#include "engine/App.h"
#include "engine/Component.h"
#include <cstdint>
#include <vector>

// What may have the screen, in the order in which the player sees it.
enum class Act : std::uint8_t {
    Asked, // the player has asked for it, or can't go on without it
    Round, // from his press on "Play" until he has seen what he won; the machine's gate orders what belongs to it
    Prize, // what the round has brought besides: a jackpot
    Level, // a new level, and what it opens
    News,  // whatever else comes by itself
    Hint   // a host who only speaks: nobody waits until he has finished
};

// Who has the screen, and who waits for it. The first three acts never wait. All others ask in each frame until it is their turn:
//
//   co_await Until([this] { return Stage::Instance().Enter(*this, Act::Level); });
//   ...
//   Stage::Instance().Leave(*this);
class Stage {
public:
    static Stage& Instance() { return Service<Stage>(); }
    bool Enter(Component& who, Act act); // false: somebody else has it, or comes first
    void Want(Component& who, Act act);  // later acts wait from now on
    void Leave(Component& who);          // needless for what is destroyed
    bool IsWanted() const;               // by something that the player should see before another round begins by itself

private:
    struct Turn {
        Ref<Component> who;
        Act act;
        bool has = false;
        bool Counts() const { return who && (!has || who->ActiveAndEnabled()); }
    };
    std::vector<Turn> m_Turns;
};
