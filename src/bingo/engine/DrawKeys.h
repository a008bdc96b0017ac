#pragma once
#include "gameserver/ReplyKeys.h"

// The next ball that the server offers. The price may be there without an offer.
inline void ReadOffer(events::BallOffer& offer, const Value& reply)
{
    offer.isExtraBallPendding = Read<bool>(reply, "tembolaextra");
    offer.isMegaBallPending = Read<bool>(reply, "isMegaBall");
    offer.EBPrice = offer.Any() ? Read<double>(reply, "double_ebPrice") : 0;
}
