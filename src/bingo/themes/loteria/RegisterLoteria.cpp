#include "bingo/themes/loteria/RegisterLoteria.h"
#include "bingo/themes/loteria/PictureCaller.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void RegisterLoteria(ComponentTypes& types)
{
    types.Add<PictureCaller>("PictureCaller").Field("name", &PictureCaller::m_Name);
    types.Add<RandomTurn>("RandomTurn");
}
