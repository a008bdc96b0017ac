#include "core/LanguageButtons.h"
#include "core/Device.h"
#include "core/SceneUtils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

void LanguageButtons::Register(ComponentTypes& types)
{
    types.Add<LanguageButtons>("LanguageButtons").Call("Choose", &LanguageButtons::Choose);
}

void LanguageButtons::Awake() { object().SetActive(Device::Instance().EnableQAMode); }

void LanguageButtons::Choose(eLocalizationLanguages language)
{
    Localization::Instance().Choose(language);
    SceneUtils::LoadScene(0);
}
