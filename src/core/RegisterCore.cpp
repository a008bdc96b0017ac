#include "core/RegisterCore.h"
#include "core/DebugLabel.h"
#include "core/LanguageButtons.h"
#include "core/LocalizeImage.h"
#include "core/LocalizedText.h"
#include "core/ObjectPool.h"
#include "core/SettingsManager.h"
#include "engine/ComponentTypes.h"

void RegisterCore(ComponentTypes& types)
{
    RegisterTexts(types);
    RegisterManagers(types);
    RegisterSounds(types);
    types.Add<SettingsManager>("SettingsManager");
    types.Add<ObjectPool>("ObjectPool")
        .Field("templates", &ObjectPool::m_ObjectTemplates).Field("amounts", &ObjectPool::m_AmountToBuffer).Field("defaultAmount", &ObjectPool::m_DefaultBufferAmount);
    types.Add<DebugLabel>("DebugLabel").Field("writeToFile", &DebugLabel::m_WriteToFile).Field("printToScreen", &DebugLabel::m_PrintToScreen);
}

void RegisterTexts(ComponentTypes& types)
{
    types.Add<LocalizedText>("LocalizedText")
        .Field("key", &LocalizedText::m_Key).Field("caps", &LocalizedText::m_IsCaps).Field("titleCase", &LocalizedText::m_IsTitleCase)
        .Field("append", &LocalizedText::appendText).Call("LocalizeText", &LocalizedText::LocalizeText);
    types.Add<LanguageButtons>("LanguageButtons").Call("Choose", &LanguageButtons::Choose);
    types.Add<LocalizeImage>("LocalizeImage")
        .Field("picture", &LocalizeImage::m_LocalizedImageArray).Field("nativeSize", &LocalizeImage::SetNativeSize);
}
