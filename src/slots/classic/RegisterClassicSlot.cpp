#include "slots/classic/RegisterClassicSlot.h"
#include "engine/ComponentTypes.h"
#include "slots/classic/ClassicSlot.h"

void RegisterClassicSlot(ComponentTypes& types)
{
    types.Add<ClassicSlot, SlotMachine>("ClassicSlot")
        .Field("stopSounds", &ClassicSlot::m_StopSounds).Field("greatFrom", &ClassicSlot::BIG_WIN).Field("jackpots", &ClassicSlot::m_Jackpots);
    types.Add<UIJackpotClassicSlot, UIJackpot>("UIJackpotClassicSlot");
}
