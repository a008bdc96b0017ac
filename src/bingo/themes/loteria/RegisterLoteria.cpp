#include "bingo/themes/loteria/RegisterLoteria.h"
#include "bingo/themes/loteria/PictureCaller.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void RegisterLoteria(ComponentTypes& types)
{
    types.Register<PictureCaller>();
    types.Add<RandomTurn>("RandomTurn");
}
