#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include <string>

struct LobbyButtonVO;

// Presents the game that the new level has opened, and leads there. How the lock springs open is data.
class UnlockNewGameView final : public Component {
public:
    static const LobbyButtonVO* GetGameForLevel();                 // at the player's level; mostly none
    void PlayTheGame();

    Ref<Image> m_GameIcon;
    std::string m_Games;                                           // the list of games in data

    void Start() override;
};
