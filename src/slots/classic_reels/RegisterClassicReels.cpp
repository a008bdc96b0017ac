#include "slots/classic_reels/RegisterClassicReels.h"
#include "engine/ComponentTypes.h"
#include "slots/classic_reels/ClassicSlot.h"

void RegisterClassicReels(ComponentTypes& types)
{
    types.Add<ClassicSlot, SlotMachine>("ClassicSlot")
        .Field("stopSounds", &ClassicSlot::m_StopSounds).Field("greatFrom", &ClassicSlot::BIG_WIN).Field("jackpots", &ClassicSlot::m_Jackpots);
    types.Add<UIJackpotClassicSlot, UIJackpot>("UIJackpotClassicSlot");
}
