#include "bonuses/wheel/WheelOffer.h"
#include "backend/SocialImpl.h"
#include "bonuses/HourlyBonusController.h"
#include "bonuses/wheel/WheelPopup.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "core/events/Products.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include <algorithm>

namespace {

constexpr const char *Fair = "popup_prize_wheel", *Theatre = "popup_prize_paid_wheel";
using Content = SocialImpl::Content;

WheelVO::Product ReadProduct(const Value& data)
{
    WheelVO::Product product{data["product_id"].Text(), data["flag"].Text(), Utils::LowerCase(data["event_name"].Text()),
        data["is_purchased"].Bool(), data["start_purchase_time"].Number(), {}, data};
    const Value& items = data["items"];
    for (std::size_t i = 0; i < items.Size() && product.Values.Empty(); ++i)
        if (items[i]["type"].TextView() == "wheel") product.Values = Wheel(items[i]);
    return product;
}

void TakeCoins(Reply& reply) { Storage::Instance().Coins = reply.Number("update.score.coins"); }

void RenewWheel(Reply& reply)
{
    if (!reply.data["start_purchase_time"]) return;
    if (auto wheel = SocialImpl::Instance().FirstContent(Content::wheel))
        wheel->OnSpinSuccess(reply.data["product_id"].Text(), reply.Number("start_purchase_time"));
}

void LogWheelError(Reply& reply) { QA::Log("onAPISpinWheel error msg: " + reply.data["msg"].Text()); }

// Also those that wait for their turn.
std::vector<WheelPopup*> OpenWheels() { return PopupManager::Instance().object().GetAllBelow<WheelPopup>(Inactive::Include); }

Request& SpinWheel(const char* action)
{
    return SocialImpl::Instance().Query(action, {}, Once{}).Ok(replies::BonusUpdate, TakeCoins, RenewWheel).Refused(LogWheelError);
}

}

Request& CallWheelSpin()
{
    QA::Log("Get spin wheel reward");
    return SpinWheel("collect_bonus").Refused(TakeNextTime);
}

Request& CallPurchasedWheelSpin()
{
    QA::Log("get purchased wheel reward");
    return SpinWheel("collect_purchased_wheel");
}

bool WheelVO::Init(const Value& item)
{
    if (!ExternalContentVO::Init(item)) return false;
    ID = item["wheel_id"].Text();
    if (item["product"].IsTable()) Products.push_back(ReadProduct(item["product"]));
    for (std::size_t i = 0; i < item["products"].Size(); ++i) Products.push_back(ReadProduct(item["products"][i]));
    return !Products.empty();
}

void WheelVO::OnSpinSuccess(const std::string& productId, double newTime)
{
    auto product = std::ranges::find(Products, productId, &Product::ID);
    if (product == Products.end()) return;
    product->StartPurchaseTime = newTime;
    Events::Instance().Raise(events::SetProductStartPurchaseTime(productId, newTime));
}

void WheelVO::MarkPurchased(const std::string& productID)
{
    if (auto wheel = SocialImpl::Instance().FirstContent<WheelVO>(Content::wheel))
        for (Product& product : wheel->Products) product.PurchasedStatus = product.ID == productID;
}

const WheelVO::Product* WheelVO::GetOpenWheel() const
{
    if (Products.empty() || !GetOpenForTime()) return nullptr;
    auto open = std::ranges::find_if(
        Products, [now = Storage::Instance().ServerTime.Get()](const Product& each) { return each.StartPurchaseTime <= now; });
    return open == Products.end() ? &Products.front() : &*open;
}

WheelOffer WheelOffer::Free()
{
    return {.payer = Payer::HourlyBonus, .popup = Fair, .wheel = Wheel::Sorted(SocialImpl::Instance().GameVO.HourlySpinValues)};
}

std::optional<WheelOffer> WheelOffer::Owned()
{
    auto content = SocialImpl::Instance().FirstContent<WheelVO>(Content::wheel_purchased);
    if (!content) return {};
    const WheelVO::Product& product = content->Products.front();
    return WheelOffer{
        .payer = Payer::Owned, .popup = product.Flag == GiftFlag ? Fair : Theatre, .wheel = product.Values, .product = product.Data};
}

std::optional<WheelOffer> WheelOffer::OnSale()
{
    const SocialImpl& session = SocialImpl::Instance();
    const Offers& shop = Offers::Instance();
    auto content = session.FirstContent<WheelVO>(Content::wheel);
    const WheelVO::Product* product = content ? content->GetOpenWheel() : nullptr;
    if (!product || session.GetUserVO().IsUserPurchaseBlocked || !shop.IsStoreReady || !shop.IsStoreReady() || !shop.PriceOf || !shop.Buy)
        return {};
    std::string price = shop.PriceOf(product->Data);
    if (price.empty()) return {};
    bool plain = product->PurchasedStatus || product->EventName.empty() || product->EventName == "null" || product->EventName == "empty";
    return WheelOffer{.payer = Payer::Sale,
        .popup = plain ? Theatre : product->EventName,
        .wheel = product->Values,
        .price = std::move(price),
        .startPurchaseTime = product->StartPurchaseTime,
        .product = product->Data};
}

void WheelOffer::Open() const
{
    PopupRequest request{.popup = popup, .backgroundClose = false};
    if (payer == Payer::Owned) request.act = Act::News; // it may be a prize in the middle of a game
    PopupManager::Instance().OpenFromBundle(request, [offer = *this](BasicPopup* opened) {
        if (auto* wheel = dynamic_cast<WheelPopup*>(opened)) return wheel->Show(offer);
        if (opened || offer.popup == Theatre) return;
        WheelOffer ordinary = offer; // its own popup couldn't be downloaded
        ordinary.popup = Theatre;
        ordinary.Open();
    });
}

void WheelOffer::OpenOwned()
{
    auto owned = Owned();
    if (!owned) return;
    auto wheels = OpenWheels();
    for (WheelPopup* wheel : wheels)
        if (wheel->IsOnSale()) wheel->ClosePopup();
    if (std::ranges::all_of(wheels, &WheelPopup::IsLeaving)) owned->Open();
}

void WheelOffer::OpenBought()
{
    OpenOwned();
    for (WheelPopup* wheel : OpenWheels()) wheel->m_Act = Act::Asked;
}

// A refusal may pass. A wheel that is refused twice has perhaps turned before. If not, it is there at the next sign-in.
Request& WheelOffer::Spin() const
{
    if (payer != Payer::Owned) return CallWheelSpin();
    auto remove = [](Reply&) { SocialImpl::Instance().RemovePurchasedItem(Content::wheel_purchased); };
    return CallPurchasedWheelSpin().Ok(remove).Refused([remove](Reply& reply) {
        auto wheel = SocialImpl::Instance().FirstContent<WheelVO>(Content::wheel_purchased);
        if (wheel && std::exchange(wheel->WasRefused, true)) remove(reply);
    });
}
