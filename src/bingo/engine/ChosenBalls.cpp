#include "bingo/engine/ChosenBallEvents.h"
#include "bingo/engine/DrawKeys.h"
#include "bingo/engine/SFSBingoV2Impl.h"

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
        events::OnServerMagicEvent offer;
        ReadOffer(offer, reply);
        Events::Instance().Raise(offer);
    }
    events::OnMagicBallNumberUpdate event;
    event.NewBallNumber = Read<int>(reply, "select_ball_num");
    event.numbers = Bytes(reply, "bolas");
    event.reply = reply;
    Events::Instance().Raise(event);
}

// The round that waited for the silver ball's number goes on.
void SFSBingoV2Impl::onSelectNumber(const Value& reply)
{
    StoreProgress(reply);
    m_CurrentTotalWin = Read<double>(reply, "ganho");
    if (reply.Has("bolas")) {
        events::ZoduruvozoServerSpinResumeEvent event;
        ReadOffer(event, reply);
        event.numbers = Bytes(reply, "bolas");
        Events::Instance().Raise(event);
    } else if (reply.Has("extra")) TellBall(reply);
    dispatchUserEvent();
}
