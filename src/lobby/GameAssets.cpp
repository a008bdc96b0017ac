#include "lobby/GameAssets.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "rules/DataFile.h"

void GameAssets::Register(ComponentTypes& types)
{
    types.Add<GameAssets>("GameAssets").Field("games", &GameAssets::m_Games).Field("overlay", &GameAssets::m_Templates);
}

void GameAssets::Awake()
{
    Value games = ReadDataFile(app().files, m_Games);
    for (std::size_t i = 0; i < games.Size(); ++i) {
        std::string name = games[i]["referenceID"].Text();
        m_Icons[name] = games[i]["art"].Text();
        if (games[i].Has("theme")) m_Themes[name] = games[i]["theme"].Text();
    }
}

TemplateRef GameAssets::Find(const std::string& name) const
{
    auto found = m_Templates.find(name);
    return found == m_Templates.end() ? TemplateRef() : found->second;
}

std::string GameAssets::Icon(const std::string& referenceID) const
{
    auto found = m_Icons.find(referenceID);
    return found == m_Icons.end() ? "tiles/coming_soon_empty" : found->second;
}

Sprite GameAssets::Theme(const std::string& referenceID, std::string_view picture) const
{
    auto found = m_Themes.find(referenceID);
    return found == m_Themes.end() ? Sprite() : Sprite(found->second + "/" + std::string(picture));
}
