#include "slots/deep_treasure/RegisterDeepTreasure.h"
#include "engine/ComponentTypes.h"
#include "slots/deep_treasure/MapGame.h"
#include "slots/deep_treasure/ShellGame.h"
#include "slots/deep_treasure/UnderWaterMachine.h"

void RegisterDeepTreasure(ComponentTypes& types) { types.Register<UnderWaterMachine, MapGame, ShellGame>(); }
