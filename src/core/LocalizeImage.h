#pragma once
#include "core/Localization.h"
#include "core/events/Views.h"
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Sprite.h"
#include <vector>

// Gives its object's Image the picture of the player's language.
class LocalizeImage : public Component {
public:
    static void Register(ComponentTypes& types);
    struct LocalizationImage {
        eLocalizationLanguages m_Language = eLocalizationLanguages::English;
        Sprite m_LocalizedImage;
    };

    void Awake() override;

    std::vector<LocalizationImage> m_LocalizedImageArray; // the last one that fits is shown
    bool SetNativeSize = true;

protected:
    virtual void Show();
    void Put(const Sprite& picture);

private:
    void OnLanguage(const events::UILanguageUpdate&) { Show(); }
};

const Fields<LocalizeImage::LocalizationImage>& FieldsOf(LocalizeImage::LocalizationImage*);
