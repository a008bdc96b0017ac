#pragma once
#include "engine/Component.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include "engine/Value.h"
#include <map>
#include <string>
#include <string_view>

// The pictures of the games' tiles, and what can lie on a tile, by the names that the server uses. Sits on the template
// "game_asset", which may come from a bundle.
class GameAssets final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef Find(const std::string& name) const;                              // none when there is no such thing
    Sprite Icon(const std::string& referenceID) const;                            // that of a game to come when it has none
    Sprite Theme(const std::string& referenceID, std::string_view picture) const; // from the game's own folder, if it has one

    void Awake() override;

    std::string m_Games; // the list of games in data
    std::map<std::string, TemplateRef> m_Templates;

private:
    std::map<std::string, std::string> m_Icons, m_Themes; // by ReferenceID
};
