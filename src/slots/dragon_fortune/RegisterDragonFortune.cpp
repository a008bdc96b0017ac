#include "slots/dragon_fortune/RegisterDragonFortune.h"
#include "engine/ComponentTypes.h"
#include "slots/dragon_fortune/CoinGame.h"
#include "slots/dragon_fortune/DeVaViSlotsMachine.h"

void RegisterDragonFortune(ComponentTypes& types) { types.Register<DeVaViSlotsMachine, CoinGame>(); }
