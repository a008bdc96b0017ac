#include "practice/PiggyBank.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {
constexpr const char *Item = "pig_coins", *End = "max_coins_end_time";
}

Value PiggyBank::OnSale() const { return FindIn(m_Player.Contents(), "type", "pig_bank")["products"][0]; }

std::optional<double> PiggyBank::Coins() const
{
    if (Value first = m_Player.login["free_pig_bank"]) return first["coins"].Number();
    return OnSale() ? std::optional(m_Player.hidden["piggy"]["coins"].Number()) : std::nullopt;
}

std::optional<double> PiggyBank::Feed(double spent)
{
    Value first = m_Player.login["free_pig_bank"], product = OnSale();
    if (!first && !product) return {};
    Set(std::floor(*Coins() + spent * (first ? m_World.economy.newcomersPiggyShare : m_World.economy.piggyShare)));
    if (!first) Fill(product);
    return Coins();
}

void PiggyBank::Set(double coins)
{
    if (Value first = m_Player.login["free_pig_bank"]) first.Set("coins", std::min(coins, first["max_coins"].Number()));
    else Inside(m_Player.hidden, "piggy").Set("coins", coins);
}

void PiggyBank::Fill(Value product) const
{
    Value bank = Inside(m_Player.hidden, "piggy");
    if (bank["end"] && bank["end"].Number() <= m_World.now) bank.AsTable()->Clear(); // it was full for too long, and is empty again
    if (double most = product["max_coins"].Number(); bank["coins"].Number() >= most) {
        bank.Set("coins", most);
        if (!bank["end"]) bank.Set("end", std::floor(m_World.now + product["max_coins_expire_hours"].Number() * 3600));
    }
    if (Value item = FindIn(product["items"], "type", Item)) item.Set("coins", bank["coins"].Number());
    product.Set(End, bank["end"] ? DateText(bank["end"].Number()) : "");
}

void PiggyBank::StartNext()
{
    m_Player.hidden.Set("piggy", Table());
    if (Value product = OnSale()) Fill(product);
}

}
