#include "practice/Backend.h"

namespace practice {

namespace {

constexpr std::size_t KeptMail = 20;

Table Season(Call& call) { return call.world.clubs.Season(*call.player); }

Table Reward(Call& call)
{
    std::int64_t message = call["message_id"].Integer();
    if (call.world.clubs.Collect(*call.player, message) <= 0) return Refused("nothing to collect");
    return {{"coins", call.player->Coins()}, {"message_id", message}};
}

// The support desk: what players write to it stands on the page "mail".
Table Ticket(Call& call)
{
    auto& mail = call.world.mail;
    mail.push_front({"support", call["subject"].Text() + "\n" + call["body"].Text()});
    if (mail.size() > KeptMail) mail.pop_back();
    return {};
}

}

void AddClubs(Backend& backend)
{
    backend.ForPlayers("get_club_season", Season);
    backend.ForPlayers("update_user_bonus/club_reward", Reward);
    backend.ForPlayers("support_ticket", Ticket);
}

}
