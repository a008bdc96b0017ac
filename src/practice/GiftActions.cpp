#include "practice/Backend.h"
#include "practice/Contents.h"
#include "practice/Rewards.h"
#include <cmath>

// Presents and prizes that wait for the player, each to be had once.
namespace practice {

namespace {

Table LinkBonus(Call& call)
{
    std::string id = call["bonus_id"].Text();
    Value bonus = TakeContent(*call.player, "bonus_id", id);
    if (!bonus) return Refused("no such bonus");
    Inside(call.player->login, "bonuses_status").Set(id, "collected");
    return {{"reward_items", Give(call.world, *call.player, bonus["reward_items"])},
        {"double_xp_expired_time", call.player->login["double_xp_expired_time"]}};
}

Table PendingBonus(Call& call)
{
    std::string id = call["bonus_id"].Text();
    Value claim = TakeFrom(call.player->login["claim_bonuses"], "id", id);
    if (!claim) return Refused("no such prize");
    if (Value past = FindIn(call.player->hidden["tournaments"], "round_pending_id", id)) past.Set("is_credit", "Y");
    return {{"reward_items", Give(call.world, *call.player, List{Coins(claim["coins"].Number())})}};
}

Table TellClaims(Call& call)
{
    const Value& claims = call.player->login["claim_bonuses"];
    return {{"claim_bonuses", claims ? claims : Value(List())}, {"coins", call.player->Coins()}, {"chips", call.player->Chips()},
        {"puzzle", Own(call.world, *call.player, "puzzle")}}; // a game's last answer may have been lost, and a piece with it
}

Table TournamentHistory(Call& call)
{
    const Value& history = call.player->hidden["tournaments"];
    return {{"tournaments_history", history ? history : Value(List())}};
}

Table VipMessage(Call& call)
{
    Value message = FindIn(Own(call.world, *call.player, "vip_club")["message"], "id", call["id"].Text());
    bool gift = call["type"].TextView() == "collect";
    const char* mark = gift ? "is_collected" : "is_confirm";
    if (!message || !message.Has(mark) || message[mark].Text() == "1") return Refused("no such message");
    message.Set(mark, "1");
    return {{"id", message["id"]}, {"reward_items", gift ? Give(call.world, *call.player, message["reward_items"]) : Value(List())}};
}

Table FreePiggyBank(Call& call)
{
    Value bank = Own(call.world, *call.player, "free_pig_bank");
    bool full = bank["coins"].Number() >= bank["max_coins"].Number();
    if (!bank["is_free"].Bool() || !full) return Refused("no full piggy bank");
    call.player->AddCoins(bank["coins"].Number());
    call.player->login.Set("free_pig_bank", Value());
    return {{"free_bonus", bank["coins"]}, {"coins", call.player->Coins()}};
}

Table SecondDay(Call& call)
{
    int count = call.player->login["second_day_free_spin_reward"].Int();
    if (count < 1) return Refused("not today");
    call.player->login.Set("second_day_free_spin_reward", 0);
    Give(call.world, *call.player, List{Table{{"type", "free_spin"}, {"data", count}}});
    return {{"bonus", count}};
}

Table InviteReward(Call& call)
{
    std::string hash = call["hash"].Text();
    Value invite = TakeFrom(call.player->login["invites"], "hash", hash);
    if (!invite) return Refused("no such reward");
    call.player->AddCoins(invite["reward"].Number());
    return {{"coins", call.player->Coins()}, {"hash", hash}};
}

// The game tells whether a video was watched to its end. Some videos pay coins, others open a game for a while.
Table Advert(Call& call)
{
    Account& player = *call.player;
    Value rule = FindIn(call.world.everybody["ads"], "ads_id", call["ads_id"].Text());
    if (!rule) return Refused("no such advert");
    if (rule["type"].TextView() != "rewarded_video" || call["state"].TextView() != "success") return {};
    Value seen = Inside(Inside(player.hidden, "today"), "advert " + rule["ads_id"].Text());
    int times = seen["times"].Int();
    if (times >= rule["times"].Int() || player.Level() < rule["from_level"].Int() || call.world.now < seen["next"].Number())
        return Refused("not now");
    seen.Set("times", times + 1);
    seen.Set("next", call.world.now + rule["cooldown_time"].Number());

    if (rule["trigger"].TextView() == "unlock_game")
        Inside(player.hidden, "unlocked").Set(call["machine_id"].Text(), call.world.now + rule["seconds"].Number());
    double reward = call.world.economy.AtLevel(rule["reward"].Number(), player.Level());
    if (reward <= 0) return {};
    player.AddCoins(reward);
    return {{"reward", reward}, {"coins", player.Coins()}};
}

// Pays the prize of a complete puzzle. Surplus pieces go to the next puzzle.
Table Puzzle(Call& call)
{
    Value puzzles = Own(call.world, *call.player, "puzzle"), puzzle = FindIn(puzzles, "status", "current");
    if (!puzzle || !IsWhole(puzzle)) return Refused("pieces are missing");
    double coins = call.world.economy.AtLevel(puzzle["reward_coins"].Number(), call.player->Level());
    puzzle.Set("status", "completed");
    if (Value next = FindIn(puzzles, "status", "next")) {
        next.Set("status", "current");
        const Value& pieces = puzzle["puzzle_piece"];
        for (std::size_t i = std::size_t(puzzle["pieces_number"].Int(1)); i < pieces.Size(); ++i)
            Value(next["puzzle_piece"]).Add(pieces[i]);
    }
    return {
        {"puzzle", puzzles}, {"reward_items", Give(call.world, *call.player, List{Coins(coins), Chips(puzzle["reward_chips"].Number())})}};
}

}

void AddGifts(Backend& backend)
{
    backend.ForPlayers("collect_free_bonus", LinkBonus);
    backend.ForPlayers("collect_pending_bonus", PendingBonus);
    backend.ForPlayers("get_claim_bonuses", TellClaims);
    backend.ForPlayers("get_tournament_history", TournamentHistory);
    backend.ForPlayers("vip_club", VipMessage);
    backend.ForPlayers("update_user_bonus/free_pig_bank", FreePiggyBank);
    backend.ForPlayers("update_user_bonus/second_day_free_spin", SecondDay);
    backend.ForPlayers("update_user_bonus/share_invite_bonus", InviteReward);
    backend.ForPlayers("collect_puzzle", Puzzle);
    backend.ForPlayers("mobile_ads", Advert);
}

}
