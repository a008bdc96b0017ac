#pragma once
#include "core/LocalizeImage.h"
#include "core/Manager.h"
#include <functional>
#include <map>
#include <string>
#include <vector>

enum class SpriteAssetBundleType { game_asset, btnicon_asset, mission_asset }; // names of sheets and of their bundles

// One entry of a sheet of pictures: one for each language, or for all.
class SpritesData final : public Component {
public:
    static void Register(ComponentTypes& types);
    Sprite GetSprite(eLocalizationLanguages language) const;

    bool m_Localized = true;
    std::vector<LocalizeImage::LocalizationImage> m_LocalizedImageArray;
};

// Pictures by name, out of sheets that come as bundles. A sheet is a template whose children are the entries.
class SpriteManager : public Manager<SpriteManager> {
public:
    static constexpr const char* ObjectName = "Pictures";
    using Found = std::function<void(const Sprite& sprite)>;

    // Finds a picture in the player's language, at once if the sheet is here already. Nothing happens when it has no such entry.
    void GetSprite(Component& owner, SpriteAssetBundleType sheet, std::string name, Found found);

private:
    static eLocalizationLanguages Language(); // some languages share their pictures

    Ref<Object> m_Holder; // the sheets sleep below it
    std::map<SpriteAssetBundleType, Ref<Object>> m_Sheets;
};
