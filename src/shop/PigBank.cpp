#include "shop/PigBank.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "models/NewUserPigBankData.h"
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

Request& CallCollectNewUserPigbank()
{
    return SocialImpl::Instance()
        .Query("update_user_bonus", SocialImpl::DefaultPost({{"bonus_type", "free_pig_bank"}}), Once{})
        .Ok([](Reply& reply) {
        if (reply.data["coins"]) Storage::Instance().Coins = reply.Number("coins");
        WriteLoginData("free_pig_bank.is_finished", true);
    }).Refused([](Reply& reply) { QA::Log("The piggy bank doesn't break: " + reply.data["msg"].Text()); });
}
