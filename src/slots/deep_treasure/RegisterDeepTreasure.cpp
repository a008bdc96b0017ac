#include "slots/deep_treasure/RegisterDeepTreasure.h"
#include "engine/ComponentTypes.h"
#include "slots/deep_treasure/MapGame.h"
#include "slots/deep_treasure/ShellGame.h"
#include "slots/deep_treasure/UnderWaterMachine.h"

void RegisterDeepTreasure(ComponentTypes& types)
{
    types.Add<UnderWaterMachine, SlotMachine>("UnderWaterMachine")
        .Field("ship", &UnderWaterMachine::m_Ship).Field("way", &UnderWaterMachine::m_Way).Field("sailSound", &UnderWaterMachine::m_SailSound);
    types.Add<MapGame, BonusGame>("MapGame")
        .Field("offer", &MapGame::m_Offer).Field("marks", &MapGame::m_Marks).Field("counter", &MapGame::m_Counter)
        .Field("doubleSound", &MapGame::m_DoubleSound).Call("Choose", &MapGame::Choose).Call("Double", &MapGame::Double);
    types.Add<ShellGame, BonusGame>("ShellGame").Field("shells", &ShellGame::m_Shells).Field("pickSound", &ShellGame::m_PickSound).Call("Pick", &ShellGame::Pick);
}
