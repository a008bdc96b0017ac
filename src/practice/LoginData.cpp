#include "practice/LoginData.h"
#include "practice/Contents.h"
#include "practice/Daily25.h"
#include "practice/HappyHours.h"
#include "practice/MissionRace.h"
#include "practice/Rewards.h"
#include "practice/rooms/Rooms.h"
#include <array>
#include <cmath>
#include <limits>

namespace practice {

namespace {

constexpr std::array Categories{"bingo", "Slot", "multiplayer"};
constexpr std::size_t DaysKnown = 60; // of each player's visits
constexpr const char* TileRows = "practice/tiles.json";

bool CanBePlayed(const World& world, int game) { return world.machines.contains(game) || GameRooms().contains(game); }

// A game's tile in the player's lobby. Games that can't be played yet are marked as coming.
Table Tile(const World& world, const Account& player, const Value& rows, const std::string& game)
{
    Table tile = *rows["every"].AsTable();
    for (const Value& more : {rows[game], CanBePlayed(world, Value(game).Int()) ? Value() : rows["coming"], player.hidden["tiles"][game]})
        if (more.IsTable()) tile = tile.With(*more.AsTable());
    return *Filled(world, player, std::move(tile)).AsTable();
}

Value Tiles(const World& world, const Account& player)
{
    Value games = ReadData(world.files, "lobby/games.json"), rows = ReadData(world.files, TileRows), tabs{List{}};
    for (const char* category : Categories) {
        List tiles;
        for (std::size_t i = 0; i < games.Size(); ++i) {
            Value game = games[i];
            if (game["category"].TextView() != category) continue;
            Table tile = Tile(world, player, rows, game["id"].Text());
            tile.Set("id", game["id"]);
            tile.Set("referenceID", game["referenceID"]);
            tiles.push_back(std::move(tile));
        }
        std::ranges::stable_sort(tiles, {}, [&](const Value& tile) { // by the level that opens them; coming games last
            return CanBePlayed(world, tile["id"].Int()) ? tile["unlock_level"].Int() : std::numeric_limits<int>::max();
        });
        tabs.Add(Table{{"category", category}, {"list", std::move(tiles)}});
    }
    return tabs;
}

void AddServers(const World& world, Value mobile)
{
    Value settings = Inside(mobile, "settings");
    for (std::string server : {"sfs", "club_sfs"}) {
        settings.Set(server + "_ip", "127.0.0.1");
        settings.Set(server + "_port", world.gamePort);
    }
    std::string files = world.Url() + "files/", texts = world.shared.Texts();
    if (!texts.empty()) mobile.Set("lang", Table{{"name", texts}, {"url", files + texts}});
    mobile.Set("asset_list", Table{{"Android", Table{{"manifest", files + "Android"}, {"assets", List()}}}});
}

void AddEvents(const World& world, Value told)
{
    HappyHour happy = NextHappyHour(world);
    told.Set("happy_hours_start", happy.start);
    told.Set("happy_hours_end", happy.end);
    told.Set("happy_hours_machine", std::to_string(happy.games.empty() ? 0 : happy.games.front()));
    if (world.goldEnd > world.now && !told["gold_tournament_start"]) {
        told.Set("gold_tournament_start", DateText(world.goldStart));
        told.Set("gold_tournament_end", DateText(world.goldEnd));
    }
}

// How many adverts of each kind the player may still see today.
void AddAdverts(const Account& player, const Value& told)
{
    for (std::size_t i = 0; i < told["ads"].Size(); ++i) {
        Value rule = told["ads"][i];
        int left = rule["times"].Int() - player.hidden["today"]["advert " + rule["ads_id"].Text()]["times"].Int();
        rule.Set("remaining_times", player.Level() < rule["from_level"].Int() ? 0 : left);
    }
}

void AddClub(const World& world, const Account& player, Value told)
{
    const Club* club = world.clubs.Of(player);
    told.Set("club_season_start_time", world.clubs.SeasonStart());
    told.Set("club_season_end_time", world.clubs.SeasonEnd());
    told.Set("join_club_level_limit", world.clubs.Rules().joinLevel);
    told.Set("current_club_id", club ? club->id : 0);
}

}

bool IsOpen(const World& world, const Account& player, int game)
{
    Table tile = Tile(world, player, ReadData(world.files, TileRows), std::to_string(game));
    bool forLoyal = tile["end_time"].Number() > world.now && tile["unlock_loyalty_level"].Int() > player.LoyaltyLevel();
    bool byVideo = player.hidden["unlocked"][std::to_string(game)].Number() > world.now;
    return !forLoyal && (byVideo || tile["unlock_level"].Int() <= player.Level() || tile["overlay"].TextView() == "OVERLAY_VIP");
}

void StartDay(const World& world, Account& player)
{
    double today = std::floor(world.now / SecondsPerDay), last = player.hidden["day"].Number();
    if (today == last) return;
    player.hidden.Set("day", today);
    List had = player.hidden["days"].IsList() ? *player.hidden["days"].AsList() : List();
    if (std::ranges::find(had, today, [](const Value& day) { return day.Number(); }) != had.end())
        return; // the clock was set back to a day that he has had
    had.push_back(today);
    if (had.size() > DaysKnown) had.erase(had.begin());
    player.hidden.Set("days", std::move(had));
    player.hidden.Set("today", Table());
    StartDailyGift(world, player, today == last + 1);
    BringFriend(world, player);
}

namespace {

// Brings up to date what the player keeps: the presents of the day, the prizes of his level, offers, his race.
void Refresh(const World& world, Account& player, int level)
{
    const Economy& economy = world.economy;
    StartDay(world, player);
    player.EndLift(world.now);
    Value bonus = Inside(player.login, "bonus");
    double latest = std::floor(world.now + economy.hourlySeconds);
    if (bonus["time_next_bonus"].Number() > latest) bonus.Set("time_next_bonus", latest);                    // the clock was set back since
    bonus.Set("random", FieldType<std::vector<double>>::Write(economy.InHighestBets(economy.wheel, level))); // the wheel pays one of these
    player.login.Set("daily_bonus", FieldType<std::vector<double>>::Write(economy.InHighestBets(economy.daily, level)));
    double forAddress = economy.AtLevel(world.everybody["user_info"]["email_verified_coins"].Number(), level);
    Inside(player.login, "user_info").Set("email_verified_coins", forAddress);

    ShowContents(world, player);
    if (std::string link = player.hidden["link"].Text(); !link.empty() && !FindIn(player.Contents(), "bonus_id", link))
        if (Value status = Inside(player.login, "bonuses_status"); !status.Has(link)) status.Set(link, "expired");
    MissionRace(world, player).MoveOn();
    player.login.Set("share_id", std::to_string(player.Id()));
}

}

Value LoginData(const World& world, Account& player)
{
    const Economy& economy = world.economy;
    int level = player.Level();
    Refresh(world, player, level);
    Value told = Filled(world, player, world.everybody).Copy();
    Merge(told, player.login);
    Table least, most, hourly;
    for (int each = 1; each <= economy.highestLevel; ++each) {
        std::string key = std::to_string(each);
        least.Set(key, economy.Bets(each).front());
        most.Set(key, economy.HighestBet(each));
        hourly.Set(key, economy.HourlyBonus(each));
    }
    // told without any, too, as he may win some later
    Table spins{{"count", 0}, {"game_id", "-1"}, {"machine_type", 0}, {"bet_pre", economy.FreePlace(level)}};
    if (const Table* own = told["free_spin"].AsTable()) spins = spins.With(*own);
    told.Set("free_spin", std::move(spins));
    Value score = Inside(told, "score"), ownBonus = Inside(told, "bonus"), mobile = Inside(told, "mobile_data");
    score.Set("min_bets", std::move(least));
    score.Set("max_bets", std::move(most));
    ownBonus.Set("hourly_bonuses", std::move(hourly));
    ownBonus.Set("hourly_bonus_count_max", economy.hourlyCount);
    mobile.Set("icon_list", Tiles(world, player));
    AddServers(world, mobile);
    AddEvents(world, told);
    AddAdverts(player, told);
    AddClub(world, player, told);
    told.Set("cdn_host", world.Url() + "pictures/"); // pictures of players of the house
    return told;
}

}
