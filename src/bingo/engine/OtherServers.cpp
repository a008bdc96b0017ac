#include "bingo/engine/OtherServers.h"
#include "core/events/Bingo.h"
#include "core/events/Server.h"

SFSZazizaDevidImpl::SFSZazizaDevidImpl(int gameID) : SFSBingoV2Impl(gameID)
{
    static constexpr ReplyKey keys[] = {{"candy_bonus", "candy_bonus"}, {"bonus_over", "bonus_over", Kind::Bool}};
    Forward<events::BonusSpinDataEvent>("bonus_spin", keys);
}

void SFSZazizaDevidImpl::OnSpinResponseExpand(Table& event, const Value& reply)
{
    static constexpr ReplyKey keys[] = {
        {"triggered", "triggered", Kind::Bool},
        {"bonus_over", "bonus_over", Kind::Bool},
    };
    CopyReply(reply, keys, event);
}

void SFSBingoLicious::CallFreeSpin(int currentBet)
{
    if (!StartSpin()) return;
    AskFor(Answer::Draw, "free_spin",
        Table{{"qtd", std::int8_t(4)}, {"aposta", currentBet}, {"bet_index", Storage::Instance().CurrentBetIndex},
            {"platform", Storage::PlatformName}});
}

void SFSBingoLicious::TellFreeSpins(Table& event, const Value& reply)
{
    static constexpr ReplyKey keys[] = {{"left_free_spin_amount", "left_free_spin_amount", Kind::Int}};
    CopyReply(reply, keys, event);
}

void SFSBingoLicious::OnRoundOverExpand(Table& event, const Value& reply)
{
    SFSBingoV2Impl::OnRoundOverExpand(event, reply);
    TellFreeSpins(event, reply);
}

void SFSBingoLicious::OnJackpotWin(const Value& reply)
{
    std::int64_t winner = reply["user_id"].Integer(); // comes as a number or as a text
    if (std::to_string(winner) != Storage::Instance().UserID.Get()) return;
    m_Jackpot = Read<int>(reply, "jackpot");
    Table table{{"user_id", winner}, {"jackpot", GetShowJackpot()}, {"gameID", GameID()}};
    static constexpr ReplyKey keys[] = {
        {"jackpotWin", "jackpotWinAmount", Kind::Long, When::Always},
        {"jackpot_pattern", "jackpot_pattern", Kind::Text},
        {"jackpot_double", "jackpot_double", Kind::Double},
    };
    CopyReply(reply, keys, table);
    Events::Instance().Raise(events::ServerJackpotWinEvent(std::move(table)));
}
