#include "bingo/engine/SFSBingoV2Impl.h"
#include "bingo/engine/DrawKeys.h"
#include "core/events/Bingo.h"
#include "core/events/Server.h"

// Magic and silver balls: the player chooses their numbers.

void SFSBingoV2Impl::CallSelectMagicBallNumber(int number)
{
    StartSpin();
    callSFS("magic_ball", Table{{"select_ball_num", number}});
}

void SFSBingoV2Impl::onSelectMagicBall(const Value& reply)
{
    if (reply.Has("tembolaextra")) {
        m_CurrentTotalWin = Read<double>(reply, "ganho");
        Table offer{{"win", m_CurrentTotalWin}, {"isLast", false}};
        CopyReply(reply, OfferKeys, offer);
        offer.Set("EBPrice", Price(reply, true));
        Events::Instance().Raise(events::OnServerMagicEvent(std::move(offer)));
    }
    static constexpr ReplyKey keys[] = {{"bolas", "numbers", Kind::Bytes}, {"select_ball_num", "NewBallNumber", Kind::Int}};
    Table table;
    CopyReply(reply, keys, table);
    CopyReply(reply, GameKeys, table);
    Events::Instance().Raise(events::OnMagicBallNumberUpdate(std::move(table)));
}

// The round that waited for the silver ball's number goes on.
void SFSBingoV2Impl::onSelectNumber(const Value& reply)
{
    StoreBalances(reply);
    m_CurrentTotalWin = Read<double>(reply, "ganho");
    bool round = reply.Has("bolas");
    Table table{{"win", m_CurrentTotalWin}, {"isExtraBallPendding", Read<bool>(reply, "tembolaextra")}, {"EBPrice", Price(reply, false)}};
    if (round) {
        CopyReply(reply, BallsKeys, table);
        table.Set("free", -1);
        Events::Instance().Raise(events::ZoduruvozoServerSpinResumeEvent(std::move(table)));
    } else if (reply.Has("extra")) {
        table.Set("number", Read<int>(reply, "extra"));
        table.Set("isLast", false);
        Events::Instance().Raise(events::ServerEBEvent(std::move(table)));
    }
    dispatchUserEvent();
}
