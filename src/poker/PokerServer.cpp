#include "poker/PokerServer.h"
#include "core/events/Rounds.h"
#include "gameserver/LineEvents.h"
#include <algorithm>
#include <stdexcept>

SFSSuperPokerImpl::SFSSuperPokerImpl(int gameID) : RoundServer(gameID)
{
    On("jogada", &SFSSuperPokerImpl::onDeal);
    On("erro", &SFSSuperPokerImpl::onRefusal);
    On("half_bet", [](const Value& reply) { Events::Instance().Raise(events::SuperPokerOnHalfPrize(Read<bool>(reply, "result"))); });
    On("open_box", [this](const Value& reply) {
        bool won = Read<bool>(reply, "result");
        m_CurrentTotalWin = won ? Read<double>(reply, "prize") : 0;
        Events::Instance().Raise(events::SuperPokerOnSelectColor(won, m_CurrentTotalWin));
    });
    On("lock_poker_card", [this](const Value& reply) {
        StoreProgress(reply);
        dispatchUserEvent();
        Events::Instance().Raise(events::SuperPokerOnBuyedPokerLock(Read<bool>(reply, "result"), Read<std::string>(reply, "mensagem")));
    });
}

void SFSSuperPokerImpl::onJoinRoom()
{
    callSFS("iniciar");
    Events::Instance().Raise(events::ServerRoomJoinEvent());
}

void SFSSuperPokerImpl::OnMachineLogin(const Value& reply) { TellLogin(reply); }

void SFSSuperPokerImpl::Deal(std::string_view command, int bet, const std::vector<int>& lockedCards)
{
    StartSpin();
    callSFS(command,
        Table{{"qtd", std::int8_t(1)}, {"aposta", std::max(bet, 1)}, {"bet_index", Storage::Instance().CurrentBetIndex},
            {"platform", Storage::PlatformName},
            {"locked_cards", Value::ArrayOf(std::vector<std::int32_t>(lockedCards.begin(), lockedCards.end()))}});
}

void SFSSuperPokerImpl::onDeal(const Value& reply)
{
    if (!reply.Has("poker") && !m_Dealt) throw std::runtime_error("a deal without cards");
    m_Dealt = true;
    StoreProgress(reply);
    events::ServerSpinEvent event;
    event.win = m_CurrentTotalWin = Read<double>(reply, "ganho");
    event.reply = reply;
    Events::Instance().Raise(event);
    dispatchUserEvent();
}

// The server has refused something. The cards on the table stay, and so does their win.
void SFSSuperPokerImpl::onRefusal(const Value& reply)
{
    if (!m_Dealt) return onError(reply);
    Events::Instance().Raise(events::ServerInternalError(Read<std::string>(reply, "mensagem")));
}

void SFSSuperPokerImpl::OnRoundOverExpand(events::ServerRoundOverResponseEvent&, const Value&) { m_Dealt = false; }
