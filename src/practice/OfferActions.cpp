#include "practice/Backend.h"
#include "practice/Rewards.h"
#include "wire/Server.h"
#include <cmath>

// Offers' timers, and purchases that are paid on the web: an order, its payment page, and what waits to be collected.
namespace practice {

namespace {

// A product of whatever the player is shown. Its price is the server's, whatever the game says.
Value FindProduct(const Call& call, const char* key, const std::string& text)
{
    Value contents = call.player->Contents();
    for (std::size_t i = 0; i < contents.Size(); ++i) {
        if (Value product = FindIn(contents[i]["products"], key, text)) return product;
        if (!text.empty() && contents[i]["product"][key].Text() == text) return contents[i]["product"];
    }
    return {};
}

Table CountDown(Call& call)
{
    Value product = FindProduct(call, "product_id", call["product_id"].Text());
    return product ? Table{{"count_down", product["count_down"].Int(-1)}} : Refused("no such product");
}

Table Timer(Call& call)
{
    Value offer = FindIn(call.player->Contents(), "id", call["id"].Text());
    if (!offer || offer["type"] != call["type"]) return Refused("no such offer");
    Table reply;
    for (const char* key : {"type", "id", "timer_seconds", "expired_time", "cooldown_end_time"})
        if (offer.Has(key)) reply.Set(key, offer[key]);
    return reply;
}

Table Order(Call& call)
{
    Value product = FindProduct(call, "hash", call["hash"].Text());
    if (!product) return Refused("no such product");
    std::string id = wire::NewToken();
    Inside(call.player->hidden, "orders").Set(id, product);
    return {{"id", id}, {"pay_url", call.world.Url() + "pay?id=" + id}};
}

// The payment page: opening it pays.
Table Pay(Call& call)
{
    std::string id = call["id"].Text();
    for (const auto& [number, player] : call.world.accounts) {
        Value product = player->hidden["orders"][id];
        if (!product) continue;
        player->hidden["orders"].AsTable()->Erase(id);
        int pending = player->hidden["last_purchase"].Int() + 1;
        player->hidden.Set("last_purchase", pending);
        double coins = 0;
        for (std::size_t i = 0; i < product["items"].Size(); ++i) coins += product["items"][i]["after_discount_coins"].Number();
        if (!player->login["purchase_pending"].IsList()) player->login.Set("purchase_pending", List());
        player->login["purchase_pending"].AsList()->push_back(Table{{"pending_id", pending}, {"credit", coins}});
        Inside(player->hidden, "paid").Set(std::to_string(pending), product);
        call.world.accounts.Changed(number);
        return {{"paid", true}};
    }
    return Refused("no such order");
}

Table Pending(Call& call)
{
    const Value& pending = call.player->login["purchase_pending"];
    return {{"purchase_pending", pending.IsList() ? pending : Value(List())}};
}

Table Collect(Call& call)
{
    Account& player = *call.player;
    std::string id = call["pending_id"].Text();
    Value product = player.hidden["paid"][id];
    if (!product || !TakeFrom(player.login["purchase_pending"], "pending_id", id)) return Refused("nothing paid");
    player.hidden["paid"].AsTable()->Erase(id);
    List rewards;
    for (std::size_t i = 0; i < product["items"].Size(); ++i) {
        Value item = product["items"][i];
        if (double coins = item["after_discount_coins"].Number()) rewards.push_back(Coins(coins));
        if (double chips = item["after_discount_chips"].Number()) rewards.push_back(Chips(chips));
    }
    Value loyalty = Inside(player.login, "loyalty");
    loyalty.Set("this_month_purchase_count", loyalty["this_month_purchase_count"].Int() + 1);
    player.AddLoyalty(product["loyalty_base_point"].Number(), call.world.economy);
    Table reply{{"reward_items", Give(call.world, player, std::move(rewards))}, {"coins", player.Coins()},
                {"localizedPrice", product["price"].Text()}, {"isoCurrencyCode", product["currency"].Text("BRL")}};
    return reply.With(*loyalty.AsTable());
}

}

void AddOffers(Backend& backend)
{
    backend.ForPlayers("get_product_count_down", CountDown);
    backend.ForPlayers("get_po_timer", Timer);
    backend.ForPlayers("secret_purchase.php/get_product_hash", Order);
    backend.ForPlayers("secret_purchase.php/get_pending_purchase", Pending);
    backend.ForPlayers("secret_purchase.php/collect_pending_purchase", Collect);
    backend.ForAll("pay", Pay);
}

}
