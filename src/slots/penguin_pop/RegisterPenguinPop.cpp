#include "slots/penguin_pop/RegisterPenguinPop.h"
#include "engine/ComponentTypes.h"
#include "slots/penguin_pop/DavEza.h"
#include "slots/penguin_pop/LaunchGame.h"

void RegisterPenguinPop(ComponentTypes& types)
{
    types.Add<DavEza, SlotMachine>("DavEza");
    types.Register<LaunchGame>();
}
