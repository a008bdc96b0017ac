#pragma once
#include "core/Events.h"
#include "engine/Component.h"

namespace events {
struct BigWinAnimationComplete : GameEvent {};
}

// Stands on the animation of a great win, whose last moment calls it: who waits for the end of the show hears of it.
class BigWinAnimationListener final : public Component {
public:
    void OnAnimationComplete() { Events::Instance().Raise(events::BigWinAnimationComplete()); }
};
