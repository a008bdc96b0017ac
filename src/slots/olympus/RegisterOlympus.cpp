#include "slots/olympus/RegisterOlympus.h"
#include "engine/ComponentTypes.h"
#include "slots/olympus/OlympusMachine.h"

void RegisterOlympus(ComponentTypes& types)
{
    types.Add<OlympusMachine, SlotMachine>("OlympusMachine")
        .Field("lamps", &OlympusMachine::m_Lamps).Field("gods", &OlympusMachine::m_Gods).Field("skies", &OlympusMachine::m_Skies)
        .Field("levelSound", &OlympusMachine::m_LevelSound).Field("godSound", &OlympusMachine::m_GodSound);
}
