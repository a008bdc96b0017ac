#include "lobby/LobbyController.h"
#include "backend/SocialImpl.h"
#include "core/AssetManager.h"
#include "core/QA.h"
#include "core/UIManager.h"
#include "core/events/Line.h"
#include "core/events/Views.h"
#include "engine/ComponentTypes.h"
#include "engine/Scene.h"
#include "gameserver/ServerLine.h"
#include "lobby/GameAssets.h"
#include "lobby/LobbyTabsController.h"
#include <algorithm>

namespace {
const LoginValue<std::int64_t> CurrentClub{"current_club_id", 0}; // the clubs write it
}

void LobbyController::Register(ComponentTypes& types)
{
    types.Add<LobbyController>("LobbyController").Field("tabs", &LobbyController::m_Tabs).Field("loading", &LobbyController::m_Loading);
}

void LobbyController::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LobbyController::OnTile);
    bus.AddListener(*this, &LobbyController::OnTournaments);
    bus.AddListener(*this, &LobbyController::OnSwitch);
    bus.AddListener(*this, &LobbyController::OnLogin);
    bus.AddListener(*this, &LobbyController::OnDisconnect);
    bus.AddListener(*this, &LobbyController::OnJackpots);
    bus.AddListener(*this, &LobbyController::OnClubEvent);
}

void LobbyController::Start()
{
    UIManager::Instance().LoadState(eUIState::Lobby);
    // Without its tiles, the player is led back to the start.
    AssetManager::Instance().GetAssetBundleByName(*this, "game_asset", "game_asset", [this](const TemplateRef& assets) { Build(assets); },
        [] { Events::Instance().Raise(events::ServerConnectionLostEvent(false)); });
}

// The tiles

void LobbyController::Build(const TemplateRef& from)
{
    auto* model = SocialImpl::Instance().Get<LobbyModel>();
    Object* made = model ? from.Create(&object()) : nullptr;
    auto* assets = made ? made->Get<GameAssets>() : nullptr;
    if (!assets) return QA::LogError("The lobby has no games");
    QA::Log("InitializeLobbyView");
    PrepareTiles(*model, *assets);
    const std::pair<eLobbyType, LobbyModel::Tiles> tabs[] = {{eLobbyType::videoBingo, model->LobbyBingoButtons()},
        {eLobbyType::slot, model->LobbySlotsButtons()}, {eLobbyType::multiplayerBingo, model->LobbyMultiplayerButtons()},
        {eLobbyType::favourite, model->LobbyFavButtons()}};
    for (const auto& [type, tiles] : tabs)
        if (auto* tab = Tab(type)) tab->InitializeLobbyView(model->PageHeight, model->PageWidth, tiles, *assets);
    Events::Instance().Raise(events::UILobbyInitializedEvent());
    ShowFirstPage();
    StartRoutine(ShowPictures());
    if (model->IsConnectLobbySFS()) Connect();
}

void LobbyController::PrepareTiles(LobbyModel& model, const GameAssets& assets) const
{
    std::vector<int> happy = model.IsHappyHour() ? model.HappyHourMachineIDs() : std::vector<int>();
    for (const auto& tile : model.LobbyButtons()) {
        tile->Art = assets.Icon(tile->ReferenceID);
        if (tile->NeedsUpdate() &&
            (tile->Overlay.empty() || tile->Overlay == "OVERLAY_NEW_MACHINE_RIBBON" || tile->Overlay == "OVERLAY_VIP"))
            tile->Overlay = "OVERLAY_UPDATE_NOW_RIBBON";
        tile->IsHappyHour = std::ranges::count(happy, tile->id) > 0;
    }
    model.RefreshWaitUnlockGames();
}

// Those that a tab shows as it opens, also the edge of its second page; all others while the player looks at these: reading them takes
// longer than a frame.
void LobbyController::ShowFirstPage() const
{
    if (!m_CurrentLobby) return;
    const Object& screen = object().scene().Root();
    const float edge = screen.ToWorld({screen.LocalRect().Right(), 0}).x;
    for (const auto& tile : m_CurrentLobby->Tiles())
        if (tile && tile->object().ToWorld(tile->object().LocalRect().Min()).x < edge) tile->ShowPicture();
}

Routine LobbyController::ShowPictures()
{
    constexpr int Together = 2;
    std::vector<Ref<LobbyButtonUI>> tiles;
    for (const auto& tab : m_Tabs) tiles.insert(tiles.end(), tab->Tiles().begin(), tab->Tiles().end());
    for (int shown = 0; const auto& tile : tiles) {
        if (shown++ % Together == 0) co_await NextFrame();
        if (tile) tile->ShowPicture();
    }
}

LobbyViewPresenter* LobbyController::Tab(eLobbyType type) const
{
    auto found = std::ranges::find_if(m_Tabs, [&](const auto& tab) { return tab && tab->LobbyType == type; });
    return found == m_Tabs.end() ? nullptr : found->Get();
}

void LobbyController::OnTile(const events::UILobbyButtonClicked& event) { SocialEngine::Instance().LoadGameView(event.name, event.id); }

void LobbyController::OnSwitch(const events::UISwitchLobby& event)
{
    auto type = eLobbyType(event.lobbyType);
    LobbyViewPresenter* shown = Tab(type);
    if (!shown) return;
    for (const auto& tab : m_Tabs) tab->object().SetActive(tab == shown);
    m_CurrentLobby = shown;
    ShowFirstPage();
    LastLobbyType = std::string(EnumName(type));
    if (!m_Jackpots.empty()) shown->AppendJackpotTip(m_Jackpots);
    shown->InitLobbyClubEventIcon(m_ClubEvents);
}

// The connection

SFSLobby* LobbyController::Server() const
{
    auto* line = m_Connected ? object().Get<ServerLine>() : nullptr;
    return line ? static_cast<SFSLobby*>(line->Server()) : nullptr;
}

void LobbyController::Connect()
{
    object().GetOrAdd<ServerLine>().Open(std::make_unique<SFSLobby>()); // closes the old line first
    m_Connected = true;
}

void LobbyController::OnLogin(const events::ServerLoginEvent&)
{
    SFSLobby* server = Server();
    if (!server) return;
    server->CallJackpotInLobby(CurrentClub);
    server->CallUpdateUserTicket();
    if (std::exchange(m_IsWaitCallTournamentAreanData, false)) server->CallTournamentArena();
}

void LobbyController::OnTournaments(const events::UIGetTournamentArenaData&)
{
    if (SFSLobby* server = Server()) return server->CallTournamentArena();
    Connect();
    if (m_Loading) m_Loading->SetActive(true);
    m_IsWaitCallTournamentAreanData = true;
}

void LobbyController::OnDisconnect(const events::ServerDisconnectEvent& event)
{
    if (!event.isLobby) return;
    m_Connected = m_IsWaitCallTournamentAreanData = false;
    if (m_Loading) m_Loading->SetActive(false);
}

void LobbyController::OnJackpots(const events::ServerUpdateJackpotInLobby& event)
{
    m_Jackpots = event.jackpots;
    LobbyModel::UpdateJackpots(m_Jackpots);
    if (m_CurrentLobby) m_CurrentLobby->AppendJackpotTip(m_Jackpots);
}

void LobbyController::OnClubEvent(const events::ServerUpdateClubEventInLobby& event)
{
    m_ClubEvents = event.m_ClubEventMachineList;
    if (m_CurrentLobby) m_CurrentLobby->InitLobbyClubEventIcon(m_ClubEvents);
}
