#include "slots/lantern_kingdom/RegisterLanternKingdom.h"
#include "engine/ComponentTypes.h"
#include "slots/lantern_kingdom/Kingdom.h"

void RegisterLanternKingdom(ComponentTypes& types)
{
    types.Add<Kingdom, SlotMachine>("Kingdom")
        .Field("meter", &Kingdom::m_Meter).Field("amount", &Kingdom::m_Amount).Field("meterLight", &Kingdom::m_MeterLight).Field("sky", &Kingdom::m_Sky).Field("from", &Kingdom::m_From)
        .Field("lantern", &Kingdom::m_Lantern).Field("flight", &Kingdom::m_Flight).Field("fullSound", &Kingdom::m_FullSound).Field("flySound", &Kingdom::m_FlySound);
}
