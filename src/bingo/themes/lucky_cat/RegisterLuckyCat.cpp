#include "bingo/themes/lucky_cat/RegisterLuckyCat.h"
#include "bingo/themes/lucky_cat/CatDisplays.h"
#include "engine/ComponentTypes.h"

void RegisterLuckyCat(ComponentTypes& types)
{
    types.Register<Rozivedi3AnimatingBalls, Rozivedi3ExtraBallPlaceholder, Rozivedi3FreeEBCat, Rozivedi3CellBlink>();
}
