#include "poker/PokerServer.h"
#include "core/events/Server.h"
#include <algorithm>
#include <stdexcept>

namespace {

constexpr ReplyKey DealKeys[] = {
    {"ganho", "win", Kind::Double, When::Always},
    {"won_patterns_index", "won_patterns", Kind::Ints, When::Always},
    {"poker", "poker"},
    {"triggered", "triggered", Kind::Bool, When::Always},
    {"lock_card_price", "lock_card_price", Kind::Int, When::Always},
    {"amount_by_bet", "amount_by_bet"},
};
constexpr ReplyKey LoginKeys[] = {
    {"acumulado", "jackpot", Kind::Double}, {"base_bonus", "base_bonus", Kind::Int}, {"amount_by_bet", "amount_by_bet"}};
constexpr ReplyKey RoundOverKeys[] = {{"amount_by_bet", "amount_by_bet"}, {"prize", "prize", Kind::Double}};

}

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
        StoreBalances(reply);
        dispatchUserEvent();
        Events::Instance().Raise(events::SuperPokerOnBuyedPokerLock(Read<bool>(reply, "result"), Read<std::string>(reply, "mensagem")));
    });
}

void SFSSuperPokerImpl::onJoinRoom()
{
    callSFS("iniciar");
    Events::Instance().Raise(events::ServerRoomJoinEvent(Table()));
}

void SFSSuperPokerImpl::OnMachineLogin(const Value& reply) { TellLogin(reply, LoginKeys); }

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
    if (!reply.Has("poker")) throw std::runtime_error("a deal without cards");
    m_Dealt = true;
    StoreBalances(reply);
    Table table;
    CopyReply(reply, DealKeys, table);
    m_CurrentTotalWin = table["win"].Number();
    Events::Instance().Raise(events::ServerSpinEvent(std::move(table)));
    dispatchUserEvent();
}

// What was asked for doesn't come, but the cards on the table stay, and so does their win.
void SFSSuperPokerImpl::onRefusal(const Value& reply)
{
    if (!m_Dealt) return onError(reply);
    Events::Instance().Raise(events::ServerInternalError(Table{{"message", Read<std::string>(reply, "mensagem")}}));
}

void SFSSuperPokerImpl::OnRoundOverExpand(Table& event, const Value& reply)
{
    m_Dealt = false;
    CopyReply(reply, RoundOverKeys, event);
}
