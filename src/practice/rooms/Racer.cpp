#include "practice/rooms/Racer.h"
#include <algorithm>

namespace practice {

void Racer::Pass(double seconds)
{
    bool stands = Active("freezeTime") || Active("chooseOneFromMulti");
    for (Effect& effect : effects) effect.left -= seconds;
    std::erase_if(effects, [](const Effect& effect) { return effect.left <= 0; });
    if (stands) return;
    left -= seconds;
    nextBall -= seconds;
}

Racer::Effect* Racer::Active(std::string_view type)
{
    auto found = std::ranges::find(effects, type, &Effect::type);
    return found == effects.end() ? nullptr : &*found;
}

}
