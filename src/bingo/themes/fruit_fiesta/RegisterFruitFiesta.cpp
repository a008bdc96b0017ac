#include "bingo/themes/fruit_fiesta/RegisterFruitFiesta.h"
#include "bingo/themes/fruit_fiesta/FruitReel.h"
#include "bingo/themes/fruit_fiesta/RivozaRevez.h"
#include "bingo/themes/fruit_fiesta/RivozaRevezMiniGame.h"
#include "engine/ComponentTypes.h"

void RegisterFruitFiesta(ComponentTypes& types) { types.Register<RivozaRevez, FruitReel, RivozaRevezMiniGame>(); }
