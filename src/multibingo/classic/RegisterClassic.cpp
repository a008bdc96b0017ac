#include "multibingo/classic/RegisterClassic.h"
#include "engine/ComponentTypes.h"
#include "multibingo/classic/Multiplayer.h"
#include "multibingo/classic/MultiplayerQA.h"
#include "multibingo/classic/PowerUpInfo.h"

void RegisterClassic(ComponentTypes& types)
{
    types.Register<HallTill, Multiplayer, MultiplayerEndScreen, PowerUpInfo, MultiplayerRoomInfo>();
#ifndef NDEBUG
    types.Register<MultiplayerQA>();
#endif
}
