#include "app/RegisterFeatures.h"
#include "app/Quillmar.h"
#include "core/RegisterCore.h"
#include "engine/ComponentTypes.h"
#include "ui/RegisterUI.h"

void RegisterFeatures(ComponentTypes& types)
{
    RegisterCore(types);
    types.Add<Quillmar, SocialEngine>("Quillmar");
    RegisterUI(types);
}
