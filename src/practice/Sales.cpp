#include "practice/Sales.h"
#include "practice/Contents.h"
#include "practice/PiggyBank.h"
#include "practice/Rewards.h"
#include "rules/Purchase.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

// Two digits and a half: 533,333 is told as 535,000.
double Neat(double amount)
{
    double step = amount < 100 ? 1 : std::pow(10, std::floor(std::log10(amount)) - 1) / 2;
    return std::round(amount / step) * step;
}

// Data files tell coins for level 1.
void Grow(Value product, double multiplier)
{
    auto grow = [&](Value in, const char* key) {
        if (in.Has(key)) in.Set(key, Neat(in[key].Number() * multiplier));
    };
    grow(product, "max_coins");
    for (std::size_t i = 0; i < product["items"].Size(); ++i) {
        Value item = product["items"][i];
        for (const char* key : {"base_coins", "after_discount_coins", "pig_extra_coin"}) grow(item, key);
        if (item["type"].TextView() != "wheel") continue;
        List wedges;
        for (std::size_t wedge = 0; wedge < item["coins"].Size(); ++wedge)
            wedges.push_back(std::int64_t(Neat(item["coins"][wedge].Number() * multiplier)));
        item.Set("coins", std::move(wedges));
    }
}

bool IsChain(const Value& offer) { return offer["type"].TextView() == "rolling_po" || offer["type"].TextView() == "secret_po"; }

std::size_t PlaceOf(const Value& products, const Value& product)
{
    std::size_t place = 0;
    while (place < products.Size() && products[place]["product_id"].Text() != product["product_id"].Text()) ++place;
    return place;
}

// How far the player has come in a chain of offers: "taken" counts the steps since it last began, "round" how often it began anew.
Value Progress(const Account& player, const Value& offer) { return player.hidden["chains"][offer["id"].Text()]; }
std::size_t Taken(const Account& player, const Value& offer) { return std::size_t(Progress(player, offer)["taken"].Int()); }

}

void ShowSales(const World& world, Account& player, Value contents)
{
    double multiplier = world.economy.Multiplier(player.Level());
    for (std::size_t i = 0; i < contents.Size(); ++i) {
        Value offer = contents[i], products = offer["products"];
        for (std::size_t place = 0; place < products.Size(); ++place) {
            Value product = products[place];
            Grow(product, multiplier);
            std::string id = product["product_id"].Text();
            if (product.Has("count_down")) product.Set("count_down", std::max(0, product["count_down"].Int() - world.sold[id].Int()));
            if (IsChain(offer)) product.Set("is_purchased", place < Taken(player, offer));
        }
        if (offer["product"]) Grow(offer["product"], multiplier);
        if (offer["type"].TextView() == "rolling_po" && Progress(player, offer)["round"].Int() > 0 &&
            Taken(player, offer) == products.Size())
            offer.Set("ro_limit_purchase_count", 0);
        if (offer["type"].TextView() == "pig_bank") PiggyBank(world, player).Fill(products[0]);
    }
}

Sales::Found Sales::Find(std::string_view key, std::string_view text) const
{
    auto look = [&](const Value& contents) -> Found {
        for (std::size_t i = 0; i < contents.Size(); ++i) {
            if (Value product = FindIn(contents[i]["products"], key, text)) return {contents[i], product};
            if (!text.empty() && contents[i]["product"][key].Text() == text) return {contents[i], contents[i]["product"]};
        }
        return {};
    };
    if (Found shown = look(m_Player.Contents())) return shown;
    Value all = Filled(m_World, m_Player, ReadData(m_World.files, "practice/contents.json")).Copy();
    ShowSales(m_World, m_Player, all);
    return look(all);
}

bool Sales::MayTake(const Found& step) const
{
    if (!IsChain(step.offer)) return true;
    std::size_t all = step.offer["products"].Size(), taken = Taken(m_Player, step.offer),
                place = PlaceOf(step.offer["products"], step.product);
    return place == taken || (taken == all && place == 0);
}

// A step of a chain that was paid counts, even if an earlier one is missing.
void Sales::Mark(const Found& step)
{
    if (!IsChain(step.offer)) return;
    std::size_t all = step.offer["products"].Size(), place = PlaceOf(step.offer["products"], step.product);
    Value chain = Inside(Inside(m_Player.hidden, "chains"), step.offer["id"].Text());
    bool anew = Taken(m_Player, step.offer) == all;
    if (anew) chain.Set("round", chain["round"].Int() + 1);
    chain.Set("taken", int(std::max(anew ? 0 : Taken(m_Player, step.offer), place + 1)));
    for (std::size_t i = 0; i < all; ++i) Value(step.offer["products"][i]).Set("is_purchased", i < Taken(m_Player, step.offer));
}

Value Sales::Credit(const std::string& transaction, const Found& sold)
{
    const Value& product = sold.product;
    Value book = Inside(m_Player.hidden, "bought"), loyalty = Inside(m_Player.login, "loyalty");
    book.Set(transaction, Table{{"time", m_World.now}, {"product", product["product_id"]}});

    auto bonus = [&](const char* privilege) { return m_World.Privilege(m_Player, privilege).Number(); };
    List goods;
    auto add = [&](const char* type, const Value& data) {
        if (data.Number() > 0 || data.IsTable()) goods.push_back(Table{{"type", type}, {"data", data}});
    };
    for (std::size_t i = 0; i < product["items"].Size(); ++i) {
        const Value item = product["items"][i];
        std::string_view type = item["type"].TextView();
        if (type == "pig_coins") {
            add("coins", PiggyBank(m_World, m_Player).Coins().value_or(0));
            PiggyBank(m_World, m_Player).StartNext();
        } else if (type == "wheel") add("wheel_purchased", Table{{"wheel_id", product["product_id"]}, {"product", product}});
        else if (type == "double_xp") add("double_xp", item["double_xp_duration"]);
        else if (type == "free_spin" || type == "free_card") add(type == "free_spin" ? "free_spin" : "free_card", item[type]);
        add("coins", WithLoyalty(item["after_discount_coins"].Number(), bonus("purchase_bonus")) + item["pig_extra_coin"].Number());
        add("chips", WithLoyalty(item["after_discount_chips"].Number(), bonus("purchase_chips")));
    }
    const Value all = m_World.everybody["loyalty"];
    int purchases = loyalty["this_month_purchase_count"].Int();
    double points = PurchaseLoyaltyPoints(
        product["loyalty_base_point"].Number(), purchases, all["loyalty_calc_f"].Number(1), all["loyalty_calc_purchase_lt"].Number());
    loyalty.Set("this_month_purchase_count", purchases + 1);
    m_Player.AddLoyalty(points, m_World.economy);
    Mark(sold);
    if (std::string id = product["product_id"].Text(); product.Has("count_down") && product["count_down"].Int() >= 0) {
        m_World.sold.Set(id, m_World.sold[id].Int() + 1);
        m_World.soldChanged = true;
        product.AsTable()->Set("count_down", std::max(0, product["count_down"].Int() - 1));
    }
    if (product["price"].Number() > 0) m_World.clubs.Share(m_Player, ClubMessage::Purchase);
    return Give(m_World, m_Player, std::move(goods));
}

Table Sales::Tell(const std::string& transaction, const Found& sold) const
{
    const Value& loyalty = m_Player.login["loyalty"];
    Table reply{{"store_id", sold.product["googlePlayID"]}, {"product_id", sold.product["product_id"]}, {"transaction_id", transaction},
        {"type", sold.offer["type"]}, {"coins", m_Player.Coins()}, {"chips", m_Player.Chips()},
        {"credited", m_Player.hidden["bought"][transaction]["time"]}};
    if (sold.product.Has("count_down")) reply.Set("count_down", sold.product["count_down"]);
    for (const char* key :
        {"loyalty_level", "loyalty_point", "loyalty_this_level_begin", "loyalty_next_level_begin", "this_month_purchase_count"})
        reply.Set(key, loyalty[key].Number());
    if (sold.offer["type"].TextView() != "pig_bank") return reply;
    const Value next = FindIn(m_Player.Contents(), "type", "pig_bank");
    reply.Set("pig_bank_obj", next ? next : Value(false));
    return reply;
}

}
