#include "shop/PigBankPopup.h"
#include "backend/SocialImpl.h"
#include "core/Events.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "models/NewUserPigBankData.h"
#include "shop/Shop.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/effects/CoinsEffect.h"

using Item = ProductVO::Item::TypeEnum;

namespace {

constexpr const char *Sold = "popup_pig_bank", *Given = "popup_newuser_pig_bank";
constexpr float Fills = 1, Empties = 1, FansOut = 0.2f; // seconds
constexpr float BetweenBadges = 45, InPresent = 0.6f;   // degrees between two badges; their size while they are in the present

// For a beginner's piggy bank: the usual price, struck through, and "free".
std::string FreePrice()
{
    auto first = FirstPigBank.Get();
    std::string price = first && Shop::Instance() ? Shop::Instance()->PriceOf(Table{{"googlePlayID", first->googlePlayID}}) : "";
    return (price.empty() ? "" : Utils::FormatDelLink(price) + "  ") + Localize("super_offer_buy_free");
}

// The next piggy bank is the one on sale, if there is any.
void ForgetFirstBank()
{
    WriteLoginData("free_pig_bank", Value());
    WriteLoginData("pigBank", Value());
    Events::Instance().Raise(events::UpdatePigBankUIEvent());
}

PopupPigBank* OpenPopup(const char* name, Act act = Act::Asked)
{
    return PopupManager::Instance().Open<PopupPigBank>({.popup = Sold, .name = name, .act = act});
}

}

void PopupPigBank::Register(ComponentTypes& types)
{
    types.Add<PopupPigBank, BasicPopup>("PopupPigBank")
        .Field("coins", &PopupPigBank::m_Coins)
        .Field("amount", &PopupPigBank::m_CoinText)
        .Field("price", &PopupPigBank::m_Price)
        .Field("bonus", &PopupPigBank::m_Bonus)
        .Field("loyalty", &PopupPigBank::m_LoyaltyPoints)
        .Field("won", &PopupPigBank::m_CollectCoins)
        .Field("timer", &PopupPigBank::m_Timer)
        .Field("hammer", &PopupPigBank::m_Hammer)
        .Field("sale", &PopupPigBank::m_BuyGroup)
        .Field("collectPage", &PopupPigBank::m_CollectPage)
        .Field("present", &PopupPigBank::m_Present)
        .Field("badges", &PopupPigBank::m_ActiveExtras)
        .Field("wheelWon", &PopupPigBank::m_WheelWon)
        .Field("bonusWon", &PopupPigBank::m_BonusWon)
        .Field("loyaltyBadge", &PopupPigBank::m_LoyaltyBadge)
        .Field("close", &PopupPigBank::m_Close)
        .Field("buy", &PopupPigBank::m_BuyButton)
        .Field("animator", &PopupPigBank::m_Animator)
        .Field("hitSound", &PopupPigBank::m_HitSound)
        .Field("burstSound", &PopupPigBank::m_BurstSound)
        .Call("Hit", &PopupPigBank::Hit)
        .Call("Burst", &PopupPigBank::Burst)
        .Call("BuyPigBank", &PopupPigBank::BuyPigBank)
        .Call("onInfoButtonClicked", &PopupPigBank::onInfoButtonClicked)
        .Call("onShowExtras", &PopupPigBank::onShowExtras)
        .Call("onCollectClicked", &PopupPigBank::onCollectClicked)
        .Call("ShowCollectPage", &PopupPigBank::ShowCollectPage);
}

bool PopupPigBank::Open(const std::shared_ptr<ExternalContentVO>&)
{
    PigBankState bank = PigBankState::Now();
    return bank.exists && !bank.free && !PopupManager::Instance().HasPopup(Sold) && OpenPopup(Sold, Offers::Instance().Turn());
}

void PopupPigBank::OpenFree()
{
    if (!PopupManager::Instance().HasPopup(Given)) OpenPopup(Given);
}

BasicPopup* PopupPigBank::ShowBroken(Purchases::One purchase, Act act)
{
    auto* popup = OpenPopup(Sold, act);
    if (popup) popup->m_Purchase = std::move(purchase);
    return popup;
}

void PopupPigBank::Start()
{
    m_CollectPage->SetActive(false);
    Events::Instance().AddListener(*this, &PopupPigBank::OnNextBank);
    if (!m_Purchase) return InitPigBank();
    auto product = ProductVO::Read(m_Purchase->product, m_Purchase->type);
    ShowExtras(product.get(), m_Purchase->loyalty);
    m_CoinText->SetAmount(m_Purchase->pigCoins);
    m_Coins->SetFill(1);
    Break(m_Purchase->coins);
}

void PopupPigBank::InitPigBank()
{
    PigBankState bank = PigBankState::Now();
    if (!bank.exists) return ClosePopup();
    m_Free = bank.free;
    const ProductVO* product = bank.onSale ? bank.onSale->GetOpenProduct().get() : nullptr;
    m_BuyGroup->SetActive(true);
    m_Close->SetActive(true);
    m_CoinText->SetAmount(bank.coins);
    m_Price->SetText(product ? product->PriceWithCurrencyString : FreePrice());
    m_BuyButton->SetInteractable(!m_Free || bank.IsFull());
    ShowExtras(product, product ? product->GetProductPurchaseLP(SocialImpl::Instance().LoyaltyVO()) : 0);
    m_Coins->SetFill(0);
    FillTo(*m_Coins, bank.Fraction(), Fills).SetDelay(0.3f);
    m_Hammer->SetActive(bank.IsFull());
    auto end = bank.onSale ? bank.onSale->End() : std::nullopt;
    m_Timer->onEnd.Add(*this, [this] { ClosePopup(); });
    if (end) m_Timer->Run(*end);
    else m_Timer->Stop();
}

// An earlier payment or press has come through, and broken the piggy bank that is offered here.
void PopupPigBank::OnNextBank(const events::UpdatePigBankUIEvent&)
{
    if (m_BuyGroup->ActiveSelf()) ClosePopup();
}

void PopupPigBank::ShowExtras(const ProductVO* product, double loyalty)
{
    double extra = product ? product->AmountOf(Item::pig_extra_coin) : 0;
    const bool wheel = product && product->Find(Item::wheel), bonus = extra > 0, bought = m_Purchase != nullptr;
    m_Present->SetActive(!bought && (wheel || bonus));
    m_ActiveExtras[0]->SetActive(wheel);
    m_ActiveExtras[1]->SetActive(bonus);
    Fan(false, 0);
    m_WheelWon->SetActive(bought && wheel);
    m_BonusWon->SetActive(bought && bonus);
    for (const auto& text : m_Bonus) text->SetText("+" + Utils::FormatBalance(extra));
    m_LoyaltyBadge->SetActive(loyalty > 0);
    m_LoyaltyPoints->SetText("+" + Utils::FormatBalance(loyalty));
}

void PopupPigBank::onShowExtras() { Fan(!m_FannedOut, FansOut); }

// Each badge turns around the middle of the fan. Its face turns the other way, and so stays upright.
void PopupPigBank::Fan(bool out, float seconds)
{
    m_FannedOut = out;
    float angle = 0;
    for (const auto& badge : m_ActiveExtras) {
        if (!badge->ActiveSelf()) continue;
        angle += BetweenBadges;
        Object& face = badge->Part("Face");
        RotateTo(*badge, out ? -angle : 0, seconds).SetEase(Ease::OutBounce);
        RotateTo(face, out ? angle : 0, seconds).SetEase(Ease::OutBounce);
        ScaleTo(face, out ? 1 : InPresent, seconds);
    }
}

void PopupPigBank::BuyPigBank()
{
    PigBankState bank = PigBankState::Now();
    if (!m_Free) {
        auto product = bank.onSale ? bank.onSale->GetOpenProduct() : nullptr;
        ClosePopup();
        if (Shop* shop = Shop::Instance()) shop->Buy(product);
        return;
    }
    m_BuyButton->SetInteractable(false);
    CallCollectNewUserPigbank()
        .ShowBusy()
        .Ok([popup = Ref<PopupPigBank>(this)](Reply& reply) {
        if (popup) popup->Break(reply.data["free_bonus"].Number());
        else ForgetFirstBank();
    }).OnEnd(*this, [this](Request::Result result) {
        if (result != Request::Result::Ok) m_BuyButton->SetInteractable(true);
    });
}

void PopupPigBank::Break(double coins)
{
    m_CanCloseByBackButton = m_AllowBackgroundClose = false;
    m_BuyGroup->SetActive(false);
    m_Close->SetActive(false);
    m_Timer->Stop();
    m_Hammer->SetActive(true);
    m_CollectCoins->SetText(Utils::FormatBalance(coins));
    m_Animator->Play("BreakPig");
}

void PopupPigBank::Hit() { SoundManager::Instance().PlaySound(m_HitSound); }
void PopupPigBank::Burst() { SoundManager::Instance().PlaySound(m_BurstSound); }
void PopupPigBank::ShowCollectPage() { m_CollectPage->SetActive(true); }
void PopupPigBank::onInfoButtonClicked() { PopupManager::Instance().Open({.popup = "popup_pig_bank_info", .force = true}); }

void PopupPigBank::onCollectClicked()
{
    m_CollectPage->SetActive(false);
    FlyRewards("effect_pigbank_coins", m_CoinText->object());
    Shop* shop = Shop::Instance();
    if (shop && m_Purchase) shop->Seen(std::exchange(m_Purchase, nullptr));
    if (std::exchange(m_Free, false)) ForgetFirstBank();
    StartRoutine(Empty());
}

Routine PopupPigBank::Empty()
{
    m_CoinText->Roll(0, Empties);
    co_await Seconds(Empties + 0.6f);
    if (!PigBankState::Now().exists) {
        ClosePopup();
        co_return;
    }
    m_Animator->Play("NextPig");
    m_CanCloseByBackButton = m_AllowBackgroundClose = true;
    InitPigBank();
}

void PopupPigBank::ClosePopup()
{
    Shop* shop = Shop::Instance();
    if (shop && m_Purchase && object().Active()) shop->Seen(std::exchange(m_Purchase, nullptr));
    BasicPopup::ClosePopup();
}
