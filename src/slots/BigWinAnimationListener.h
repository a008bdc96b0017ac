#pragma once
#include "core/Events.h"
#include "engine/Component.h"

namespace events {
struct BigWinAnimationComplete : GameEvent {};
}

// Beside the animation of a great win. The animation calls OnAnimationComplete at its end, and everything that waits for it hears of it.
class BigWinAnimationListener final : public Component {
public:
    void OnAnimationComplete() { Events::Instance().Raise(events::BigWinAnimationComplete()); }
};
