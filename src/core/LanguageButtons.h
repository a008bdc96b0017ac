#pragma once
#include "core/Localization.h"
#include "engine/Component.h"

// The testers' row of languages. Only they see it.
class LanguageButtons final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Choose(eLocalizationLanguages language);
};
