#include "core/LanguageButtons.h"
#include "core/SceneUtils.h"
#include "engine/ComponentTypes.h"

void LanguageButtons::Register(ComponentTypes& types)
{
    types.Add<LanguageButtons>("LanguageButtons").Call("Choose", &LanguageButtons::Choose);
}

void LanguageButtons::Choose(eLocalizationLanguages language)
{
    Localization::Instance().Choose(language);
    SceneUtils::LoadScene(0);
}
