#include "shop/PigBank.h"
#include "backend/SocialImpl.h"
#include <algorithm>

PigBankState PigBankState::Now()
{
    const Storage& storage = Storage::Instance();
    PigBankState bank{.coins = std::max(0.0, storage.PigBankCoins.Get())};
    auto first = storage.NewUserPigBank.Get();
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
    auto first = Storage::Instance().NewUserPigBank.Get();
    return free && first && IsFull() && Storage::Instance().Level >= first->break_level;
}
