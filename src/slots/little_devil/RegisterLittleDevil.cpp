#include "slots/little_devil/RegisterLittleDevil.h"
#include "engine/ComponentTypes.h"
#include "slots/little_devil/DevilGame.h"

void RegisterLittleDevil(ComponentTypes& types) { types.Register<DevilGame>(); }
