#include "slots/RegisterSlots.h"
#include "engine/ComponentTypes.h"
#include "slots/classic/ClassicSlot.h"

void RegisterSlots(ComponentTypes& types)
{
    types.Add<ScrollReel>("ScrollReel")
        .Field("tiles", &ScrollReel::m_Tiles).Field("tile", &ScrollReel::m_Tile).Field("marker", &ScrollReel::m_Marker).Field("light", &ScrollReel::m_LightFrame)
        .Field("stepTime", &ScrollReel::m_StepTime).Field("fastStepTime", &ScrollReel::m_FastStepTime).Field("bounceTime", &ScrollReel::m_BounceTime)
        .Field("turnsInSuspense", &ScrollReel::m_TurnsInSuspense);
    types.Add<SlotMachine, GameMachine>("SlotMachine")
        .Field("reels", &SlotMachine::m_Reels).Field("plan", &SlotMachine::m_Plan).Field("rollSound", &SlotMachine::m_RollSound).Field("stopSound", &SlotMachine::m_StopSound);
    types.Add<ClassicSlot, SlotMachine>("ClassicSlot")
        .Field("lever", &ClassicSlot::m_Lever).Field("stopSounds", &ClassicSlot::m_StopSounds).Field("greatFrom", &ClassicSlot::BIG_WIN).Field("jackpots", &ClassicSlot::m_Jackpots)
        .Call("Pull", &ClassicSlot::Pull);
    types.Add<UIJackpotClassicSlot, UIJackpot>("UIJackpotClassicSlot");
}
