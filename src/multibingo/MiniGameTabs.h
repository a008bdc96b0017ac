#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "gameserver/RoomEvents.h"
#include "multibingo/RoomMessages.h"

// Shows what a card of the small machine has won: "+120" grows and fades.
class MiniVideoBingoCardWinEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Text> m_PrizeText;
    float Destination = 1.3f, Duration = 0.5f; // how large it gets; seconds until then
};

// Shows the chat beside the cards of a room, or a small bingo machine for the time until the round begins. The machine comes when the
// player has bought cards, and the chat comes back when the round starts, unless a round on the machine is still open.
class MiniGameTabs final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowChat();
    void ShowGame();

    void Awake() override;
    void Start() override;

    Ref<Object> m_ChatView, GameMachine;
    Ref<Button> m_ChatButton, m_GameButton;

private:
    void Show(bool game);
    void OnBought(const events::MultiplayerResponseBuyCard& event)
    {
        if (event.isSuccess && m_Enabled) ShowGame();
    }
    void OnRoundStart(const events::MultiplayerRoundStart&);
    bool m_Enabled = true;
};
