#include "engine/Json.h"
#include "practice/Backend.h"
#include "practice/Sales.h"
#include "wire/Server.h"
#include <cmath>
#include <stdexcept>

// Purchases: in the platform's store, whose receipt the game sends, on the web, where each order has a payment page, and free offers.
namespace practice {

namespace {

constexpr double Pause = 3600; // seconds between the end of an offer and its next day

Table CountDown(Call& call)
{
    Value product = Sales(call.world, *call.player).Find("product_id", call["product_id"].Text()).product;
    return product ? Table{{"count_down", product["count_down"].Int(-1)}} : Refused("no such product");
}

// An offer with an end opens again after a pause, for one day at a time.
Table Timer(Call& call)
{
    Value offer = FindIn(call.player->Contents(), "id", call["id"].Text());
    if (!offer) return Refused("no such offer");
    if (double end = offer["expired_time"].Number(); end > 0 && end + Pause <= call.world.now) {
        end += (std::floor((call.world.now - end - Pause) / SecondsPerDay) + 1) * SecondsPerDay;
        offer.Set("expired_time", end);
    }
    if (offer.Has("expired_time")) offer.Set("cooldown_end_time", offer["expired_time"].Number() + Pause);
    Table reply;
    for (const char* key : {"type", "id", "timer_seconds", "expired_time", "cooldown_end_time"})
        if (offer.Has(key)) reply.Set(key, offer[key]);
    return reply;
}

// The answer waits until the purchase is on the disk, because the game then confirms the payment and never asks again.
void Keep(Call& call)
{
    call.world.accounts.Changed(call.player->Id());
    if (!call.world.SaveNow()) throw std::runtime_error("a purchase can't be kept");
}

Table Sell(Call& call, const std::string& transaction, const Sales::Found& sold)
{
    Sales sales(call.world, *call.player);
    if (!sales.Knows(transaction)) sales.Credit(transaction, sold);
    Keep(call);
    return sales.Tell(transaction, sold);
}

// A receipt is for one product and one player. A real payment is never refused, even if the offer is over.
Table Purchase(Call& call)
{
    Value receipt = ReadJson(call["receipt"].TextView()).value_or(Value());
    std::string token = receipt["purchaseToken"].Text(), storeID = receipt["productId"].Text();
    Sales sales(call.world, *call.player);
    Sales::Found sold = sales.Find("hash", call["hash"].Text());
    if (sold.product["googlePlayID"].Text() != storeID) sold = sales.Find("googlePlayID", storeID);
    bool his = receipt["obfuscatedAccountId"].Text() == std::to_string(call.player->Id());
    if (token.empty() || !his || !sold) return Refused("no such payment").With({{"store_id", storeID}});
    return Sell(call, token, sold);
}

Table FreeProduct(Call& call)
{
    Sales sales(call.world, *call.player);
    Sales::Found gift = sales.Find("hash", call["hash"].Text());
    if (!gift || !gift.product["is_free"].Bool()) return Refused("no such present");
    int round = call.player->hidden["chains"][gift.offer["id"].Text()]["round"].Int();
    auto named = [&](int turn) { return "free " + gift.product["product_id"].Text() + " " + std::to_string(turn); };
    // only chains can be bought again
    bool anew = gift.offer["type"].TextView() == "rolling_po" && sales.Knows(named(round)) && sales.MayTake(gift);
    std::string transaction = named(anew ? round + 1 : round);
    if (!sales.Knows(transaction) && !sales.MayTake(gift)) return Refused("not yet");
    return Sell(call, transaction, gift);
}

Table Note(Call&) { return {}; } // a real server would store these notes

// On the web

Table Order(Call& call)
{
    Sales::Found found = Sales(call.world, *call.player).Find("hash", call["hash"].Text());
    if (!found) return Refused("no such product");
    std::string id = wire::NewToken();
    Inside(call.player->hidden, "orders").Set(id, found.product["hash"]);
    return {{"id", id}, {"pay_url", call.world.Url() + "pay.htm?paymentId=" + id}};
}

Table Pending(Call& call)
{
    const Value& pending = call.player->login["purchase_pending"];
    return {{"purchase_pending", pending.IsList() ? pending : Value(List())}};
}

Table Collect(Call& call)
{
    Account& player = *call.player;
    std::string id = call["pending_id"].Text(), transaction = "web " + id;
    Sales sales(call.world, player);
    Sales::Found sold = sales.Find("hash", player.hidden["paid"][id].Text());
    if (!sold) return Refused("nothing paid");
    TakeFrom(player.login["purchase_pending"], "pending_id", id);
    Value goods = sales.Knows(transaction) ? Value(List()) : sales.Credit(transaction, sold);
    Keep(call);
    return sales.Tell(transaction, sold)
        .With({{"reward_items", goods}, {"localizedPrice", sold.product["price"].Text()},
            {"isoCurrencyCode", sold.product["currency"].Text("BRL")}});
}

}

void AddOffers(Backend& backend)
{
    backend.ForPlayers("get_product_count_down", CountDown);
    backend.ForPlayers("get_po_timer", Timer);
    backend.ForPlayers("mobile_user_purchase", Purchase);
    backend.ForPlayers("save_free_purchased", FreeProduct);
    backend.ForPlayers("user_purchase_mobile_log", Note);
    backend.ForPlayers("secret_purchase.php/get_product_hash", Order);
    backend.ForPlayers("secret_purchase.php/get_pending_purchase", Pending);
    backend.ForPlayers("secret_purchase.php/collect_pending_purchase", Collect);
}

}
