#include "engine/RegisterEngine.h"
#include "engine/Sound.h"

void RegisterEngine(ComponentTypes& types)
{
    RegisterGraphics(types);
    RegisterMotion(types);
    RegisterControls(types);
    RegisterSound(types);
    RegisterGallery(types);
}
