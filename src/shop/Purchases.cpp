#include "shop/Purchases.h"
#include "core/LocalFile.h"
#include <algorithm>

namespace {
constexpr const char* File = "purchases.db";
}

const Fields<Purchase>& FieldsOf(Purchase*)
{
    using P = Purchase;
    static const Fields<P> fields =
        Fields<P>()
            .Required("account", &P::account)
            .Add("store_id", &P::storeID)
            .Add("transaction", &P::transaction)
            .Add("receipt", &P::receipt)
            .Add("type", &P::type)
            .Add("product", &P::product)
            .Add("coins", &P::coins)
            .Add("chips", &P::chips)
            .Add("loyalty", &P::loyalty)
            .Add("pig_coins", &P::pigCoins)
            .Add("pending", &P::pending)
            .Add("state", &P::state);
    return fields;
}

Purchases::Purchases()
{
    for (Purchase& one : ReadRecords<Purchase>(LocalFile<Value>(File))) m_All.push_back(std::make_shared<Purchase>(std::move(one)));
}

void Purchases::Keep() const
{
    List rows;
    for (const One& each : m_All) rows.push_back(WriteRecord(*each));
    LocalFile<Value>{File} = Value(std::move(rows));
}

Purchases::One Purchases::Add(Purchase purchase)
{
    m_All.push_back(std::make_shared<Purchase>(std::move(purchase)));
    Keep();
    return m_All.back();
}

void Purchases::Remove(const One& purchase)
{
    if (std::erase(m_All, purchase)) Keep();
}

std::vector<Purchases::One> Purchases::Of(std::string_view account) const
{
    std::vector<One> own;
    std::ranges::copy_if(m_All, std::back_inserter(own), [&](const One& each) { return each->account == account; });
    return own;
}

Purchases::One Purchases::FindTransaction(std::string_view account, std::string_view transaction) const
{
    auto found = std::ranges::find_if(
        m_All, [&](const One& each) { return !transaction.empty() && each->account == account && each->transaction == transaction; });
    return found == m_All.end() ? nullptr : *found;
}

Purchases::One Purchases::FindOpen(std::string_view account, std::string_view storeID) const
{
    auto found = std::ranges::find_if(m_All,
        [&](const One& each) { return each->account == account && each->storeID == storeID && each->state != Purchase::State::Credited; });
    return found == m_All.end() ? nullptr : *found;
}
