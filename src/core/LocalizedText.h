#pragma once
#include "core/events/Views.h"
#include "engine/Graphic.h"

// Shows the text of a key on its object's Text where a plain key isn't enough: in capitals, or with something after it.
class LocalizedText : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Start() override { Show(); }
    void LocalizeText(std::string key);

    TextKey m_Key;
    std::string appendText;
    bool m_IsCaps = false, m_IsTitleCase = false;

private:
    void OnLanguage(const events::UILanguageUpdate&) { Show(); }
    void Show();
};
