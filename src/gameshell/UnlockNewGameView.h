#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include <functional>
#include <optional>
#include <string>

// A game that a level has opened.
struct UnlockedGame {
    Sprite picture;                                                // its tile's
    std::string view;
    int id = 0;
};

// Presents the game that the new level has opened, and leads there. How the lock springs open is data.
class UnlockNewGameView final : public Component {
public:
    static std::optional<UnlockedGame> GetGameForLevel();          // at the player's level; mostly none
    static inline std::function<std::optional<UnlockedGame>(int level, int loyaltyLevel)> FindGame;    // the lobby tells

    void PlayTheGame();

    Ref<Image> m_GameIcon;

    void Start() override;

private:
    std::optional<UnlockedGame> m_Game;
};
