#include "slots/canary_cage/RegisterCanaryCage.h"
#include "engine/ComponentTypes.h"
#include "slots/canary_cage/ZozovArede.h"

void RegisterCanaryCage(ComponentTypes& types)
{
    types.Add<ZozovArede, SlotMachine>("ZozovArede")
        .Field("cages", &ZozovArede::m_Cages).Field("mouth", &ZozovArede::m_Mouth).Field("hand", &ZozovArede::m_Hand).Call("Draw", &ZozovArede::Draw);
}
