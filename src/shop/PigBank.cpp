#include "shop/PigBank.h"
#include "backend/BonusEvents.h"
#include "models/NewUserPigBankData.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include <algorithm>

PigBankState PigBankState::Now()
{
    const Storage& storage = Storage::Instance();
    PigBankState bank{.coins = std::max(0.0, storage.PigBankCoins.Get())};
    auto first = FirstPigBank.Get();
    if (first && !first->IsFinishd) {
        bank.exists = bank.free = true;
        bank.most = first->MaxCoins;
        return bank;
    }
    bank.onSale = SocialImpl::Instance().FirstContent<PigBankVO>(SocialImpl::Content::pig_bank);
    bank.exists = bank.onSale && bank.onSale->GetOpenForTime() && bank.onSale->GetOpenProduct()->IsPriced();
    if (bank.onSale) bank.most = bank.onSale->MaxValue;
    return bank;
}

float PigBankState::Fraction() const { return most > 0 ? float(std::clamp(coins / most, 0.0, 1.0)) : free ? 1 : 0.5f; }

bool PigBankState::CanBreak() const
{
    auto first = FirstPigBank.Get();
    return free && first && IsFull() && Storage::Instance().Level >= first->break_level;
}

Request& CallCollectNewUserPigbank()
{
    return SocialImpl::Instance()
        .Query("update_user_bonus", SocialImpl::DefaultPost({{"bonus_type", "free_pig_bank"}}), Once{})
        .Always([](Reply& reply) {
        bool ok = reply.Ok();
        if (ok && reply.data["coins"]) Storage::Instance().Coins = reply.Number("coins");
        if (ok) WriteLoginData("free_pig_bank.is_finished", true);
        if (!ok) QA::Log("Collect Pig Banl error: " + reply.data["msg"].Text());
        double bonus = ok ? reply.data["free_bonus"].Number() : 0, coins = ok ? reply.data["coins"].Number() : 0;
        Events::Instance().Raise(events::NewUserPigBankCollected(bonus, coins, ok));
    });
}
