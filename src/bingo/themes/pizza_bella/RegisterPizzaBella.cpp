#include "bingo/themes/pizza_bella/RegisterPizzaBella.h"
#include "bingo/themes/pizza_bella/BingoRuzi.h"
#include "bingo/themes/pizza_bella/RuziCardManager.h"
#include "bingo/themes/pizza_bella/RuziMiniGameManager.h"
#include "bingo/themes/pizza_bella/RuziWheelController.h"
#include "engine/ComponentTypes.h"

void RegisterPizzaBella(ComponentTypes& types)
{
    types.Register<BingoRuzi, RuziCardManager, RuziBingoCard, RuziWinCaller, RuziWheelController, RuziMiniGameManager>();
}
