#include "models/LobbyModel.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/SocialEngine.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include "engine/Random.h"
#include "models/Adverts.h"
#include <algorithm>
#include <iterator>
#include <sstream>

namespace {

constexpr int MostColumns = 6, MostRows = 3, LongestName = 64;
constexpr float LeastScale = 0.25f, LargestScale = 2;
constexpr const char* Never = "2000-01-01 00:00:00";
constexpr double Day = 86400, UsualOpening = 7200;                     // seconds
constexpr const char* Categories[] = {"bingo", "Slot", "multiplayer"}; // by kind

const StoredValue<std::string> RefreshTime("refresh_unlock_game_time", Never);
const StoredValue<int> RefreshLevel("refresh_unlock_game_level");

double Now() { return TheApp().clock.Date(); }
std::string DateText(double date) { return FormatDate(date, "MM/dd/yyyy HH:mm:ss"); }

double DateOf(const std::string& text)
{
    if (auto date = ReadDate(text)) return *date;
    QA::Log("lobby model REFRESH_UNLOCK_GAME_TIME: " + text);
    return *ReadDate(Never);
}

double ServerNow() { return Storage::Instance().ServerDateTime(); }
double HappyHourDate(std::string_view key) { return ReadDate(ReadLoginData(key).TextView()).value_or(ServerNow() - Day); }

}

const Fields<LobbyButtonVO>& FieldsOf(LobbyButtonVO*)
{
    using Tile = LobbyButtonVO;
    static const Fields<Tile> fields =
        Fields<Tile>()
            .Required("height", &Tile::Height)
            .Required("width", &Tile::Width)
            .Required("fav", &Tile::FavouriteLevel)
            .Required("unlock_level", &Tile::Level)
            .Required("icon_scale", &Tile::IconScale)
            .Required("referenceID", &Tile::ReferenceID)
            .Add("overlay", &Tile::Overlay)
            .Add("id", &Tile::id)
            .Add("unlock_loyalty_level", &Tile::LoyaltyLevel)
            .Add("end_time", &Tile::EndTime)
            .Add("is_remote_download", &Tile::IsRemoteDownload)
            .Add("is_highlight", &Tile::IsHighlight);
    return fields;
}

LobbyModel::LobbyModel()
{
    const Value& data = ReadLoginData("mobile_data");
    if (!data.IsTable()) throw MissingData("mobile_data");
    if (int width = data["page_width"].Int(); width > 0) PageWidth = std::min(width, MostColumns);
    if (int height = data["page_height"].Int(); height > 0) PageHeight = std::min(height, MostRows);
    for (std::size_t kind = 0; kind < std::size(Categories); ++kind) {
        Value records; // the last entry of a category counts
        for (std::size_t i = 0; i < data["icon_list"].Size(); ++i)
            if (Value tab = data["icon_list"][i]; tab["category"].TextView() == Categories[kind]) records = tab["list"];
        Read(records, Kind(kind));
    }
}

// A broken tile is left out, not the lobby.
void LobbyModel::Read(const Value& records, Kind kind)
{
    for (std::size_t i = 0; i < records.Size(); ++i) {
        auto tile = std::make_shared<LobbyButtonVO>();
        if (!ReadRecord(records[i], *tile)) continue;
        bool fits = tile->Width >= 1 && tile->Width <= PageWidth && tile->Height >= 1 && tile->Height <= PageHeight &&
            tile->IconScale >= LeastScale && tile->IconScale <= LargestScale && !tile->ReferenceID.empty() &&
            tile->ReferenceID.size() <= LongestName;
        if (!fits) {
            QA::LogError("The lobby has no place for the tile " + tile->ReferenceID.substr(0, LongestName));
            continue;
        }
        tile->MachineType = kind;
        tile->Overlay = Utils::UpperCase(tile->Overlay);
        if (auto opened = tile->OpenedAt(); opened.Exists()) {
            tile->IsWaitUnlock = true;
            tile->OpenTime = DateOf(opened);
        }
        m_Tiles.push_back(std::move(tile));
    }
}

// Tiles

LobbyModel::Tiles LobbyModel::Of(Kind kind) const
{
    Tiles found;
    std::ranges::copy_if(m_Tiles, std::back_inserter(found), [&](const auto& tile) { return tile->MachineType == kind; });
    return found;
}

const LobbyButtonVO* LobbyModel::Find(int gameID)
{
    auto* lobby = SocialImpl::Instance().Get<LobbyModel>();
    if (!lobby) return nullptr;
    auto found = std::ranges::find(lobby->m_Tiles, gameID, [](const auto& tile) { return tile->id; });
    return found == lobby->m_Tiles.end() ? nullptr : found->get();
}

LobbyModel::Tiles LobbyModel::LobbyFavButtons() const
{
    Tiles shown;
    auto add = [&](const std::shared_ptr<LobbyButtonVO>& tile) {
        bool there = std::ranges::any_of(shown, [&](const auto& each) { return each->ReferenceID == tile->ReferenceID; });
        if (!there) shown.push_back(tile);
    };
    auto addSorted = [&](auto belongs) {
        std::multimap<int, std::shared_ptr<LobbyButtonVO>> sorted;
        for (const auto& tile : m_Tiles)
            if (belongs(tile->FavouriteLevel)) sorted.emplace(tile->FavouriteLevel, tile);
        for (const auto& [level, tile] : sorted) add(tile);
    };
    addSorted([](int level) { return level < -1; });
    for (int game : Storage::Instance().GetRecentPlayedMachines()) {
        auto recent = std::ranges::find_if(m_Tiles, [&](const auto& tile) { return tile->id == game; });
        if (recent != m_Tiles.end()) add(*recent);
    }
    addSorted([](int level) { return level >= 0; });
    return shown;
}

// Locked games that a video opens

void LobbyModel::RefreshWaitUnlockGames()
{
    int level = Storage::Instance().Level;
    if (Now() - DateOf(RefreshTime) < REFRESH_INTERVAL && level == RefreshLevel) return;
    RefreshTime = DateText(Now());
    RefreshLevel = level;
    QA::Log("REFRESH_UNLOCK_GAME_TIME: " + RefreshTime.Get());
    Tiles locked;
    for (const auto& tile : m_Tiles) {
        tile->IsWaitUnlock = false;
        if (LockGameIsShortOpen(*tile)) continue; // the player has watched a video for it
        tile->OpenedAt().Forget();
        if (tile->NeedsLevel()) locked.push_back(tile);
    }
    TheApp().random.Shuffle(locked);
    for (std::size_t i = 0; i < locked.size() && i < UNLOCK_GAME_AMOUNT; ++i) {
        locked[i]->IsWaitUnlock = true;
        locked[i]->OpenTime = *ReadDate(Never);
        locked[i]->OpenedAt() = Never;
    }
}

double LobbyModel::UnlockContinueSeconds()
{
    auto rule = GetAdsConfigVo(AdsConfigVO::EAdsType::rewarded_video, AdsConfigVO::EAdsTrigger::unlock_game);
    return rule && rule->m_Seconds > 0 ? rule->m_Seconds : UsualOpening;
}

double LobbyModel::OpenSecondsLeft(const LobbyButtonVO& tile)
{
    double since = Now() - tile.OpenTime;
    return since < 0 ? 0 : std::max(0.0, UnlockContinueSeconds() - since);
}

void LobbyModel::OpenForAWhile(LobbyButtonVO& tile)
{
    tile.OpenTime = Now();
    tile.OpenedAt() = DateText(tile.OpenTime);
}

bool LobbyButtonVO::NeedsLevel() const { return Overlay != "OVERLAY_VIP" && Storage::Instance().Level < Level; }
bool LobbyButtonVO::IsLocked() const { return NeedsLevel() && !LobbyModel::LockGameIsShortOpen(*this); }
bool LobbyButtonVO::IsForLoyal() const
{
    const Storage& storage = Storage::Instance();
    return storage.LoyaltyLevel < LoyaltyLevel && storage.ServerTime < EndTime;
}

bool LobbyButtonVO::NeedsUpdate() const { return !SocialEngine::Instance().IsViewExist(ReferenceID); }

bool LobbyButtonVO::IsOpen() const { return !NeedsUpdate() && !IsLocked() && !IsComingSoon() && !IsForLoyal(); }

void GoToGame(const LobbyButtonVO& game)
{
    SocialEngine& engine = SocialEngine::Instance();
    if (engine.getCurrentViewName() != game.ReferenceID) engine.LoadGameView(game.ReferenceID, game.id);
}

// Happy hours and jackpots

double LobbyModel::HappyHourStartTime() const { return HappyHourDate("happy_hours_start"); }
double LobbyModel::HappyHourEndTime() const { return HappyHourDate("happy_hours_end"); }
bool LobbyModel::IsHappyHour() const { return HappyHourSecondsLeft() > 0; }
double LobbyModel::HappyHourSecondsLeft() const
{
    return ServerNow() < HappyHourStartTime() ? 0 : std::max(0.0, HappyHourEndTime() - ServerNow());
}

std::vector<int> LobbyModel::HappyHourMachineIDs() const
{
    constexpr int No = -1;
    std::vector<int> games;
    std::istringstream list(ReadLoginData("happy_hours_machine").Text());
    for (std::string part; std::getline(list, part, ',');) {
        games.push_back(Value(part).Int(No));
        if (games.back() == No) return {};
    }
    return games;
}

void LobbyModel::UpdateJackpots(std::map<int, double>& jackpots)
{
    for (auto& [game, coins] : jackpots) coins *= Storage::Instance().JackpotRate(game);
}

bool LobbyModel::IsConnectLobbySFS() const { return ReadLoginData("connect_lobby_sfs").Bool(); }
