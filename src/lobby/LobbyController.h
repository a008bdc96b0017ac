#pragma once
#include "gameserver/JackpotEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/SFSLobby.h"
#include "lobby/LobbyEvents.h"
#include "lobby/LobbyViewPresenter.h"
#include "models/LobbyEvents.h"
#include <map>
#include <vector>

// The lobby. It fills the four tabs with the player's games, opens the game whose tile is tapped, and keeps a connection that tells of
// jackpots, club events and tournaments.
class LobbyController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Start() override;
    const std::vector<Ref<LobbyViewPresenter>>& Tabs() const { return m_Tabs; }

    std::vector<Ref<LobbyViewPresenter>> m_Tabs;
    Ref<Object> m_Loading; // shown while the player waits for tournaments and the connection isn't there yet

private:
    void Build(const TemplateRef& assets);
    void PrepareTiles(LobbyModel& model, const GameAssets& assets) const;
    void ShowFirstPage() const;
    Routine ShowPictures();
    void Connect();
    LobbyViewPresenter* Tab(eLobbyType type) const;

    void OnTile(const events::UILobbyButtonClicked& event);
    void OnSwitch(const events::UISwitchLobby& event);
    void OnTournaments(const events::UIGetTournamentArenaData&);
    void OnLogin(const events::ServerLoginEvent&);
    void OnDisconnect(const events::ServerDisconnectEvent& event);
    void OnJackpots(const events::ServerUpdateJackpotInLobby& event);
    void OnClubEvent(const events::ServerUpdateClubEventInLobby& event);

    SFSLobby* Server() const;
    Ref<LobbyViewPresenter> m_CurrentLobby;
    std::map<int, double> m_Jackpots;
    std::vector<int> m_ClubEvents; // ids of games in which the player's club has an event
    bool m_Connected = false, m_IsWaitCallTournamentAreanData = false;
};
