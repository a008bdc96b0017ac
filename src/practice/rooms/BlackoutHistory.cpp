#include "practice/rooms/BlackoutHistory.h"

namespace practice {

namespace {
constexpr std::size_t Remembered = 5; // rounds
}

List BlackoutHistory::Of(const Account& player)
{
    return player.hidden["blackout"].AsList() ? *player.hidden["blackout"].AsList() : List();
}

void BlackoutHistory::Add(Account& player, Table round, int game)
{
    List rounds = Of(player);
    rounds.insert(rounds.begin(), std::move(round));
    for (; rounds.size() > Remembered; rounds.pop_back())
        if (const Value& last = rounds.back(); !last["collected"].Bool() && last["award"].Number() > 0)
            player.AddClaim(last["award"].Number(), game, Account::Claim::Round);
    player.hidden.Set("blackout", std::move(rounds));
}

bool BlackoutHistory::Collect(Account& player, const std::string& id)
{
    Value round = FindIn(player.hidden["blackout"], "id", id);
    if (!round || round["collected"].Bool() || round["award"].Number() <= 0) return false;
    round.Set("collected", true);
    player.AddCoins(round["award"].Number());
    return true;
}

}
