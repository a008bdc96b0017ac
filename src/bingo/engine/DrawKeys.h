#pragma once
#include "gameserver/ReplyKeys.h"

// What all replies that draw balls have in common.
inline constexpr ReplyKey BallsKeys[] = {{"bolas", "numbers", Kind::Bytes, When::Always}, {"extra", "EBAmount", Kind::Int, When::Always}};
inline constexpr ReplyKey OfferKeys[] = {
    {"tembolaextra", "isExtraBallPendding", Kind::Bool, When::Always},
    {"isMegaBall", "isMegaBallPending", Kind::Bool, When::Always},
};

// What the games have in them that patterns open.
inline constexpr ReplyKey GameKeys[] = {
    {"bonus", "bonus"}, {"music_bonus", "music_bonus"}, {"hat_bonus", "hat_bonus"}, {"wheel", "wheel"}, {"wheel_bonus", "wheel_bonus"}};

// The price of the next ball, while one is offered.
inline double Price(const Value& reply, bool megaToo)
{
    bool offered = Read<bool>(reply, "tembolaextra") || (megaToo && Read<bool>(reply, "isMegaBall"));
    return offered ? Read<double>(reply, "double_ebPrice") : 0;
}
