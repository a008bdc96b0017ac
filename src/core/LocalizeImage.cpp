#include "core/LocalizeImage.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

const Fields<LocalizeImage::LocalizationImage>& FieldsOf(LocalizeImage::LocalizationImage*)
{
    using Each = LocalizeImage::LocalizationImage;
    static const Fields<Each> fields = Fields<Each>().Required("language", &Each::m_Language).Required("sprite", &Each::m_LocalizedImage);
    return fields;
}

void LocalizeImage::Awake()
{
    Events::Instance().AddListener(*this, &LocalizeImage::OnLanguage);
    Show();
}

void LocalizeImage::Show()
{
    using enum eLocalizationLanguages;
    auto* image = object().Get<Image>();
    eLocalizationLanguages now = Localization::Instance().CurrentLanguage();
    for (const LocalizationImage& each : m_LocalizedImageArray) {
        if (!image || (each.m_Language != now && !(each.m_Language == Portuguese && now == PortuguesePT))) continue;
        image->SetSprite(each.m_LocalizedImage);
        if (SetNativeSize) image->SetNativeSize();
    }
}
