#include "practice/Backend.h"

namespace practice {

namespace {

Table Season(Call& call) { return call.world.clubs.Season(*call.player); }

Table Reward(Call& call)
{
    std::int64_t message = call["message_id"].Integer();
    if (call.world.clubs.Collect(*call.player, message) <= 0) return Refused("nothing to collect");
    return {{"coins", call.player->Coins()}, {"message_id", message}};
}

}

void AddClubs(Backend& backend)
{
    backend.ForPlayers("get_club_season", Season);
    backend.ForPlayers("update_user_bonus/club_reward", Reward);
}

}
