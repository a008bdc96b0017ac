#pragma once
#include "core/Localization.h"
#include "engine/Component.h"

// The testers' row of languages.
class LanguageButtons final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Choose(eLocalizationLanguages language);
};
