#include "core/LocalizeImage.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

const Fields<LocalizeImage::LocalizationImage>& FieldsOf(LocalizeImage::LocalizationImage*)
{
    using Each = LocalizeImage::LocalizationImage;
    static const Fields<Each> fields = Fields<Each>().Required("language", &Each::m_Language).Required("sprite", &Each::m_LocalizedImage);
    return fields;
}

void LocalizeImage::Register(ComponentTypes& types)
{
    types.Add<LocalizeImage>("LocalizeImage")
        .Field("picture", &LocalizeImage::m_LocalizedImageArray)
        .Field("nativeSize", &LocalizeImage::SetNativeSize);
}

void LocalizeImage::Awake()
{
    Events::Instance().AddListener(*this, &LocalizeImage::OnLanguage);
    Show();
}

void LocalizeImage::Show()
{
    using enum eLocalizationLanguages;
    eLocalizationLanguages now = Localization::Instance().CurrentLanguage();
    for (const LocalizationImage& each : m_LocalizedImageArray)
        if (each.m_Language == now || (each.m_Language == Portuguese && now == PortuguesePT)) Put(each.m_LocalizedImage);
}

void LocalizeImage::Put(const Sprite& picture)
{
    auto* image = object().Get<Image>();
    if (!image) return;
    image->SetSprite(picture);
    if (SetNativeSize) image->SetNativeSize();
}
