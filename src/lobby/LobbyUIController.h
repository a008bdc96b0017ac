#pragma once
#include "engine/Button.h"
#include "gameserver/LineEvents.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/TournamentEvents.h"
#include "lobby/LobbyClubButton.h"
#include <functional>
#include <optional>
#include <string>
#include <utility>

// When the animal lottery has a new ticket for the player: a date of the server.
inline const LoginValue<double> NextTicket{"next_lottery_ticket", 0};

// The lobby's buttons for everything but games. Some of them are locked for new players.
class LobbyUIController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void TournamentOnClick(); // dimmed until the list has come
    void ClubBtnOnClick();
    void JogodoBtnOnClick();
    void OpenPopup(std::string name); // tells the player when the game doesn't have it yet

    void Start() override;
    void Update() override;

    Signal<> OnGuestLogin, OnGoogleLogin;
    Ref<Button> m_TournamentArena, m_CollectBtn, m_FriendBtn, m_LoyaltyBtn, m_ClubBtn, m_JogodoBtn, m_JogodoCollectBtn;
    Ref<LobbyClubButton> m_Club;
    Ref<Object> m_RedPoint, m_GoldTournamentNotice;

private:
    void OnArena(const events::ServerResponseTournamentArena&);
    void OnDisconnect(const events::ServerDisconnectEvent& event);
    void OnTickets(const events::CallUpdateUserTicketEvent& event);
};
