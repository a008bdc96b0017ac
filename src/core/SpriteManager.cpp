#include "core/SpriteManager.h"
#include "core/AssetManager.h"
#include "engine/ComponentTypes.h"
#include "engine/EnumNames.h"

void SpritesData::Register(ComponentTypes& types)
{
    types.Add<SpritesData>("SpritesData")
        .Field("localized", &SpritesData::m_Localized)
        .Field("picture", &SpritesData::m_LocalizedImageArray);
}

Sprite SpritesData::GetSprite(eLocalizationLanguages language) const
{
    if (m_Localized)
        for (const auto& each : m_LocalizedImageArray)
            if (each.m_Language == language) return each.m_LocalizedImage;
    return m_LocalizedImageArray.empty() ? Sprite() : m_LocalizedImageArray.front().m_LocalizedImage;
}

eLocalizationLanguages SpriteManager::Language()
{
    using enum eLocalizationLanguages;
    switch (auto language = Localization::Instance().CurrentLanguage()) {
    case French:
    case Italian: return English;
    case PortuguesePT: return Portuguese;
    default: return language;
    }
}

void SpriteManager::GetSprite(Component& owner, SpriteAssetBundleType sheet, std::string name, Found found)
{
    std::string bundle(EnumName(sheet));
    auto tell = [this, sheet, name = std::move(name), found = std::move(found)] {
        const Object* entry = m_Sheets[sheet]->Child(name);
        if (auto* data = entry ? entry->Get<SpritesData>() : nullptr) found(data->GetSprite(Language()));
    };
    if (m_Sheets[sheet]) return tell();
    AssetManager::Instance().GetAssetBundleByName(owner, bundle, bundle, [this, sheet, tell](const TemplateRef& asset) {
        if (!m_Holder) {
            m_Holder = object().AddChild("Sheets");
            m_Holder->SetActive(false);
        }
        if (!m_Sheets[sheet]) m_Sheets[sheet] = asset.Create(m_Holder.Get());
        if (m_Sheets[sheet]) tell();
    });
}
