#include "practice/Script.h"
#include "practice/Contents.h"
#include "practice/Daily25.h"
#include "practice/PaymentPages.h"
#include "practice/PiggyBank.h"
#include "practice/Rewards.h"

namespace practice {

bool ChangePlayer(const World& world, Account& player, const Value& told)
{
    bool any = false;
    auto has = [&](const char* key) {
        any = any || told.Has(key);
        return told.Has(key);
    };
    if (has("as")) {
        const Value kind = ReadData(world.files, "practice/players.json")[told["as"].Text()];
        if (!kind) return false;
        player.hidden.Set("as", told["as"]);
        player.hidden.Set("tiles", Table());
        player.login.AsTable()->Erase("is_novice"); // the guided first day is for those who come as guests
        ChangePlayer(world, player, kind);
    }
    if (has("level")) {
        player.AddExperience(-player.Experience());
        player.SetLevel(told["level"].Int(), world.economy);
    }
    if (has("experience")) player.AddExperience(told["experience"].Number());
    if (has("coins")) player.AddCoins(told["coins"].Number() - player.Coins());
    if (has("chips")) player.AddChips(told["chips"].Number() - player.Chips());
    if (has("loyalty")) player.SetLoyalty(told["loyalty"].Int(), world.economy);
    if (has("day")) ShowDay5(player, told["day"].Int());
    if (has("day of 25")) ShowDay25(world, player, told["day of 25"].Int());
    if (has("lift")) player.LiftLoyalty(world.now + told["lift"].Number(), world.economy);
    if (has("happy hour")) player.hidden.Set("happy hour", world.now + told["happy hour"].Number());
    if (has("give")) Give(world, player, Filled(world, player, told["give"]));
    if (has("wheel")) player.hidden.Set("wheel", told["wheel"]);
    if (has("piggy")) PiggyBank(world, player).Set(told["piggy"].Number());
    if (has("tiles")) Merge(Inside(player.hidden, "tiles"), told["tiles"]);
    if (has("contents")) player.hidden.Set("contents", told["contents"].Copy());
    if (has("login")) Merge(player.login, Filled(world, player, told["login"]));
    return any;
}

Value RunScript(World& world, GameServers& games, const Value& told)
{
    auto refused = [](const char* why) { return Table{{"status", "error"}, {"msg", why}}; };
    bool clock = told.Has("clock") || told.Has("later");
    if (clock) world.SetClock(told["clock"].Number(world.now) + told["later"].Number());
    if (told.Has("do") || told.Has("with")) return world.mishaps.Add(told) ? Table{{"status", "ok"}} : refused("no such mishap");
    if (told.Has("come back")) {
        games.SetComeBack(told["come back"].Int());
        return Table{{"status", "ok"}};
    }
    if (told.Has("network")) {
        games.SetReachable(told["network"].Bool());
        return Table{{"status", "ok"}};
    }
    auto player = world.accounts.Find(told["player"].Integer(world.newest));
    if (!player) return clock ? Table{{"status", "ok"}} : refused("no such player");
    bool changed = ChangePlayer(world, *player, told) || told.Has("pays");
    if (told.Has("pays")) PayOrders(world, *player);
    if (!games.Script(player->Id(), told) && !changed && !clock) return refused("nothing to do");
    world.accounts.Changed(player->Id());
    return Table{{"status", "ok"}, {"player", player->login}};
}

}
