#pragma once
#include "gameserver/ReplyKeys.h"

// The next ball that the server offers. A draw names a price for extra balls only, all that follows it also for mega balls.
inline void ReadOffer(events::BallOffer& offer, const Value& reply, bool megaToo)
{
    offer.isExtraBallPendding = Read<bool>(reply, "tembolaextra");
    offer.isMegaBallPending = Read<bool>(reply, "isMegaBall");
    offer.EBPrice = offer.isExtraBallPendding || (megaToo && offer.isMegaBallPending) ? Read<double>(reply, "double_ebPrice") : 0;
}
