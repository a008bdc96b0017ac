#include "airplane/AirPlaneServer.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "gameserver/ReplyKeys.h"
#include "rules/crash/CrashCurve.h"
#include <algorithm>

namespace {

void TellBets(const Value& players)
{
    events::UpdateUserBetsDataEvent event;
    for (std::size_t i = 0; i < players.Size(); ++i)
        for (std::size_t j = 0; j < players[i]["bets"].Size(); ++j) {
            const Value player = players[i], bet = player["bets"][j];
            const double stake = bet["bet"].Number();
            const bool paid = bet["is_cashed_out"].Bool() && stake > 0;
            event.bets.push_back({Utils::NameOrGuest(player["name"].Text(), player["user_id"].Text()), stake,
                paid ? bet["bingo_prize"].Number() / stake : 0});
        }
    Events::Instance().Raise(event);
}

}

SFSAirPlaneServer::SFSAirPlaneServer(int gameID) : RoomClient({.zone = "MultiplayerZone", .room = "Multi" + std::to_string(gameID)})
{
    auto& bus = Events::Instance();
    On("bet", [&bus](const Value& reply) {
        events::UpdateBetDataEvent bet;
        bet.Bet = Read<int>(reply, "bet");
        bet.BetIndex = Read<int>(reply, "bet_index", -1);
        bet.Prebet = Read<bool>(reply, "pre_bet");
        bet.UserID = Read<std::string>(reply, "user_id");
        bet.UUid = Read<std::string>(reply, "uuid");
        bet.Name = Utils::NameOrGuest(Read<std::string>(reply, "name"), bet.UserID);
        bus.Raise(bet);
    });
    On("cashOut", [&bus](const Value& reply) {
        events::UpdateCashOutDataEvent out;
        out.Bet = Read<int>(reply, "bet");
        out.BingoPrize = Read<double>(reply, "bingo_prize");
        out.ExceptedBingoValue = Read<double>(reply, "expected_bingo_value");
        out.UserID = Read<std::string>(reply, "user_id");
        out.UUid = Read<std::string>(reply, "uuid");
        out.Name = Utils::NameOrGuest(Read<std::string>(reply, "name"), out.UserID);
        bus.Raise(out);
    });
    On("erro", [&bus](const Value& reply) {
        events::SendBetErrorMessage refused;
        refused.error = Read<std::string>(reply, "mensagem");
        QA::Log("refused: " + refused.error);
        bus.Raise(refused);
    });
    OnRoom("user_bets", TellBets);
}

// A player who comes late sees the bets that have been placed before.
void SFSAirPlaneServer::onJoinRoom()
{
    RoomClient::onJoinRoom();
    TellBets((*GetRoom())["user_bets"]);
}

double SFSAirPlaneServer::Now(std::string_view variable) const
{
    auto room = GetRoom();
    return room ? (*room)[variable].Number() : 0;
}

double SFSAirPlaneServer::GetBingoValue() const
{
    auto room = GetRoom();
    auto crash = crash::ReadCrash(room ? (*room)["bingoValue"].TextView() : "");
    if (!crash) QA::LogError("a flight without an end");
    return crash.value_or(0);
}

// All variables of a flight come in one update. A count that comes with them is the last one, or that of the next flight.
void SFSAirPlaneServer::RoomChanged(const std::vector<std::string>& variables)
{
    events::UpdateBingoValueDataEvent flight;
    if (std::ranges::count(variables, "bingoValue")) flight.BingoValue = GetBingoValue();
    if (flight.BingoValue >= 1) return Events::Instance().Raise(flight);
    if (!std::ranges::count(variables, "countDown")) return;
    events::UpdateCountDownEvent count;
    count.CountDownValue = GetCountDown();
    Events::Instance().Raise(count);
}
