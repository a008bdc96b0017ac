#include "core/SettingsManager.h"
#include "core/Device.h"
#include "core/Localization.h"
#include "engine/Drawing.h"

namespace {
constexpr int LittleMemory = 512; // megabytes for pictures
}

void SettingsManager::Awake()
{
    app().drawing.frameRate = Device::Instance().GraphicsMemory <= LittleMemory ? 30 : 60;
    Events::Instance().AddListener(*this, &SettingsManager::OnLogin);
}

void SettingsManager::OnLogin(const events::SocialLoginEvent&)
{
    auto& localization = Localization::Instance();
    if (localization.SaveLanguage) localization.SaveLanguage(eLanguageCode(localization.CurrentLanguage()));
}
