#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"

struct LobbyButtonVO;

// Presents the game that the new level has opened, with a button that leads there.
class UnlockNewGameView final : public Component {
public:
    static void Register(ComponentTypes& types);
    static const LobbyButtonVO* GetGameForLevel(); // the one that opens at the player's level, or null
    static void Open();                            // if there is one
    void PlayTheGame();

    Ref<Image> m_GameIcon;
    Ref<Text> m_GameName;

    void Start() override;

private:
    int m_Game = 0; // in a live room the next level may come before the player has seen this one's
};
