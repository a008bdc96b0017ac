#include "shop/PurchaseDialogs.h"
#include "account/Support.h"
#include "backend/SocialImpl.h"
#include "core/SoundManager.h"
#include "core/UIManager.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Http.h"
#include "engine/Links.h"
#include "shop/OfferContents.h"
#include "shop/PigBankPopup.h"
#include "shop/Shop.h"
#include "shop/WebPay.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include "ui/effects/CoinsEffect.h"

using namespace events;
using Item = ProductVO::Item::TypeEnum;

namespace {

constexpr const char *Support = "popup_zendesk_purchase", *Verifying = "Verifying_purchase_dialog-PopupStoreHandler";
constexpr float Alone = 1.7f;  // the size of goods that come without coins
constexpr float Patience = 12; // seconds until the player may close the dialog; he hears of the purchase later

PurchaseFlowPopup* OpenFlow(PurchaseFlowPopup::ePurchaseStatus status, const char* name)
{
    auto* popup =
        PopupManager::Instance().Open<PurchaseFlowPopup>({.popup = "popup_purchase_flow", .name = name, .backgroundClose = false});
    if (popup) popup->SetPurchaseFlow(status);
    return popup;
}

// Rooms that many share go on behind a window: a payment that comes through late must not hide a race, or the way out of a flight.
Act WhenToTell()
{
    bool waits = PopupManager::Instance().HasPopup(Verifying), goesOn = UIManager::Instance().CurrentMode == eUIState::MultiplayerGame;
    return goesOn && !waits ? Act::News : Act::Asked;
}

// A payment provider names the page. Only an encrypted one, or the backend's own, is opened.
bool IsPaymentPage(std::string_view url) { return url.starts_with("https://") || url.starts_with(SocialImpl::ApiURL()); }

// The offer with this product, if the backend wants it shown again after a purchase.
std::shared_ptr<ExternalContentVO> FindOffer(const Purchase& purchase)
{
    using Content = SocialImpl::Content;
    for (const auto& content : SocialImpl::Instance().ExternalContents) {
        auto offer = std::dynamic_pointer_cast<TimedOffer>(content);
        if (!offer || offer->Type == Content::secret_po) continue;
        bool has = std::ranges::any_of(offer->ProductList, [&](const auto& product) { return product->ID == purchase.ProductID(); });
        if (!has || !offer->Triggers.Get(eTriggerType::purchased)) continue;
        return offer->GetIsOpen() ? offer : nullptr;
    }
    return nullptr;
}

}

PopupStoreHandler::PopupStoreHandler()
{
    Events& events = Events::Instance();
    events.AddListener(*this, &PopupStoreHandler::OnVerification);
    events.AddListener(*this, &PopupStoreHandler::OnUnreachable);
    events.AddListener(*this, &PopupStoreHandler::OnFail);
    events.AddListener(*this, &PopupStoreHandler::OnComplete);
    events.AddListener(*this, &PopupStoreHandler::OnPaidOnTheWeb);
    events.AddListener(*this, &PopupStoreHandler::OnPixPage);
    events.AddListener(*this, &PopupStoreHandler::OnPaymentPage);
}

void PopupStoreHandler::OnVerification(const UIPurchaseVerification&)
{
    PopupManager::Instance().MakeRoom();
    OpenFlow(PurchaseFlowPopup::ePurchaseStatus::Verifying, Verifying);
}

// Other popups stay open: a player who didn't wait for the outcome may have opened them since.
void PopupStoreHandler::OnUnreachable(const UIPurchaseError&)
{
    OpenFlow(PurchaseFlowPopup::ePurchaseStatus::Error, "Verify_error-PopupStoreHandler");
}

void PopupStoreHandler::OnFail(const UIPurchaseFail& event)
{
    if (PopupManager::Instance().HasPopup("Fail_purchase_dialog-PopupStoreHandler")) return;
    auto* box = ShowMessage("purchase_fail", [] { OpenSupport(Support); });
    if (box && !event.msg.empty()) box->m_TextLabel->SetText(Localize("purchase_fail_text") + " " + event.msg); // the backend's reason
}

// Opens a window for each purchase that the player hasn't seen yet, even if it was on another day.
void PopupStoreHandler::TellWhatHeGot()
{
    Shop* shop = Shop::Instance();
    for (const auto& purchase : shop ? shop->Unseen() : std::vector<Purchases::One>()) {
        Ref<BasicPopup>& told = m_Told[purchase->transaction];
        if (told) continue;
        auto product = ProductVO::Read(purchase->product, purchase->type);
        if (product && product->Find(Item::pig_coins)) told = PopupPigBank::ShowBroken(purchase, WhenToTell());
        else if (auto* popup = PopupManager::Instance().Open<PurchaseCompletedPopup>(
                     {.popup = "popup_purchase_completed", .backgroundClose = false, .act = WhenToTell()})) {
            popup->Init(purchase);
            told = popup;
        }
    }
}

// Paid on the web

void PopupStoreHandler::ShowPendingPurchase()
{
    Value pending = ReadLoginData("purchase_pending");
    WriteLoginData("purchase_pending", Value());
    OnPaidOnTheWeb(UISecretBankPurchaseComplete(ReadPayments(pending)));
    if (Shop* shop = Shop::Instance()) // a payment that isn't offered any more was collected, and only the answer was lost
        for (const auto& purchase : shop->WebPurchases())
            if (!m_Offered.contains(purchase->pending) && !shop->HasCollected(purchase->pending))
                shop->CollectWebPurchase(purchase->pending, purchase->coins);
    LookForLatePayments();
    TellWhatHeGot();
}

void PopupStoreHandler::OnPaidOnTheWeb(const UISecretBankPurchaseComplete& event)
{
    for (const auto& payment : event.purchase_pending) {
        if (!m_Offered.try_emplace(payment.pending_id, WebPayment{.coins = payment.credit}).second) continue;
        auto type = ExactEnumValue<SocialImpl::Content>(payment.type);
        if (type != SocialImpl::Content::rolling_po && type != SocialImpl::Content::secret_po) continue;
        for (const auto& offer : SocialImpl::Instance().ContentsOf<SuperOfferVo>(*type))
            if (offer->OnBuySuccess(payment.product_id)) break;
    }
    OfferToCollect();
}

void PopupStoreHandler::ForgetCollected()
{
    const Shop* shop = Shop::Instance();
    std::erase_if(m_Offered, [&](const auto& each) { return shop && shop->HasCollected(each.first); });
}

// This opens windows again that something else has closed, such as a lost connection.
void PopupStoreHandler::OfferToCollect()
{
    ForgetCollected();
    for (auto& [pending, payment] : m_Offered) {
        if (payment.popup) continue;
        auto* popup = PopupManager::Instance().Open<PurchaseFlowPopup>(
            {.popup = "popup_purchase_flow", .name = "collect_secret_bank_item", .backgroundClose = false});
        if (popup) popup->SetSecrectBankPurchase(pending, payment.coins);
        payment.popup = popup;
    }
}

void PopupStoreHandler::OnPixPage(const UIGetSecretBankPurchaseHashComplete& event)
{
    if (!event.m_PaymentId.empty())
        OpenLink(SocialImpl::ApiURL() + "pay.htm?platform=secret&paymentId=" + UrlEncoded(event.m_PaymentId) + "&type=pix");
}

void PopupStoreHandler::OnPaymentPage(const UIGetZembraPurchaseHashComplete& event)
{
    if (!IsPaymentPage(event.m_PayURL)) return;
    PopupManager::Instance().MakeRoom();
    ShowMessage("wait_payment", [url = event.m_PayURL] {
        OpenLink(url);
        EffectManager::Instance().AddEffect(EffectNameConstants::m_EffectWaitSecretPurchase);
    });
}

// The backend looks at it

void PurchaseFlowPopup::Register(ComponentTypes& types)
{
    types.Add<PurchaseFlowPopup, BasicPopup>("PurchaseFlowPopup")
        .Field("wait", &PurchaseFlowPopup::m_Wait)
        .Field("success", &PurchaseFlowPopup::m_Success)
        .Field("content", &PurchaseFlowPopup::m_Content)
        .Field("credit", &PurchaseFlowPopup::m_Credit)
        .Field("retry", &PurchaseFlowPopup::m_RetryButton)
        .Field("support", &PurchaseFlowPopup::m_SupportButton)
        .Field("close", &PurchaseFlowPopup::m_CloseButton)
        .Call("onRetryClicked", &PurchaseFlowPopup::onRetryClicked)
        .Call("onSupportClicked", &PurchaseFlowPopup::onSupportClicked)
        .Call("onCollectClicked", &PurchaseFlowPopup::onCollectClicked);
}

// It listens from now on, since the answer may come before the dialog is shown.
void PurchaseFlowPopup::SetPurchaseFlow(ePurchaseStatus status)
{
    m_Status = status;
    Events& events = Events::Instance();
    events.AddListener(*this, &PurchaseFlowPopup::OnOutcome<UIPurchaseComplete>);
    events.AddListener(*this, &PurchaseFlowPopup::OnOutcome<UIPurchaseFail>);
    events.AddListener(*this, &PurchaseFlowPopup::OnOutcome<UIPurchaseError>);
    events.AddListener(*this, &PurchaseFlowPopup::OnOutcome<UnfinishedPurchaseEvent>);
}

void PurchaseFlowPopup::SetSecrectBankPurchase(int pending, double coins)
{
    m_Status = ePurchaseStatus::SecretBank;
    m_SecretBankPendingID = pending;
    m_Coins = coins;
}

void PurchaseFlowPopup::Start()
{
    bool verifying = m_Status == ePurchaseStatus::Verifying, error = m_Status == ePurchaseStatus::Error,
         paid = m_Status == ePurchaseStatus::SecretBank;
    m_CanCloseByBackButton = error;
    m_Wait->SetActive(!paid);
    m_Success->SetActive(paid);
    m_RetryButton->SetActive(error);
    m_SupportButton->SetActive(error);
    m_CloseButton->SetActive(error);
    if (m_Credit) m_Credit->SetText(m_Coins > 0 ? Utils::FormatBalance(m_Coins) : ""); // he may have bought chips or spins
    m_Content->SetKey(paid ? "purchase_web_text" : error ? "purchase_contact_support_text" : "purchase_complete_verifying_text");
    if (!verifying) return;
    Invoke("Patience", Patience, [this] {
        m_Content->SetKey("purchase_slow_text");
        m_CanCloseByBackButton = true;
        m_CloseButton->SetActive(true);
    });
}

void PurchaseFlowPopup::onRetryClicked()
{
    ClosePopup();
    if (Shop* shop = Shop::Instance()) shop->Retry();
}

void PurchaseFlowPopup::onSupportClicked()
{
    ClosePopup();
    OpenSupport(Support);
}

void PurchaseFlowPopup::onCollectClicked()
{
    if (Shop* shop = Shop::Instance()) shop->CollectWebPurchase(m_SecretBankPendingID, m_Coins);
    // If that fails, it is offered again as soon as the backend lists it again.
    if (auto* dialogs = SocialImpl::Instance().Get<PopupStoreHandler>()) dialogs->ForgetCollected();
    ClosePopup();
}

// Bought

void PurchaseCompletedPopup::Register(ComponentTypes& types)
{
    types.Add<PurchaseCompletedPopup, BasicPopup>("PurchaseCompletedPopup")
        .Field("coins", &PurchaseCompletedPopup::m_CoinsText)
        .Field("chips", &PurchaseCompletedPopup::m_ChipsText)
        .Field("goods", &PurchaseCompletedPopup::m_Goods)
        .Field("ok", &PurchaseCompletedPopup::m_BtnOk)
        .Field("picture", &PurchaseCompletedPopup::m_Picture)
        .Field("coinPiles", &PurchaseCompletedPopup::m_CoinPiles)
        .Field("chipPiles", &PurchaseCompletedPopup::m_ChipPiles)
        .Field("presents", &PurchaseCompletedPopup::m_Presents)
        .Field("sound", &PurchaseCompletedPopup::m_Sound)
        .Call("onOkClicked", &PurchaseCompletedPopup::onOkClicked);
}

void PurchaseCompletedPopup::Start()
{
    if (!m_Purchase) return ClosePopup();
    auto show = [](const Ref<RollingAmount>& label, double amount) {
        label->object().Parent()->SetActive(amount > 0);
        if (amount > 0) label->Roll(amount, 1.2f);
    };
    show(m_CoinsText, m_Purchase->coins);
    show(m_ChipsText, m_Purchase->chips);
    auto product = ProductVO::Read(m_Purchase->product, m_Purchase->type);
    if (product && m_Goods) m_Goods->ShowExtras(*product, m_Purchase->loyalty);
    if (m_Goods && m_Purchase->coins <= 0 && m_Purchase->chips <= 0) m_Goods->object().SetScale(Alone);
    ShowPile();
    SoundManager::Instance().PlaySound(m_Sound);
    m_Offer = FindOffer(*m_Purchase);
    if (!m_Offer || !m_BtnOk) return;
    if (m_Offer->Type != SocialImpl::Content::po)
        m_BtnOk->SetKey(m_Offer->Type == SocialImpl::Content::three_po ? "back_to_three_po" : "back_to_super_offer");
}

void PurchaseCompletedPopup::ShowPile() const
{
    // Prices in dollars, as in the product's record, whatever currency the player pays in.
    constexpr double Dearer[] = {1.5, 3, 7, 15, 25, 40, 70};
    bool money = m_Purchase->coins > 0 || m_Purchase->chips > 0;
    const auto& piles = !money ? m_Presents : m_Purchase->coins > 0 ? m_CoinPiles : m_ChipPiles;
    auto rank = std::size_t(std::ranges::upper_bound(Dearer, m_Purchase->product["price"].Number()) - std::begin(Dearer));
    if (m_Picture && !piles.empty()) m_Picture->SetSprite(piles[std::min(rank, piles.size() - 1)]);
}

void PurchaseCompletedPopup::onOkClicked()
{
    auto offer = m_Offer;
    ClosePopup();
    if (offer) Offers::Instance().Show(offer);
}

// However the popup is closed, the player has seen the purchase, and the balance shows it.
void PurchaseCompletedPopup::ClosePopup()
{
    if (auto bought = std::exchange(m_Purchase, {}); bought && object().Active()) {
        if (Shop* shop = Shop::Instance()) shop->Seen(bought);
        if (bought->coins > 0) FlyRewards("effect_shop_coins", m_CoinsText->object()); // this flight makes the balance count up
        if (bought->chips > 0) FlyRewards("effect_popup_chips", m_ChipsText->object());
        if (bought->coins <= 0) {
            Events::Instance().Raise(UIPurchaseCoinsCollect());
            Events::Instance().Raise(ServerUserUpdateEvent());
        }
    }
    BasicPopup::ClosePopup();
}
