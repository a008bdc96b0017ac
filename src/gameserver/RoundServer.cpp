#include "gameserver/RoundServer.h"
#include "gameserver/NewsEvents.h"
#include <stdexcept>

RoundServer::RoundServer(int gameID) : SFSServer(gameID)
{
    On("jogadafinalizada", [this](const Value& reply) { onRoundOverResponse(reply); });
}

void RoundServer::StoreProgress(const Value& reply)
{
    Storage& storage = Storage::Instance();
    if (auto coins = reply["creditos"].As<double>()) storage.Coins = *coins;
    if (auto chips = reply["hard_currency"].As<double>()) storage.Chips = *chips;
    if (auto xp = reply["xp"].As<double>()) storage.Experience = *xp;
    if (auto pig = reply["pigBank"].As<double>()) storage.PigBankCoins = *pig;
    if (auto target = reply["puzzle_spin_target"].As<int>())
        Events::Instance().Raise(events::ServerPuzzleRoundsEvent(Read<int>(reply, "puzzle_spin_amount"), *target));
}

void RoundServer::ReadNews(const Value& reply, MachineNews& news)
{
    if (auto bet = reply["jackpot_min_bet"].As<std::int64_t>()) news.jackpot_min_bet = bet;
    if (auto bet = reply["puzzle_min_bet"].As<std::int64_t>()) news.puzzle_min_bet = bet;
    news.freeSpin = reply["free_spin"].As<int>();
}

events::ServerLoginEvent RoundServer::TakeLogin(const Value& reply)
{
    SFSServer::OnMachineLogin(reply);
    StoreProgress(reply);
    events::ServerLoginEvent event = ParseMachineLogin(reply);
    ReadNews(reply, event);
    return event;
}

void RoundServer::TellLogin(const Value& reply)
{
    events::ServerLoginEvent event = TakeLogin(reply);
    if (auto jackpot = reply["acumulado"].As<double>()) {
        m_Jackpot = *jackpot;
        event.jackpot = GetShowJackpot();
    }
    Events::Instance().Raise(event);
}

void RoundServer::AskRoundOver(std::string_view cmd, Table keys)
{
    ExpectRoundOver();
    callSFS(cmd, std::move(keys));
}

void RoundServer::onRoundOverResponse(const Value& reply)
{
    if (!reply.Has("ganho") && !reply.Has("creditos")) throw std::runtime_error("a round's end without a balance");
    if (!ExpectsRoundOver() && !SpinStarted()) { // of an earlier round, that the player has left
        StoreProgress(reply);
        return dispatchUserEvent();
    }
    m_ExpectsRoundOver = false;
    EndSpin();
    StoreProgress(reply);
    events::ServerRoundOverResponseEvent event;
    event.reply = reply;
    event.totalWin = Read<double>(reply, "ganho");
    event.happy_hour_bonus = Read<double>(reply, "happy_hours_bonus");
    event.happy_hour_min_bet = reply["happy_hours_min_bet"].As<std::int64_t>();
    event.puzzle_piece_ids = Ints(reply, "puzzle_piece_ids");
    ReadNews(reply, event);
    if (reply.Has("mission_id") && reply.Has("mission_value")) {
        event.mission_id = Read<std::int64_t>(reply, "mission_id");
        event.mission_value = Read<std::int64_t>(reply, "mission_value");
    }
    OnRoundOverExpand(event, reply);
    TellHappyHours(reply);
    dispatchUserEvent();
    m_CurrentTotalWin = 0;
    Events::Instance().Raise(event);
}
