#include "slots/canary/RegisterCanary.h"
#include "engine/ComponentTypes.h"
#include "slots/canary/ZozovArede.h"

void RegisterCanary(ComponentTypes& types)
{
    types.Add<ZozovArede, SlotMachine>("ZozovArede")
        .Field("cages", &ZozovArede::m_Cages).Field("mouth", &ZozovArede::m_Mouth).Field("hand", &ZozovArede::m_Hand).Call("Draw", &ZozovArede::Draw);
}
