#include "practice/MachineReplies.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr double HappyHourShare = 0.03; // of a round's price

void TellHappyHour(Table& reply, const HappyHour& happy)
{
    reply.Set("happy_hours_start", happy.start);
    reply.Set("happy_hours_end", happy.end);
    reply.Set("happy_hours_games", Value::ArrayOf(happy.games));
    reply.Set("happy_hours_min_bet", happy.minBet);
}

}

std::vector<double> Bets(const Player& player, const Stakes& stakes)
{
    std::vector<double> bets = player.BetSteps();
    std::erase_if(bets, [&](double bet) { return bet < stakes.minBet || bet > stakes.maxBet; });
    return bets;
}

bool TakeFreeSpin(Player& player, const Stakes& stakes, double bet)
{
    auto bets = Bets(player, stakes);
    return !bets.empty() && player.TakeFreeSpin(float((bet - bets.front()) / bets.back()));
}

// The share grows with the bet, so that every bet gives back as much of a jackpot as any other.
double JackpotRate(const Stakes& stakes, double bet) { return std::min(1.0, bet / stakes.maxBet); }

double CoinsPerChip(const Player& player)
{
    constexpr double HighestBets = 8;
    return HighestBets * player.BetSteps().back();
}

Table Balances(const Player& player) { return {{"creditos", player.Coins()}, {"hard_currency", std::int64_t(player.Chips())}}; }

Table LoginReply(const Player& player, const Stakes& stakes)
{
    Table reply = Balances(player);
    List bets;
    for (double bet : Bets(player, stakes)) { // a bet that is too low shows what the least one that is enough can win
        double wins = std::max(bet, double(stakes.jackpotMinBet));
        bets.push_back(Table{{"bet", int(bet)}, {"jackpotRate", stakes.wholeJackpot ? 1 : JackpotRate(stakes, wins)}});
    }
    reply.Set("betConfig", std::move(bets));
    reply.Set("free_spin", player.FreeSpins());
    reply.Set("acumulado", player.Jackpot());
    reply.Set("jackpot_min_bet", stakes.jackpotMinBet);
    reply.Set("puzzle_min_bet", std::int64_t(stakes.minBet));
    if (auto happy = player.CurrentHappyHour()) TellHappyHour(reply, *happy);
    return reply;
}

void TellWay(Table& reply, const RoundRewards::Way& way)
{
    reply.Set("puzzle_spin_amount", way.rounds);
    reply.Set("puzzle_spin_target", way.target);
}

Table PayRound(Player& player, const PlayedRound& round)
{
    player.AddCoins(round.won);
    if (round.won > 0) player.AddLeaguePoints(round.won / player.BetSteps().back());
    RoundRewards rewards = player.CountRound(round);
    std::int64_t bonus = 0;
    auto happy = player.CurrentHappyHour();
    if (happy && round.bet >= double(happy->minBet) && std::ranges::count(happy->games, round.game))
        bonus = std::int64_t(round.spent * HappyHourShare);
    player.AddCoins(double(bonus));

    Table reply = Balances(player);
    reply.Set("ganho", round.won);
    reply.Set("free_spin", player.FreeSpins());
    if (happy) {
        reply.Set("happy_hours_bonus", bonus);
        reply.Set("happy_hours_min_bet", happy->minBet);
    }
    if (auto happyNow = player.TakeNewHappyHour()) TellHappyHour(reply, *happyNow);
    if (rewards.mission) {
        reply.Set("mission_id", rewards.mission->id);
        reply.Set("mission_value", rewards.mission->value);
        reply.Set("mission_Target", rewards.mission->target);
    }
    if (rewards.piggyBank) reply.Set("pigBank", *rewards.piggyBank);
    if (rewards.piece) reply.Set("puzzle_piece_ids", Value::ArrayOf(std::vector{*rewards.piece}));
    if (rewards.wayToPiece) TellWay(reply, *rewards.wayToPiece);
    return reply;
}

// The new content of the pot is sent under two keys, as machines with free spins read the older one.
Message JackpotNews(const Player& player, double coins, const std::string& pattern)
{
    return {"jackpotWin",
        Table{{"user_id", player.Id()}, {"jackpotWin", std::int64_t(coins)}, {"jackpot_double", player.Jackpot()},
            {"jackpot", int(player.Jackpot())}, {"jackpot_pattern", pattern}}};
}

Message PayJackpot(Player& player, double coins, const std::string& pattern)
{
    player.AddCoins(coins);
    return JackpotNews(player, coins, pattern);
}

}
