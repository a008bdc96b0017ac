#include "slots/penguin_pop/RegisterPenguinPop.h"
#include "engine/ComponentTypes.h"
#include "slots/penguin_pop/DavEza.h"
#include "slots/penguin_pop/LaunchGame.h"

void RegisterPenguinPop(ComponentTypes& types)
{
    types.Add<DavEza, SlotMachine>("DavEza");
    types.Add<LaunchGame, BonusGame>("LaunchGame")
        .Field("flight", &LaunchGame::m_Flight).Field("ramp", &LaunchGame::m_Ramp).Field("penguin", &LaunchGame::m_Penguin).Field("baskets", &LaunchGame::m_Baskets)
        .Field("marks", &LaunchGame::m_Marks).Field("clock", &LaunchGame::m_Clock).Field("seconds", &LaunchGame::m_Seconds)
        .Field("flySound", &LaunchGame::m_FlySound).Field("hitSound", &LaunchGame::m_HitSound).Field("missSound", &LaunchGame::m_MissSound).Call("Launch", &LaunchGame::Launch);
}
