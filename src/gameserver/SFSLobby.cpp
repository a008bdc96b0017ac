#include "gameserver/SFSLobby.h"
#include "core/QA.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/ReplyKeys.h"

SFSLobby::SFSLobby() : SFSServer(0, {.zone = "Generic", .room = {}, .isGame = false})
{
    On("lobby_jackpot_update", &SFSLobby::OnJackpots);
    On("club_event_update", &SFSLobby::OnClubEvent);
    On("update_user_ticket", &SFSLobby::OnTickets);
}

void SFSLobby::onLogin() { Events::Instance().Raise(events::ServerLoginEvent()); }

void SFSLobby::OnJackpots(const Value& reply)
{
    if (!reply.Has("jackpot")) return QA::LogError("OnUpdateJackpotInLobby  ContainsKey(\"jackpot\") is False");
    events::ServerUpdateJackpotInLobby event;
    for (std::size_t i = 0; i < reply["jackpot"].Size(); ++i) {
        Value each = reply["jackpot"][i];
        if (each.Has("game_id") && each.Has("jackpot")) event.jackpots[Read<int>(each, "game_id")] = Read<double>(each, "jackpot");
    }
    Events::Instance().Raise(event);
}

void SFSLobby::OnClubEvent(const Value& reply) { Events::Instance().Raise(events::ServerUpdateClubEventInLobby(Ints(reply, "machines"))); }

void SFSLobby::OnTickets(const Value& reply)
{
    Events::Instance().Raise(events::CallUpdateUserTicketEvent(Read<std::int64_t>(reply, "available_ticket_milliseconds"),
        Read<bool>(reply, "available_bet"), Read<bool>(reply, "available_wheel"), Read<bool>(reply, "available_bonus")));
}
