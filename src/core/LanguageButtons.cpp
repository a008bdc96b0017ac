#include "core/LanguageButtons.h"
#include "core/SceneUtils.h"

void LanguageButtons::Choose(eLocalizationLanguages language)
{
    Localization::Instance().Choose(language);
    SceneUtils::LoadScene(0);
}
