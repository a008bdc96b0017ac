#include "bingo/engine/OtherServers.h"
#include "bingo/engine/BonusSpinEvent.h"

SFSZazizaDevidImpl::SFSZazizaDevidImpl(int gameID) : SFSBingoV2Impl(gameID)
{
    On("bonus_spin", [](const Value& reply) {
        StoreProgress(reply);
        events::BonusSpinDataEvent event;
        event.candy_bonus = Read<std::vector<double>>(reply, "candy_bonus");
        event.bonus_over = Read<bool>(reply, "bonus_over");
        Events::Instance().Raise(event);
    });
}

void SFSBingoLicious::CallFreeSpin(int currentBet)
{
    if (!StartSpin()) return;
    AskFor(Answer::Draw, "free_spin",
        Table{{"qtd", std::int8_t(4)}, {"aposta", currentBet}, {"bet_index", Storage::Instance().CurrentBetIndex},
            {"platform", Storage::PlatformName}});
}

void SFSBingoLicious::OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply)
{
    SFSBingoV2Impl::OnRoundOverExpand(event, reply);
    event.left_free_spin_amount = Read<int>(reply, "left_free_spin_amount");
}

void SFSBingoLicious::OnJackpotWin(const Value& reply) { TellJackpotWin(reply, Read<int>(reply, "jackpot")); }
