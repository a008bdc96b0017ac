#pragma once
#include "engine/Component.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include "engine/Value.h"
#include <map>
#include <string>
#include <string_view>

// Finds the pictures of the games' tiles, and the templates that can lie on a tile, by the names that the server uses. It is part of
// the template "game_asset", which can also come from a bundle.
class GameAssets final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef Find(const std::string& name) const; // empty when there is none
    // The picture's name. Games without a picture have that of a game that is still to come.
    std::string Icon(const std::string& referenceID) const;
    Sprite Theme(const std::string& referenceID, std::string_view picture) const; // from the game's own folder; empty when it has none

    void Awake() override;

    std::string m_Games; // the file with the list of games
    std::map<std::string, TemplateRef> m_Templates;

private:
    std::map<std::string, std::string> m_Icons, m_Themes; // by ReferenceID
};
