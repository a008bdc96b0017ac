#include "core/RegisterCore.h"
#include "core/DebugLabel.h"
#include "core/DeviceLog.h"
#include "core/LanguageButtons.h"
#include "core/LocalizeImage.h"
#include "core/LocalizedText.h"
#include "core/ObjectPool.h"
#include "core/SettingsManager.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "engine/Particles.h"

void RegisterCore(ComponentTypes& types)
{
    RegisterTexts(types);
    RegisterManagers(types);
    RegisterSounds(types);
    types.Add<SettingsManager>("SettingsManager");
    types.Add<DeviceLog>("DeviceLog");
    types.Register<ObjectPool, DebugLabel>();
    Service<ParticleSwitch>().isOn = [] { return Storage::Instance().VisualEffects != 0; };
}

void RegisterTexts(ComponentTypes& types) { types.Register<LocalizedText, LanguageButtons, LocalizeImage>(); }
