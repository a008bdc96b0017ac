#include "practice/Backend.h"
#include "practice/Rewards.h"
#include "wire/Server.h"
#include <algorithm>
#include <cmath>
#include <set>

// Invitations and gifts for friends of the social network. Friends are named by their ids in that network.
namespace practice {

namespace {

constexpr double InviteReward = 120, GiftCoins = 60; // at level 1
constexpr int InvitesADay = 50;

std::vector<std::string> Split(std::string_view text)
{
    std::vector<std::string> parts;
    while (!text.empty()) {
        std::string_view part = text.substr(0, text.find(','));
        if (!part.empty()) parts.emplace_back(part);
        text.remove_prefix(std::min(text.size(), part.size() + 1));
    }
    return parts;
}

// The friends that the player has invited already.
Table Invited(Call& call)
{
    Table reply;
    int number = 0;
    for (const auto& [id, name] : *Inside(call.player->hidden, "invited").AsTable())
        reply.Set(std::to_string(number++), Table{{"id", id}, {"name", name}});
    return reply;
}

// Each friend pays once, and only those that the network knows.
Table Invite(Call& call)
{
    Account& player = *call.player;
    Value known = ReadData(call.world.files, "practice/accounts.json")["friends"], invited = Inside(player.hidden, "invited"),
          today = Inside(player.hidden, "today");
    List approved;
    for (const std::string& id : Split(call["to"].TextView())) {
        Value person = FindIn(known, "id", id);
        int count = today["invites"].Int();
        if (!person || invited.Has(id) || count >= InvitesADay) continue;
        invited.Set(id, person["name"]);
        today.Set("invites", count + 1);
        approved.push_back(id);
    }
    double reward = call.world.economy.AtLevel(InviteReward, player.Level()) * double(approved.size());
    player.AddCoins(reward);
    return {
        {"update", Table{{"score", player.Balance()}}}, {"coins_all_invite", std::int64_t(reward)}, {"apprved_list", std::move(approved)}};
}

// The friends who have had today's gift.
Table GiftedToday(Call& call)
{
    List gifted;
    for (const auto& [id, sent] : *Inside(Inside(call.player->hidden, "today"), "gifts").AsTable()) gifted.push_back(id);
    return {{"users_sent", Table{{"gift", std::move(gifted)}}}};
}

// One gift a day for each friend who plays.
Table SendGifts(Call& call)
{
    Value sent = Inside(Inside(call.player->hidden, "today"), "gifts"), sender = call.player->login["facebook"];
    if (!sender) return Refused("no friends");
    for (const std::string& id : Split(call["to"].TextView())) {
        auto receiver = call.world.accounts.Find("facebook", id);
        if (id == sender["id"].Text() || sent.Has(id)) continue;
        sent.Set(id, true);
        if (!receiver) continue; // he doesn't play yet; the network will tell him
        if (!receiver->hidden["gifts"]) receiver->hidden.Set("gifts", List());
        receiver->hidden["gifts"].AsList()->push_back(Table{{"from", Table{{"id", sender["id"]}, {"name", sender["name"]}}}});
        call.world.accounts.Changed(receiver->Id());
    }
    return {};
}

// All gifts are worth the same, which depends on the level of the player who takes them.
double GiftFor(const Call& call) { return call.world.economy.AtLevel(GiftCoins, call.player->Level()); }

Table TellGifts(Call& call)
{
    Value items{List{}};
    const Value& gifts = call.player->hidden["gifts"];
    for (std::size_t i = 0; i < gifts.Size(); ++i) items.Add(Table{{"from", gifts[i]["from"]}, {"item", Table{{"coins", GiftFor(call)}}}});
    return {{"items", items}};
}

// The social network's client multiplies the two numbers, that of the games account shows the first.
Table TakeGifts(Call& call)
{
    Account& player = *call.player;
    Value gifts = player.hidden["gifts"];
    auto count = std::int64_t(gifts.Size());
    double each = GiftFor(call);
    player.AddCoins(each * double(count));
    player.hidden.Set("gifts", List());
    bool social = !player.login["facebook"].IsNone();
    return {{"update", Table{{"score", player.Balance()}}}, {"bonus_coins", std::int64_t(social ? each : each * double(count))},
        {"accepted_requests", count}};
}

// Each newcomer pays once.
void AddInvite(const World& world, Account& player, const std::string& who, const Table& newcomer)
{
    Value came = Inside(player.hidden, "came");
    came.Set(who, true);
    if (!player.login["invites"]) player.login.Set("invites", List());
    double reward = world.economy.AtLevel(world.everybody["share_invite_base_coins"].Number(), player.Level());
    player.login["invites"].AsList()->push_back(
        newcomer.With({{"id", int(came.Size())}, {"user_id", player.Id()}, {"reward", reward}, {"hash", wire::NewToken()}}));
}

}

void BringFriend(const World& world, Account& player)
{
    const Value came = Inside(player.hidden, "came");
    for (const auto& [id, name] : *Inside(player.hidden, "invited").AsTable())
        if (!came.Has(id))
            return AddInvite(world, player, id, {{"name", name}, {"invitee_platform", "facebook"}, {"invitee_facebook_id", id}});
}

void BringNewcomer(const World& world, Account& player, const Account& newcomer)
{
    std::string id = std::to_string(newcomer.Id());
    AddInvite(world, player, "player " + id, {{"name", "Guest " + id}, {"invitee_user_id", id}, {"invitee_platform", "guest"}});
}

void AddFriends(Backend& backend)
{
    backend.ForPlayers("get_invite_excluded_ids", Invited);
    backend.ForPlayers("create_invite", Invite);
    backend.ForPlayers("request_user_ids", GiftedToday);
    backend.ForPlayers("create_request", SendGifts);
    backend.ForPlayers("list_requests", TellGifts);
    backend.ForPlayers("accept_request", TakeGifts);
}

}
