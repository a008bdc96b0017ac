#include "gameserver/SFSLobby.h"
#include "core/QA.h"
#include "core/events/General.h"
#include "core/events/Server.h"
#include "gameserver/ReplyKeys.h"

SFSLobby::SFSLobby() : SFSServer(0, {.zone = "Generic", .room = {}, .isGame = false})
{
    On("lobby_jackpot_update", &SFSLobby::OnJackpots);
    On("club_event_update", &SFSLobby::OnClubEvent);
    On("update_user_ticket", &SFSLobby::OnTickets);
}

void SFSLobby::onLogin() { Events::Instance().Raise(events::ServerLoginEvent(Table())); }

void SFSLobby::OnJackpots(const Value& reply)
{
    if (!reply.Has("jackpot")) return QA::LogError("OnUpdateJackpotInLobby  ContainsKey(\"jackpot\") is False");
    Table jackpots; // by the game's id
    for (std::size_t i = 0; i < reply["jackpot"].Size(); ++i) {
        Value each = reply["jackpot"][i];
        if (each.Has("game_id") && each.Has("jackpot"))
            jackpots.Set(std::to_string(Read<int>(each, "game_id")), Read<double>(each, "jackpot"));
    }
    Events::Instance().Raise(events::ServerUpdateJackpotInLobby(Table{{"jackpots", std::move(jackpots)}}));
}

void SFSLobby::OnClubEvent(const Value& reply)
{
    events::ServerUpdateClubEventInLobby event;
    event.m_ClubEventMachineList = ReadReply(reply, "machines", Kind::Ints).As<std::vector<int>>().value_or(std::vector<int>());
    Events::Instance().Raise(event);
}

void SFSLobby::OnTickets(const Value& reply)
{
    Events::Instance().Raise(events::CallUpdateUserTicketEvent(Read<std::int64_t>(reply, "available_ticket_milliseconds"),
        Read<bool>(reply, "available_bet"), Read<bool>(reply, "available_wheel"), Read<bool>(reply, "available_bonus")));
}
