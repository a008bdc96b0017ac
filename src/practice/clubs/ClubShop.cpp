#include "practice/clubs/ClubShop.h"
#include <algorithm>

namespace practice {

namespace {

// The key of the list in the player's account.
const char* KeyOf(ClubShop::Kind kind) { return kind == ClubShop::Emotion ? "club_emotions" : "club_icons"; }

std::vector<std::int32_t> Bought(const Account& player, ClubShop::Kind kind) { return player.hidden[KeyOf(kind)].ListOf<std::int32_t>(); }

bool IsFree(const ClubPrice& price) { return price.price_coins <= 0 && price.price_dinero <= 0; }

}

std::vector<ClubPrice> ClubShop::PricesFor(const Account& player, Kind kind) const
{
    std::vector<ClubPrice> prices = kind == Emotion ? m_Rules.emotions : m_Rules.icons;
    for (ClubPrice& price : prices) price.price_coins = m_Economy.AtLevel(price.price_coins, player.Level());
    return prices;
}

std::optional<ClubPrice> ClubShop::PriceFor(const Account& player, Kind kind, int id) const
{
    auto prices = PricesFor(player, kind);
    auto price = std::ranges::find(prices, id, &ClubPrice::icon_id);
    return price == prices.end() ? std::nullopt : std::optional(*price);
}

bool ClubShop::MayUse(const Account& player, Kind kind, int id) const
{
    auto price = PriceFor(player, kind, id);
    return price && (IsFree(*price) || std::ranges::count(Bought(player, kind), id));
}

std::string ClubShop::Buy(Account& player, Kind kind, int id) const
{
    auto price = PriceFor(player, kind, id);
    if (!price || MayUse(player, kind, id)) return "clubNotForSale";
    if (player.Coins() < price->price_coins || player.Chips() < price->price_dinero) return "clubTooFewCoins";
    player.AddCoins(-price->price_coins);
    player.AddChips(-price->price_dinero);
    if (!player.hidden[KeyOf(kind)]) player.hidden.Set(KeyOf(kind), List());
    player.hidden[KeyOf(kind)].AsList()->push_back(id);
    return {};
}

Value ClubShop::PurchasedBy(const Account& player)
{
    return Table{{"club_icon", Value::ArrayOf(Bought(player, Icon))}, {"smile_icon", Value::ArrayOf(Bought(player, Emotion))}};
}

}
