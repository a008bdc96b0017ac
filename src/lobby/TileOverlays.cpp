#include "lobby/TileOverlays.h"
#include "backend/SocialImpl.h"
#include "lobby/LobbyButtonUI.h"
#include "lobby/LobbyIconLoyaltyLock.h"
#include "lobby/LobbyMachineDownloader.h"
#include "lobby/MultiplayerButton.h"
#include "lobby/TileLabels.h"
#include "lobby/WatchAdButton.h"
#include "models/Adverts.h"
#include "models/TutorialManager.h"

namespace {

using Cell = LobbyButtonUI;

bool IsOpenRoom(const Cell& cell) { return cell.Tile().MachineType == LobbyButtonVO::EMachineType::MultiPlayer && !cell.IsComingSoon(); }
bool CanDownload(const Cell& cell) { return cell.Tile().IsRemoteDownload; }
bool HasOverlay(const Cell& cell) { return !cell.Tile().Overlay.empty(); }
bool NeedsLevel(const Cell& cell) { return cell.Tile().NeedsLevel() && !cell.IsWaitUnlock; } // the other locks have overlays of their own
bool HasHappyHour(const Cell& cell) { return cell.Tile().IsHappyHour && !cell.OverlayObj && !cell.IsComingSoon(); }

// Some locked games can be opened with a video. An opened one shows how long it stays open.
bool OffersVideo(const Cell& cell)
{
    const LobbyButtonVO& tile = cell.Tile();
    return cell.Lock && !cell.OverlayObj && TutorialManager::Instance().IsFinish(TutorialManager::ads_unlock_machine) &&
        (LobbyModel::LockGameIsShortOpen(tile) ||
            (tile.IsWaitUnlock && Adverts::Instance().HasVideo(LobbyModel::UnlockPlacement, tile.id)));
}

void StartDownloader(Cell& cell, Object& overlay)
{
    if (auto* downloader = overlay.Get<LobbyMachineDownloader>()) downloader->Init(cell.Tile().ReferenceID);
}

void SetNamed(Cell& cell, Object& overlay)
{
    const LobbyButtonVO& tile = cell.Tile();
    auto* lock = overlay.GetBelow<LobbyIconLoyaltyLock>(Inactive::Include);
    if (lock && lock->SetLock(tile.ReferenceID, tile.Level, tile.LoyaltyLevel, tile.EndTime)) cell.IsWaitUnlock = true;
    if (tile.Overlay == "OVERLAY_VIP") cell.OverlayObj = overlay;
    auto* room = cell.object().GetBelow<MultiplayerButton>(Inactive::Include);
    if (room && room->m_Open) room->m_Open->Destroy(); // the ribbon lies there
}

void SetLevel(Cell& cell, Object& overlay)
{
    if (auto* label = overlay.GetBelow<UnlockLevelTextLocalization>(Inactive::Include)) label->SetLevel(cell.Tile().Level);
    cell.IsWaitUnlock = true;
    cell.Lock = overlay;
}

void StartVideo(Cell& cell, Object& overlay)
{
    if (auto* button = overlay.Get<WatchAdButton>()) button->Init(cell.Shared(), cell.Lock.Get());
    cell.OverlayObj = overlay;
}

void TakeRoom(Cell& cell, Object& overlay) { cell.OverlayObj = overlay; }

constexpr TileOverlay Short[] = {
    {"OVERLAY_MULTIPLAYERBINGO", IsOpenRoom},
    {"LOBBY_BUTTON_DOWNLOADER", CanDownload, StartDownloader},
    {nullptr, HasOverlay, SetNamed},
    {"LOCK", NeedsLevel, SetLevel, Cell::Place::OnArt},
    {"WATCH_AD", OffersVideo, StartVideo},
    {"HAPPY_HOUR", HasHappyHour, TakeRoom, Cell::Place::OnArt},
};

constexpr TileOverlay Long[] = {
    {"OVERLAY_MULTIPLAYERBINGO", IsOpenRoom},
    {nullptr, HasOverlay, SetNamed},
    {"LOCK", NeedsLevel, SetLevel, Cell::Place::OnArt},
};

}

std::span<const TileOverlay> TileOverlays() { return Short; }
std::span<const TileOverlay> LongTileOverlays() { return Long; }
