#include "engine/Json.h"
#include "practice/Backend.h"
#include <array>

// The way in: what anybody may ask, the accounts, and the table that a player's sign-in answers.
namespace practice {

namespace {

constexpr std::array Categories{"bingo", "Slot", "multiplayer"};

Table Status(Call&)
{
    Table build{{"app_url", ""}, {"force_update", false}, {"app_version", "1.0"}};
    return {{"maintenance", false}, {"facebook_scope", ""}, {"platform", Table{{"Android", std::move(build)}}}};
}

// Every game of the lobby's list has its tile.
Value Tiles(const World& world)
{
    Value games = ReadJson(world.files.data.Read("lobby/games.json").value_or("")).value_or(Value()), tabs{List{}};
    for (const char* category : Categories) {
        List tiles;
        for (std::size_t i = 0; i < games.Size(); ++i)
            if (Value game = games[i]; game["category"].TextView() == category)
                tiles.push_back(Table{{"id", game["id"]}, {"referenceID", game["referenceID"]}, {"height", 1}, {"width", 1}, {"fav", 0}, {"icon_scale", 1},
                                      {"overlay", ""}, {"unlock_level", -1}, {"is_highlight", false}});
        tabs.Add(Table{{"category", category}, {"list", std::move(tiles)}});
    }
    return tabs;
}

Value LoginData(const World& world, const Account& player)
{
    const Economy& economy = world.economy;
    std::string files = "http://127.0.0.1:" + std::to_string(world.webPort) + "/files/";
    Value common = ReadJson(world.files.data.Read("practice/login.json").value_or("")).value_or(Table());
    Value told = common.AsTable()->With(*player.login.Copy().AsTable());

    Value settings = told["mobile_data"]["settings"], mobile = told["mobile_data"];
    for (const char* server : {"sfs", "club_sfs"}) {
        settings.Set(std::string(server) + "_ip", "127.0.0.1");
        settings.Set(std::string(server) + "_port", world.gamePort);
    }
    mobile.Set("icon_list", Tiles(world));
    mobile.Set("asset_list", Table{{"Android", Table{{"manifest", ""}, {"assets", List{}}}}});

    Table least, most, hourly;
    for (int level = 1; level <= economy.highestLevel; ++level) {
        std::string key = std::to_string(level);
        least.Set(key, economy.Bets(level).front());
        most.Set(key, economy.HighestBet(level));
        hourly.Set(key, economy.HourlyBonus(level));
    }
    Value score = told["score"];
    score.Set("min_bets", std::move(least));
    score.Set("max_bets", std::move(most));
    List wheel;
    for (int part : economy.wheel) wheel.push_back(part * economy.HighestBet(player.Level()));
    Value bonus = told["bonus"].Copy();
    bonus.Set("hourly_bonuses", std::move(hourly));
    bonus.Set("random", std::move(wheel));
    bonus.Set("hourly_bonus_count_max", economy.hourlyCount);
    if (!bonus.Has("hourly_bonus_count")) bonus.Set("hourly_bonus_count", 0);
    if (!bonus.Has("time_next_bonus")) bonus.Set("time_next_bonus", world.now);
    told.Set("bonus", bonus);
    return told;
}

Table SignIn(Call& call, const char* network)
{
    Account& player = *call.player;
    player.hidden.Set("sid", NewToken());
    if (!player.login[network]) player.login.Set(network, Table{{"id", std::to_string(player.Id())}});
    Value told = LoginData(call.world, player);
    told.Set("sid", player.hidden["sid"]);
    return *told.AsTable();
}

// The same device always gets the same player.
Table GuestToken(Call& call)
{
    Accounts& accounts = call.world.accounts;
    std::string device = call["device_id"].Text();
    if (device.empty()) return Refused("no device");
    if (auto known = accounts.Find("device", device)) return {{"token", known->hidden["token"]}};
    Account& player = accounts.Create();
    player.hidden.Set("device", device);
    player.hidden.Set("token", NewToken());
    return {{"token", player.hidden["token"]}};
}

Table GuestConnect(Call& call)
{
    call.player = call.world.accounts.Find("token", call["token"].Text());
    return call.player ? SignIn(call, "guest") : Refused("no such guest");
}

Table Logout(Call& call)
{
    call.player->hidden.Set("sid", "");
    return {};
}

Table DeleteUser(Call& call)
{
    call.world.accounts.Delete(call.player->Id());
    call.player.reset();
    return {};
}

Table SaveSettings(Call& call)
{
    call.player->hidden.Set("lang", call["lang"].Text());
    return {};
}

}

void AddLogin(Backend& backend)
{
    backend.ForAll("mobile/status.htm", Status);
    backend.ForAll("get_guest_token.php", GuestToken);
    backend.ForAll("guest_connect.php", GuestConnect);
    backend.ForPlayers("logout", Logout);
    backend.ForPlayers("delete_user", DeleteUser);
    backend.ForPlayers("settings", SaveSettings);
}

}
