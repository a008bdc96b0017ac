#include "gameserver/RoundServer.h"
#include "core/events/Server.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include <stdexcept>

namespace {

constexpr ReplyKey GiftKeys[] = {
    {"puzzle_piece_ids", "puzzle_piece_ids", Kind::Ints},
    {"puzzle_min_bet", "puzzle_min_bet", Kind::Long},
    {"puzzle_spin_amount", "puzzleSpinAmount", Kind::Int},
    {"puzzle_spin_target", "puzzleSpinTarget", Kind::Int},
    {"free_spin", "freeSpin", Kind::Int},
};
constexpr ReplyKey RoundOverKeys[] = {
    {"ganho", "totalWin", Kind::Double, When::Always},
    {"happy_hours_bonus", "happy_hour_bonus", Kind::Long},
    {"happy_hours_min_bet", "happy_hour_min_bet", Kind::Long},
};
constexpr ReplyKey MissionKeys[] = {
    {"mission_id", "mission_id", Kind::Long},
    {"mission_value", "mission_value", Kind::Long},
    {"mission_Target", "missionTarget", Kind::Long},
};

}

RoundServer::RoundServer(int gameID) : SFSServer(gameID)
{
    On("jogadafinalizada", [this](const Value& reply) { onRoundOverResponse(reply); });
}

void RoundServer::StoreBalances(const Value& reply)
{
    Storage& storage = Storage::Instance();
    if (auto coins = reply["creditos"].As<double>()) storage.Coins = *coins;
    if (auto chips = reply["hard_currency"].As<double>()) storage.Chips = *chips;
    if (auto xp = reply["xp"].As<double>()) storage.Experience = *xp;
    if (auto pig = reply["pigBank"].As<double>()) storage.PigBankCoins = *pig;
}

void RoundServer::CopyGifts(const Value& reply, Table& table) { CopyReply(reply, GiftKeys, table); }

Table RoundServer::TakeLogin(const Value& reply)
{
    SFSServer::OnMachineLogin(reply);
    StoreBalances(reply);
    Table table = ParseMachineLogin(reply);
    CopyGifts(reply, table);
    return table;
}

void RoundServer::TellLogin(const Value& reply, std::span<const ReplyKey> keys)
{
    Table table = TakeLogin(reply);
    CopyReply(reply, keys, table);
    m_Jackpot = reply["acumulado"].Number(m_Jackpot);
    if (table["jackpot"]) table.Set("jackpot", GetShowJackpot());
    Events::Instance().Raise(events::ServerLoginEvent(std::move(table)));
}

void RoundServer::ExpectRoundOver() { m_RoundOverSent = TheApp().clock.Real(); }

void RoundServer::AskRoundOver(std::string_view cmd, Table keys)
{
    ExpectRoundOver();
    callSFS(cmd, std::move(keys));
}

void RoundServer::onRoundOverResponse(const Value& reply)
{
    if (!ExpectsRoundOver() && !SpinStarted()) throw std::runtime_error("no round runs that could end");
    if (!reply.Has("ganho") && !reply.Has("creditos")) throw std::runtime_error("a round's end without a balance");
    EndSpin();
    StoreBalances(reply);
    Table table;
    CopyReply(reply, RoundOverKeys, table);
    CopyGifts(reply, table);
    double sent = std::exchange(m_RoundOverSent, -1);
    table.Set("RTT", std::int64_t(sent < 0 ? 0 : (TheApp().clock.Real() - sent) * 1000));
    if (reply.Has("mission_id") && reply.Has("mission_value")) CopyReply(reply, MissionKeys, table);
    OnRoundOverExpand(table, reply);
    TellHappyHours(reply);
    dispatchUserEvent();
    m_CurrentTotalWin = 0;
    Events::Instance().Raise(events::ServerRoundOverResponseEvent(std::move(table)));
}
