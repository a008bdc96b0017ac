#include "shop/OfferItem.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "shop/OfferPopup.h"
#include "shop/Shop.h"
#include <algorithm>

namespace {

constexpr double Plenty = 99;

void Show(const Ref<Object>& what, bool shown)
{
    if (what) what->SetActive(shown);
}
void Write(const Ref<Text>& label, const std::string& text)
{
    if (!label) return;
    label->object().SetActive(!text.empty());
    label->SetText(text);
}

// Puzzle pieces are only shown to players with a puzzle to finish.
bool CollectsPieces()
{
    const Value& puzzles = ReadLoginData("puzzle");
    for (std::size_t i = 0; i < puzzles.Size(); ++i)
        if (puzzles[i]["status"].TextView() != "completed") return true;
    return false;
}

}

void OfferItem::Register(ComponentTypes& types)
{
    types.Add<OfferItem>("OfferItem")
        .Field("content", &OfferItem::m_ContentObj)
        .Field("complete", &OfferItem::m_CompleteObj)
        .Field("lock", &OfferItem::m_Lock)
        .Field("picture", &OfferItem::m_BgReward)
        .Field("message", &OfferItem::m_Msg)
        .Field("rewards", &OfferItem::m_RewardTextGroup)
        .Field("buy", &OfferItem::m_BuyButton)
        .Field("price", &OfferItem::m_BuyMsg)
        .Field("wasPrice", &OfferItem::m_WasBuyMsg)
        .Field("priceKey", &OfferItem::m_PriceKey)
        .Field("web", &OfferItem::m_WebPay)
        .Field("chips", &OfferItem::m_Chips)
        .Field("amount", &OfferItem::m_Amount)
        .Field("loyalty", &OfferItem::m_LoyaltyPoints)
        .Field("sale", &OfferItem::m_SaleTab)
        .Field("was", &OfferItem::m_WasCoinsText)
        .Field("discount", &OfferItem::m_DiscountPercent)
        .Field("popular", &OfferItem::m_Popular)
        .Field("best", &OfferItem::m_Best)
        .Field("pieces", &OfferItem::m_PuzzlePieceAmount)
        .Field("left", &OfferItem::m_CountDown)
        .Field("icon", &OfferItem::m_Icon)
        .Field("icons", &OfferItem::m_Icons)
        .Call("BuySuperOffer", &OfferItem::BuySuperOffer);
}

void OfferItem::Start()
{
    Events::Instance().AddListener(*this, &OfferItem::OnStatus);
    Events::Instance().AddListener(*this, &OfferItem::OnLeft);
}

void OfferItem::Init(std::shared_ptr<ProductVO> product, int rank)
{
    m_Product = std::move(product);
    m_Rank = rank;
    bool bought = m_Product->GetIsPurchased();
    Show(m_CompleteObj, bought);
    Show(m_ContentObj, !bought);
    Show(m_Lock, m_Product->GetIsLock());
    Show(m_BgReward, !m_Product->LockRewardAvatar);
    Write(m_Msg, m_Product->LockRewardMsg ? Localize("super_offer_lock_msg") : "");
    if (m_RewardTextGroup) {
        m_RewardTextGroup->object().SetActive(!m_Product->LockRewardMsg);
        m_RewardTextGroup->Show(*m_Product);
    }
    if (m_Icon && !m_Icons.empty()) m_Icon->SetSprite(m_Icons[std::min(std::size_t(rank), m_Icons.size() - 1)]);
    InitAmounts();
    ShowWaysToBuy();
    ShowLeft();
}

void OfferItem::ShowWaysToBuy()
{
    m_SoldOut = m_Product->IsSoldOut();
    InitBuyButton();
    if (m_WebPay) m_WebPay->Init(m_Product);
}

void OfferItem::InitAmounts()
{
    using Item = ProductVO::Item::TypeEnum;
    auto *coins = m_Product->Find(Item::coins), *chips = m_Product->Find(Item::chips), *item = m_Chips || !coins ? chips : coins;
    auto shown = [&](const char* sign, double amount) { // without a sign where only one currency is shown
        return (m_Chips || !chips ? "" : "<sprite=\"" + std::string(sign) + "\" index=0> ") + Utils::FormatBalance(amount);
    };
    std::string amounts = coins && !m_Chips ? shown("po_coin", m_Product->ShownCoins()) : "";
    if (chips) amounts += (amounts.empty() ? "" : "  ") + shown("po_chip", m_Product->ShownChips());
    Write(m_Amount, amounts);
    float points = m_Product->GetProductPurchaseLP(SocialImpl::Instance().LoyaltyVO());
    Write(m_LoyaltyPoints, points > 0 ? "+" + Utils::FormatBalance(points) + " <sprite=\"loyalty_point\" index=0>" : "");
    bool sale = item && item->Discount > 0 && item->WasAmount > 0;
    Show(m_SaleTab, sale);
    if (sale && m_WasCoinsText) m_WasCoinsText->SetText(Utils::FormatDelLink(Utils::FormatBalance(item->WasAmount)));
    if (sale && m_DiscountPercent) m_DiscountPercent->SetText("+" + Utils::FormatBalance(item->Discount) + "%");
    Show(m_Best, m_Product->IsBest);
    Show(m_Popular, m_Product->IsPopular && !m_Product->IsBest);
    bool pieces = m_Product->PuzzlePiecesAmount > 0 && CollectsPieces();
    Show(m_PuzzlePieceAmount, pieces);
    if (auto* count = pieces && m_PuzzlePieceAmount ? m_PuzzlePieceAmount->GetBelow<Text>() : nullptr)
        count->SetText(std::to_string(m_Product->PuzzlePiecesAmount));
}

void OfferItem::InitBuyButton()
{
    const ProductVO& product = *m_Product;
    std::string words = m_PriceKey.empty() ? "" : Localize(m_PriceKey) + " ";
    bool priced = !product.BuyBtnLock && !product.IsFree;
    if (m_BuyMsg)
        m_BuyMsg->SetText(product.BuyBtnLock ? Localize("super_offer_locked")
                : product.IsFree             ? Localize("super_offer_buy_free")
                : product.IsPriced()         ? words + product.PriceWithCurrencyString
                                             : Localize("not_available"));
    bool reduced = priced && product.WasPrice > product.Price && !product.WasPriceWithCurrencyString.empty();
    if (m_WasBuyMsg) m_WasBuyMsg->object().Parent()->SetActive(reduced);
    if (reduced && m_WasBuyMsg) m_WasBuyMsg->SetText(Utils::FormatDelLink(product.WasPriceWithCurrencyString));
    if (m_BuyButton) m_BuyButton->SetInteractable(!product.BuyBtnLock && product.GetIsUnLock() && !product.IsSoldOut());
}

void OfferItem::DisableMode()
{
    for (const auto& part : {m_SaleTab, m_Best, m_Popular, m_PuzzlePieceAmount}) Show(part, false);
    if (m_Icon) m_Icon->object().SetActive(false);
    if (m_Amount) m_Amount->SetKey("not_available");
    if (m_BuyMsg) m_BuyMsg->SetText("-");
    Write(m_LoyaltyPoints, "");
    if (m_BuyButton) m_BuyButton->SetInteractable(false);
}

void OfferItem::BuySuperOffer()
{
    Shop* shop = Shop::Instance();
    if (!m_Product || !shop) return;
    m_BuyButton->SetInteractable(false);
    auto product = m_Product;
    Ref<OfferItem> item(this);
    if (auto* popup = object().GetAbove<OfferPopup>()) popup->OnBuy();
    if (product->IsSoldOut()) return;
    shop->Buy(product, [item](bool) {
        if (item) item->InitBuyButton();
    });
}

void OfferItem::OnStatus(const events::UISuperOfferStatusUpdate& event)
{
    if (m_Product && event.product_id == m_Product->ID) Init(m_Product, m_Rank);
}

void OfferItem::OnLeft(const events::UpdateProductCountDownEvent& event)
{
    if (!m_Product || event.m_producID != m_Product->ID) return;
    m_Product->CountDown = event.m_CountDown;
    ShowLeft();
}

void OfferItem::ShowLeft()
{
    int left = m_Product->CountDown;
    if (m_SoldOut != m_Product->IsSoldOut()) ShowWaysToBuy();
    if (m_SoldOut) Write(m_CountDown, Localize("sold_out"));
    else if (left < 0) Write(m_CountDown, ""); // there is no limit
    else Write(m_CountDown, left > Plenty ? "99+" : Localize("offer_left", {left}));
}
