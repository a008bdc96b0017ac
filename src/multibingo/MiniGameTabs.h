#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "gameserver/RoomEvents.h"
#include "multibingo/RoomMessages.h"

// What a card of the small machine has won: "+120" grows and fades.
class MiniVideoBingoCardWinEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Text> m_PrizeText;
    float Destination = 1.3f, Duration = 0.5f; // how large it gets, in so many seconds
};

// Beside a room's cards: the chat, or a small machine to play at while the round hasn't begun. It comes when cards are bought, and steps
// aside when the room's own round starts, unless a round on it is still open.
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
