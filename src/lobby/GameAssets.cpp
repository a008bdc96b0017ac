#include "lobby/GameAssets.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"

void GameAssets::Awake()
{
    Value games = ReadJson(app().files.Read(m_Games).value_or("")).value_or(Value());
    for (std::size_t i = 0; i < games.Size(); ++i) m_Icons[games[i]["referenceID"].Text()] = games[i]["art"].Text();
}

TemplateRef GameAssets::Find(const std::string& name) const
{
    auto found = m_Templates.find(name);
    return found == m_Templates.end() ? TemplateRef() : found->second;
}

Sprite GameAssets::Icon(const std::string& referenceID) const
{
    auto found = m_Icons.find(referenceID);
    return Sprite(found == m_Icons.end() ? "tiles/coming_soon_empty" : found->second);
}
