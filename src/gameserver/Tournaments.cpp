#include "core/events/Server.h"
#include "gameserver/ReplyKeys.h"
#include "gameserver/SFSServer.h"

// What game servers tell of tournaments. The records travel boxed: event["tournamentData"].Unbox<std::shared_ptr<const TournamentData>>().

namespace {
Value Boxed(const Value& reply) { return Value::Box(ReadTournament(reply)); }
}

template<class E> void SFSServer::OnTournament(const Value& reply)
{
    static constexpr ReplyKey keys[] = {
        {"gameIDs", "gameIDs", Kind::Ints, When::Always},
        {"total_duration", "total_duration", Kind::Int, When::Always},
        {"currentTreshold", "currentTreshold", Kind::Double, When::Always},
        {"threshold", "threshold", Kind::Double, When::Always},
        {"eligible", "eligible", Kind::Bool, When::Always},
        {"fromLevel", "fromLevel", Kind::Int, When::Always},
        {"toLevel", "toLevel", Kind::Int, When::Always},
        {"isGold", "isGold", Kind::Bool, When::Always},
    };
    Table table{{"tournamentData", Boxed(reply)}};
    CopyReply(reply, keys, table);
    table.Set("bet", CurrentBet());
    Events::Instance().Raise(E(std::move(table)));
}

template void SFSServer::OnTournament<events::ServerTournamentOnLogin>(const Value&);
template void SFSServer::OnTournament<events::ServerTournamentPreEvent>(const Value&);
template void SFSServer::OnTournament<events::ServerTournamentStartEvent>(const Value&);
template void SFSServer::OnTournament<events::ServerTournamentUserLevelUp>(const Value&);

void SFSServer::OnTournamentUpdate(const Value& reply)
{
    Events::Instance().Raise(events::ServerTournamentUpdateEvent(Table{{"tournamentData", Boxed(reply)}}));
}

void SFSServer::OnTournamentThreshold(const Value& reply)
{
    Events::Instance().Raise(events::ServerTournamentChargeEvent(
        Table{{"currentTreshold", Read<double>(reply, "currentTreshold")}, {"threshold", Read<double>(reply, "threshold")}}));
}

void SFSServer::OnTournamentEnd(const Value& reply)
{
    Table table{{"tournamentData", Boxed(reply)}, {"pending_round_id", Read<int>(reply, "pending_round_id")},
        {"tournamentName", Read<std::string>(reply, "name")}};
    if (reply.Has("mission_id") && reply.Has("mission_value")) {
        table.Set("mission_id", Read<std::int64_t>(reply, "mission_id"));
        table.Set("mission_value", Read<std::int64_t>(reply, "mission_value"));
    }
    Events::Instance().Raise(events::ServerTournamentEndEvent(std::move(table)));
}

void SFSServer::OnTournamentList(const Value& reply)
{
    Events::Instance().Raise(
        events::ServerResponseTournamentArena(Table{{"tournaments", Value::Box(ReadTournamentList(reply["tournament_list"]))}}));
}

void SFSServer::OnTournamentJoin(const Value& reply)
{
    bool joined = Read<bool>(reply, "result");
    Table table{{"result", joined}};
    if (joined) {
        if (auto coins = reply["balance"].As<double>()) Storage::Instance().Coins = *coins;
        if (auto chips = reply["hard_currency"].As<double>()) Storage::Instance().Chips = *chips;
        table.Set("tournamentData", Boxed(reply));
        dispatchUserEvent();
    } else table.Set("message", Read<std::string>(reply, "message"));
    table.Set("bet", CurrentBet());
    Events::Instance().Raise(events::ServerJoinTournament(std::move(table)));
}
