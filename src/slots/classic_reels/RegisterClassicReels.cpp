#include "slots/classic_reels/RegisterClassicReels.h"
#include "engine/ComponentTypes.h"
#include "slots/classic_reels/ClassicSlot.h"

void RegisterClassicReels(ComponentTypes& types)
{
    types.Register<ClassicSlot>();
    types.Add<UIJackpotClassicSlot, UIJackpot>("UIJackpotClassicSlot");
}
