#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"

struct LobbyButtonVO;

// Presents the game that the new level has opened, and leads there. How the lock springs open is data.
class UnlockNewGameView final : public Component {
public:
    static void Register(ComponentTypes& types);
    static const LobbyButtonVO* GetGameForLevel(); // at the player's level; mostly none
    void PlayTheGame();

    Ref<Image> m_GameIcon;

    void Start() override;
};
