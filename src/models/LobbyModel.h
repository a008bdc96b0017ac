#pragma once
#include "core/StoredValue.h"
#include "engine/Fields.h"
#include "engine/Sprite.h"
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// A game's tile in the lobby, as the login data describe it.
struct LobbyButtonVO {
    enum class EMachineType { Bingo, Slot, MultiPlayer }; // the lobby's tab on which the tile lies

    int id = 0;
    std::string ReferenceID; // names the game's view, picture and bundle
    EMachineType MachineType{};
    int Width = 1, Height = 1; // in cells of the page
    float IconScale = 1;
    std::string Overlay;      // "OVERLAY_VIP"; empty for none
    bool NeedsLevel() const;  // the player's level is too low
    bool IsLocked() const;    // it is, and no video has opened the game for a while
    bool IsForLoyal() const;  // players of a higher loyalty level can play it already
    bool NeedsUpdate() const; // the game is newer than the program
    bool IsOpen() const;      // he can play it now
    bool IsComingSoon() const { return Overlay.starts_with("OVERLAY_COMING_SOON"); }
    int Level = -1;       // the level that opens the game; -1: it is always open
    int LoyaltyLevel = 0; // the loyalty level that opens it until EndTime, on the server's clock
    double EndTime = 0;
    int FavouriteLevel = 0;        // below -1: always in front, -1: only among the recent ones
    bool IsRemoteDownload = false; // can be fetched from its tile
    bool IsHighlight = false;      // shown to new players

    ::Sprite Sprite() const { return ::Sprite(Art); } // its picture, which is read when somebody shows it
    std::string Art;                                  // the picture's name. The lobby fills in this and all that follows
    bool IsHappyHour = false;
    bool IsWaitUnlock = false; // locked, but a video opens it for a while
    StoredValue<std::string> OpenedAt() const { return StoredValue<std::string>("refresh_unlock_game_id" + std::to_string(id)); }
    double OpenTime = 0; // when a video has opened it last
};
void GoToGame(const LobbyButtonVO& game); // from any view; a player who is in this game stays
const Fields<LobbyButtonVO>& FieldsOf(LobbyButtonVO*);

// What the lobby shows: the tiles of each tab, which of them a video can open, and how large a part of each jackpot can be won.
// Each sign-in makes a new one.
class LobbyModel {
public:
    using Tiles = std::vector<std::shared_ptr<LobbyButtonVO>>;
    using Kind = LobbyButtonVO::EMachineType;
    static constexpr double REFRESH_INTERVAL = 86400; // seconds
    static constexpr int UNLOCK_GAME_AMOUNT = 2;
    static constexpr const char* UnlockPlacement = "UnlockGameVideo";

    LobbyModel(); // throws MissingData

    const Tiles& LobbyButtons() const { return m_Tiles; } // bingo, slots, rooms
    Tiles Of(Kind kind) const;
    Tiles LobbyBingoButtons() const { return Of(Kind::Bingo); }
    Tiles LobbySlotsButtons() const { return Of(Kind::Slot); }
    Tiles LobbyMultiplayerButtons() const { return Of(Kind::MultiPlayer); }
    Tiles LobbyFavButtons() const;                // first the pinned ones, then those played last, then the rest
    static const LobbyButtonVO* Find(int gameID); // the game's tile; null if the lobby has none, or nobody is signed in
    int PageWidth = 3, PageHeight = 2;

    // A few locked games can be opened by a video: others each day, and after a new level.
    void RefreshWaitUnlockGames();
    static double UnlockContinueSeconds(); // how long a watched video keeps a game open
    static bool LockGameIsShortOpen(const LobbyButtonVO& tile) { return OpenSecondsLeft(tile) > 0; }
    static double OpenSecondsLeft(const LobbyButtonVO& tile);
    static void OpenForAWhile(LobbyButtonVO& tile);

    double HappyHourStartTime() const, HappyHourEndTime() const; // dates
    std::vector<int> HappyHourMachineIDs() const;                // none when one of them makes no sense
    bool IsHappyHour() const;
    double HappyHourSecondsLeft() const; // 0 unless it runs

    static void UpdateJackpots(std::map<int, double>& jackpots); // lowers each jackpot to the part that the player's highest bet can win

    bool IsConnectLobbySFS() const;

private:
    void Read(const Value& records, Kind kind);
    Tiles m_Tiles;
};
