#include "shop/BankPopup.h"
#include "backend/SocialImpl.h"
#include "core/AssetBundleManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "shop/OfferContents.h"
#include "shop/Shop.h"
#include "shop/ShopWindowEvents.h"
#include "ui/PopupManager.h"
#include <algorithm>

namespace {

constexpr float BeforeOffers = 0.3f; // seconds

// The backend may send a bank of its own, named like its content.
TemplateRef OwnBank()
{
    auto bank = SocialImpl::Instance().LastContent<BankVO>(SocialImpl::Content::bank);
    return bank && !bank->Name.empty() ? AssetBundleManager::Instance().FindAsset(bank->Name, bank->Name) : TemplateRef();
}

}

void BuyCoinsPopup::Register(ComponentTypes& types)
{
    types.Add<BuyCoinsPopup, BasicPopup>("BuyCoinsPopup")
        .Field("coinTab", &BuyCoinsPopup::m_CoinToggle)
        .Field("chipTab", &BuyCoinsPopup::m_ChipToggle)
        .Field("newBank", &BuyCoinsPopup::m_NewCoinBank)
        .Field("legacyBank", &BuyCoinsPopup::m_LegacyCoinBank)
        .Field("chipBank", &BuyCoinsPopup::m_ChipBank)
        .Field("newRows", &BuyCoinsPopup::m_SingleOffers)
        .Field("legacyRows", &BuyCoinsPopup::m_SingleOffersLegacy)
        .Field("chipRows", &BuyCoinsPopup::m_SingleChipOffers)
        .Field("boost", &BuyCoinsPopup::m_Boost)
        .Field("boostPercentage", &BuyCoinsPopup::m_BoostPercentage)
        .Field("loyaltyIcon", &BuyCoinsPopup::m_LoyaltyIcon)
        .Field("webBank", &BuyCoinsPopup::secretBankBtn)
        .Call("InitBankTab", &BuyCoinsPopup::InitBankTab)
        .Call("OnClick", &BuyCoinsPopup::OnClick)
        .Call("OnWebBank", &BuyCoinsPopup::OnWebBank);
}

void BuyCoinsPopup::Open(bool chips)
{
    Shop* shop = Shop::Instance();
    PopupManager& popups = PopupManager::Instance();
    if (!shop || !shop->BillingReady() || popups.HasPopup("popup_buy_coins")) return;
    TemplateRef own = OwnBank();
    auto* popup =
        dynamic_cast<BuyCoinsPopup*>(own ? popups.Open(own, {.name = "popup_buy_coins"}) : popups.Open({.popup = "popup_buy_coins"}));
    if (popup) popup->m_Chips = chips;
}

void BuyCoinsPopup::Start()
{
    bool isNew = SocialImpl::Instance().GetUserVO().CoinBankType() == SocialUserVO::eCoinBankType::Grid;
    m_NewCoinBank->SetActive(isNew);
    m_LegacyCoinBank->SetActive(!isNew);
    plotItems(isNew ? m_SingleOffers : m_SingleOffersLegacy, eProductType::BankCoins);
    plotItems(m_SingleChipOffers, eProductType::BankChips);
    m_LoyaltyIcon->SetSprite(LoyaltyVO::GetLoyaltyIcon(SocialImpl::Instance().LoyaltyVO().Level()));
    (m_Chips ? m_ChipToggle : m_CoinToggle)->SetOn(true);
    InitBankTab(m_Chips);
}

void BuyCoinsPopup::plotItems(const std::vector<Ref<OfferItem>>& rows, eProductType type)
{
    auto products = Catalogue::Instance().getProductByType(type);
    std::ranges::reverse(products);
    std::ranges::stable_sort(products, std::less(), [](const auto& product) { return product->Price; });
    for (std::size_t i = 0; i < rows.size(); ++i) {
        if (i < products.size()) rows[i]->Init(products[i], int(i));
        else rows[i]->DisableMode();
    }
}

void BuyCoinsPopup::InitBankTab(int tab)
{
    bool chips = tab == 1;
    const LoyaltyVO loyalty = SocialImpl::Instance().LoyaltyVO();
    double bonus = chips ? loyalty.PurchaseChipsBonus() : loyalty.PurchaseBonus();
    m_ChipBank->SetActive(chips);
    m_NewCoinBank->Parent()->SetActive(!chips);
    m_Boost->SetActive(bonus > 0);
    m_BoostPercentage->SetText("+" + Utils::ConverToPercentage(bonus));
}

void BuyCoinsPopup::Update()
{
    const SocialImpl& session = SocialImpl::Instance();
    if (secretBankBtn) secretBankBtn->SetActive(session.GetUserVO().IsSecretBank && session.GameVO.TimeTillHourlyCollect() > 0);
}

void BuyCoinsPopup::OnClick()
{
    ClosePopup();
    Events::Instance().Raise(events::UIShopClose(), BeforeOffers);
}

void BuyCoinsPopup::OnWebBank() { OpenWebBank(); }
