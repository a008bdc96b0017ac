#include "shop/OfferContents.h"
#include "backend/PurchaseEvents.h"
#include "backend/SocialImpl.h"
#include "engine/Date.h"
#include "shop/ShopEvents.h"
#include <algorithm>

namespace {

constexpr double LeastPause = 60; // seconds between two requests for the times of the same offer
using Item = ProductVO::Item::TypeEnum;
using enum ProductVO::eSuperOfferStatus;

// False: some of them can't be read, and were left out. Products that aren't complete can't be read either, unless they are steps.
bool ReadProducts(ExternalContentVO& content, const Value& list, eProductType type, bool areSteps = false)
{
    bool all = true;
    for (std::size_t i = 0; i < list.Size(); ++i) {
        auto product = ProductVO::CreateProduct(list[i], type, content.Name, !areSteps);
        if (product) content.ProductList.push_back(std::move(product));
        else all = false;
    }
    return all;
}

// Takes over the times of an offer from the server's reply.
void RenewOffer(Reply& reply)
{
    if (reply.data["time"]) replies::ServerTime(reply);
    auto time = [&](const char* key) { return reply.data.Has(key) ? reply.data[key] : Value(0.0); };
    std::string type = reply.data["type"].Text(), id = reply.data["id"].Text();
    Value expired = time("expired_time"), cooldown = time("cooldown_end_time");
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

std::string PlayersSegment() { return ReadLoginData("external_contents.action_name").Text(); }

eProductType KindOf(const ProductVO& product)
{
    bool coins = product.Find(Item::coins), chips = product.Find(Item::chips);
    if (coins && chips) return eProductType::PromotionCoinsAndChips;
    if (chips) return eProductType::PromotionChips;
    return coins ? eProductType::PromotionCoins : eProductType::Promotion;
}

// A step that the one before it has opened can be bought. What it brings may still be a surprise.
void ReadStep(ProductVO& product, bool openedByLast)
{
    const Value& data = product.Data;
    bool secret = product.Type == eProductType::SecretPo, locked = data["is_locked"].Bool(), bought = data["is_purchased"].Bool();
    product.m_SuperOfferInitStatus = locked ? Lock : UnLock;
    product.m_SuperOfferStatus = bought ? Purchased : product.m_SuperOfferInitStatus;
    if (!bought && (locked || secret)) {
        product.BuyBtnLock = data["is_price_locked"].Bool();
        product.LockRewardMsg = data["is_reward_locked"].Bool();
        product.LockRewardAvatar = data["is_picture_locked"].Bool();
    }
    if (!openedByLast || !product.GetIsLock()) return;
    product.m_SuperOfferStatus = UnLock;
    product.BuyBtnLock = false;
}

}

bool BankVO::Init(const Value& item)
{
    if (!ExternalContentVO::Init(item) || !item.Has("products")) return false;
    Segment = PlayersSegment();
    ReadProducts(*this, item["products"], Type == TypeEnum::chipbank ? eProductType::BankChips : eProductType::BankCoins);
    bool chips = Type == TypeEnum::chipbank;
    std::ranges::stable_sort(
        ProductList, std::greater(), [chips](const auto& product) { return chips ? product->ChipsAmount() : product->Amount(); });
    if (ProductList.size() > 3) ProductList[0]->IsBest = ProductList[2]->IsPopular = true;
    return true;
}

bool BankGraphicsVO::Init(const Value& item)
{
    if (!ExternalContentVO::Init(item) || !item.Has("levelMultiplier") || !item.Has("show_timer") || !item.Has("user_lang")) return false;
    LevelMultiplier = float(item["levelMultiplier"].Number());
    ShowTimer = float(item["show_timer"].Number());
    UserLanguage = item["user_lang"].Text();
    return true;
}

bool TimedOffer::GetOpenForTime() const
{
    return PopupVO::GetOpenForTime() && (ExpiredTime == 0 || ExpiredTime > Storage::Instance().ServerTime);
}

void TimedOffer::UpdateCooldownEndTime(std::int64_t cooldownEndTime)
{
    CDEndTime = double(cooldownEndTime);
    ++m_Waits;
    if (cooldownEndTime <= 0) return;
    double wait = std::max({0.0, CDEndTime - Storage::Instance().ServerTime, m_Asked + LeastPause - Storage::Instance().ServerTime});
    SocialEngine::Instance().RunLater(float(wait) + 0.1f, [offer = Ref<TimedOffer>(this), turn = m_Waits] {
        if (offer && turn == offer->m_Waits) offer->Ask();
    });
}

void TimedOffer::Ask()
{
    m_Asked = Storage::Instance().ServerTime;
    if (Type == TypeEnum::po) CallGetPOTimer(ID);
    else CallGetSuperOfferPOTimer(ID);
}

bool PromotionVO::Init(const Value& item)
{
    if (!PopupVO::Init(item) || !ReadProducts(*this, item["products"], eProductType::Promotion) || ProductList.empty()) return false;
    ProductList.front()->Type = KindOf(*ProductList.front());
    UpdateCooldownEndTime(std::int64_t(CDEndTime));
    return true;
}

bool SuperOfferVo::Init(const Value& item)
{
    if (!PopupVO::Init(item) || !item.Has("products")) return false;
    if (const Value& limit = item["ro_limit_purchase_count"]) ro_limit_purchase_count = limit.Int(-1);
    eProductType type = eProductType::SecretPo;
    if (Type == TypeEnum::rolling_po) type = eProductType::RollingPo;
    if (Type == TypeEnum::three_po) type = eProductType::ThreePo;
    ReadProducts(*this, item["products"], type, true);
    bool bought = false;
    for (const auto& product : ProductList) {
        ReadStep(*product, bought);
        bought = product->GetIsPurchased();
    }
    UpdateCooldownEndTime(std::int64_t(CDEndTime));
    return true;
}

bool SuperOfferVo::IsBought() const
{
    return std::ranges::all_of(ProductList, &ProductVO::GetIsPurchased, [](const auto& product) -> ProductVO& { return *product; });
}

bool SuperOfferVo::GetIsOpen()
{
    if (!GetOpenForTime()) return false;
    if (Type == TypeEnum::three_po) return true;
    if (Type == TypeEnum::secret_po) return !IsBought();
    if (ro_limit_purchase_count < 0) return true;
    if (!IsBought()) return ro_limit_purchase_count > 0 || m_Restarted;
    if (ro_limit_purchase_count == 0) return false;
    --ro_limit_purchase_count;
    m_Restarted = true;
    for (const auto& product : ProductList) product->m_SuperOfferStatus = product->m_SuperOfferInitStatus;
    return true;
}

void SuperOfferVo::SetStatus(ProductVO& product, ProductVO::eSuperOfferStatus status)
{
    product.m_SuperOfferStatus = status;
    if (status == UnLock) product.BuyBtnLock = product.LockRewardMsg = product.LockRewardAvatar = false;
    Events::Instance().Raise(events::UISuperOfferStatusUpdate(product.ID));
}

bool SuperOfferVo::OnBuySuccess(std::string_view productId)
{
    auto bought = std::ranges::find_if(ProductList, [&](const auto& product) { return product->ID == productId; });
    if (bought == ProductList.end()) return false;
    if (Type == TypeEnum::three_po) return true; // its products can be bought again
    SetStatus(**bought, Purchased);
    if (auto next = bought + 1; next != ProductList.end() && (*next)->GetIsLock()) SetStatus(**next, UnLock);
    return true;
}

bool PigBankVO::Init(const Value& item)
{
    if (!ExternalContentVO::Init(item) || !ReadProducts(*this, item["products"], eProductType::Promotion) || ProductList.empty())
        return false;
    for (std::size_t i = 0; i < item["products"].Size(); ++i) {
        const Value& product = item["products"][i];
        MaxValue = product["max_coins"].Number(MaxValue);
        EffectiveHours = product["max_coins_expire_hours"].Number(EffectiveHours);
        if (product.Has("max_coins_end_time")) ExpiredTime = product["max_coins_end_time"].Text();
    }
    if (const auto* saved = ProductList.front()->Find(Item::pig_coins)) Storage::Instance().PigBankCoins = saved->Amount;
    return true;
}

std::optional<double> PigBankVO::End() const { return ReadDate(ExpiredTime); }

bool PigBankVO::IsExpried() const
{
    auto end = End();
    return end && *end <= Storage::Instance().ServerDateTime();
}

void RegisterOfferContents()
{
    using Type = ExternalContentVO::TypeEnum;
    for (Type type : {Type::bank, Type::chipbank}) ExternalContentVO::Register<BankVO>(type);
    for (Type type : {Type::rolling_po, Type::three_po, Type::secret_po}) ExternalContentVO::Register<SuperOfferVo>(type);
    ExternalContentVO::Register<BankGraphicsVO>(Type::bank_graphics);
    ExternalContentVO::Register<PromotionVO>(Type::po);
    ExternalContentVO::Register<PigBankVO>(Type::pig_bank);
}

Request& CallUpdateCountDownOfPo(const std::string& productID, std::function<void(int)> updateCountDown)
{
    const char* action = "get_product_count_down";
    return SocialImpl::Instance()
        .callAPI("cmd.php", {{"action", action}},
            {{"type", action}, {"user_id", Storage::Instance().UserID.Get()}, {"product_id", productID}, {"action", action}})
        .Ok([updateCountDown = std::move(updateCountDown)](Reply& reply) {
        if (updateCountDown) updateCountDown(reply.data["count_down"].Int(-1));
    });
}

Request& CallGetPOTimer(const std::string& poID, SocialImpl::Content type)
{
    return SocialImpl::Instance()
        .Command("get_po_timer", {{"type", EnumName(type)}, {"id", poID}})
        .Ok(RenewOffer, replies::Tell<events::SocialPOTimerUpdatedEvent>);
}
