#include "backend/SocialImpl.h"
#include "gameserver/ReplyKeys.h"
#include "gameserver/SFSServer.h"
#include "gameserver/TournamentEvents.h"

// What game servers tell of tournaments.

template<class E> void SFSServer::OnTournament(const Value& reply)
{
    E event;
    event.tournamentData = ReadTournament(reply);
    event.currentTreshold = Read<double>(reply, "currentTreshold");
    event.threshold = Read<double>(reply, "threshold");
    event.eligible = Read<bool>(reply, "eligible");
    Events::Instance().Raise(event);
}

template void SFSServer::OnTournament<events::ServerTournamentOnLogin>(const Value&);
template void SFSServer::OnTournament<events::ServerTournamentPreEvent>(const Value&);
template void SFSServer::OnTournament<events::ServerTournamentStartEvent>(const Value&);
template void SFSServer::OnTournament<events::ServerTournamentUserLevelUp>(const Value&);

void SFSServer::OnTournamentUpdate(const Value& reply)
{
    events::ServerTournamentUpdateEvent event;
    event.tournamentData = ReadTournament(reply);
    Events::Instance().Raise(event);
}

void SFSServer::OnTournamentThreshold(const Value& reply)
{
    events::ServerTournamentChargeEvent event;
    event.tourId = Read<int>(reply, "tourId");
    event.currentTreshold = Read<double>(reply, "currentTreshold");
    event.threshold = Read<double>(reply, "threshold");
    Events::Instance().Raise(event);
}

void SFSServer::OnTournamentEnd(const Value& reply)
{
    events::ServerTournamentEndEvent event;
    event.tournamentData = ReadTournament(reply);
    event.tournamentName = Read<std::string>(reply, "name");
    event.pending_round_id = reply["pending_round_id"].Integer();
    if (const auto& mission = SocialImpl::Instance().UpdateMission) mission(reply);
    Events::Instance().Raise(event);
}

void SFSServer::OnTournamentList(const Value& reply)
{
    events::ServerResponseTournamentArena event;
    event.tournaments = ReadTournamentList(reply["tournament_list"]);
    Events::Instance().Raise(event);
}

void SFSServer::OnTournamentJoin(const Value& reply)
{
    events::ServerJoinTournament event;
    event.result = Read<bool>(reply, "result");
    event.message = Read<std::string>(reply, "message");
    if (event.result) {
        if (auto coins = reply["balance"].As<double>()) Storage::Instance().Coins = *coins;
        if (auto chips = reply["hard_currency"].As<double>()) Storage::Instance().Chips = *chips;
        event.tournamentData = ReadTournament(reply);
        dispatchUserEvent();
    }
    Events::Instance().Raise(event);
}
