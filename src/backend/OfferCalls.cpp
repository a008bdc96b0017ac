#include "backend/PurchaseEvents.h"
#include "backend/SocialImpl.h"
#include "core/events/Balances.h"
#include "engine/Log.h"
#include <cmath>

// Offers, payments on the web, and what was bought there.

using namespace events;
using replies::Tell;

namespace {

// The timers of an offer, as the server has them now.
void RenewOffer(Reply& reply)
{
    if (reply.data["time"]) replies::ServerTime(reply);
    auto kept = [&](const char* key, Value fallback) { return reply.data.Has(key) ? reply.data[key] : std::move(fallback); };
    std::string type = reply.data["type"].Text(), id = reply.data["id"].Text();
    Value expired = kept("expired_time", 0.0), cooldown = kept("cooldown_end_time", 0.0);
    reply.table = Table{{"type", type}, {"id", id}, {"timer_seconds", kept("timer_seconds", "")}, {"expired_time", expired},
        {"cooldown_end_time", cooldown}};

    using enum SocialImpl::Content;
    auto kind = ExactEnumValue<SocialImpl::Content>(type);
    if (kind != po && kind != rolling_po && kind != three_po && kind != secret_po) return;
    for (const auto& offer : SocialImpl::Instance().ContentsOf(*kind)) {
        if (offer->ID != id) continue;
        if (!expired.Text().empty()) offer->ExpiredTime = double(expired.Integer());
        if (!cooldown.Text().empty()) offer->UpdateCooldownEndTime(cooldown.Integer());
        return;
    }
}

void TellPaymentPage(Reply& reply)
{
    if (!reply.data.Has("id") || !reply.data.Has("pay_url")) return;
    std::string id = reply.data["id"].Text(), url = reply.data["pay_url"].Text();
    if (id.empty()) Log("OnCallGetProductHashZembra  paymentId IsNullOrEmpty");
    if (url.empty()) Log("OnCallGetProductHashZembra  pay_url    IsNullOrEmpty");
    Events::Instance().Raise(UIGetZembraPurchaseHashComplete(id, url));
}

void TellBalance(Reply& reply)
{
    reply.table.Set("balance", reply.Number("coins"));
    reply.table.Set("balance_before", Storage::Instance().Coins.Get());
    Tell<UIPurchaseCoinsCollect, ServerUserUpdateEvent>(reply);
    reply.table = Table();
}

void CountPurchases(Reply& reply)
{
    Storage::Instance().ThisMonthPurchasedCount = int(reply.Integer("this_month_purchase_count"));
    reply.table = Table{{"localizedPrice", reply.Need("localizedPrice").Text()}, {"isoCurrencyCode", reply.Need("isoCurrencyCode").Text()}};
}

}

Request& SocialImpl::CallUpdateCountDownOfPo(const std::string& productID, std::function<void(int)> updateCountDown)
{
    const char* action = "get_product_count_down";
    return callAPI("cmd.php", {{"action", action}},
        {{"type", action}, {"user_id", Storage::Instance().UserID.Get()}, {"product_id", productID}, {"action", action}})
        .Ok([updateCountDown = std::move(updateCountDown)](Reply& reply) {
        if (updateCountDown) updateCountDown(reply.data["count_down"].Int(-1));
    });
}

Request& SocialImpl::CallGetPOTimer(const std::string& poID, Content type)
{
    return Command("get_po_timer", {{"type", EnumName(type)}, {"id", poID}}).Ok(RenewOffer, Tell<SocialPOTimerUpdatedEvent>);
}

Request& SocialImpl::SecretPurchase(const char* type, Table more, std::optional<Once> once)
{
    more.Set("type", type);
    return callAPI("secret_purchase.php", {}, std::move(more), -1, std::move(once));
}

Request& SocialImpl::CallZembraGetProductHash(const WebOrder& order)
{
    return SecretPurchase("get_product_hash",
        {{"user_id", Storage::Instance().UserID.Get()}, {"hash", order.Hash}, {"pay_name", order.PayName}, {"channel_id", order.ChannelID},
            {"orderAmount", order.Price}, {"orderCurrency", order.Currency}, {"flag", "checkWheel"}})
        .Always(TellPaymentPage);
}

Request& SocialImpl::CallGetProductHash(const std::string& productHash)
{
    return SecretPurchase(
        "get_product_hash", {{"user_id", Storage::Instance().UserID.Get()}, {"hash", productHash}, {"flag", "checkWheel"}})
        .Always([](Reply& reply) {
        if (std::string id = reply.data["id"].Text(); !id.empty()) Events::Instance().Raise(UIGetSecretBankPurchaseHashComplete(id));
    });
}

Request& SocialImpl::CallGetSecretPurchase()
{
    return SecretPurchase("get_pending_purchase", {{"user_id", Storage::Instance().UserID.Get()}}).Ok([](Reply& reply) {
        Events::Instance().Raise(UISecretBankPurchaseComplete(reply.data.Copy()));
    });
}

Request& SocialImpl::CallCollectSecretBankItem(int pendingID)
{
    return SecretPurchase("collect_pending_purchase", {{"pending_id", pendingID}}, Once{})
        .ShowBusy()
        .Ok(replies::RewardsWithEffects, TellBalance, replies::Loyalty, CountPurchases, Tell<UICollectSecretBankItem>);
}
