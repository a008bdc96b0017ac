#include "shop/RegisterShop.h"
#include "backend/LoginSteps.h"
#include "backend/SocialImpl.h"
#include "engine/ComponentTypes.h"
#include "engine/Log.h"
#include "shop/BankPopup.h"
#include "shop/BuyBar.h"
#include "shop/LocalAppStore.h"
#include "shop/OfferPopup.h"
#include "shop/PigBankPopup.h"
#include "shop/PurchaseDialogs.h"
#include "shop/Shop.h"
#include "ui/ClickBehaviours.h"
#include "ui/LobbyEntry.h"
#include "ui/Offers.h"

namespace {

// What other features sell, and how they lead here.
void RegisterOffers()
{
    Offers& offers = Offers::Instance();
    for (auto type : {Offers::Type::po, Offers::Type::rolling_po, Offers::Type::three_po, Offers::Type::secret_po}) offers.Set(type, OfferPopup::Open);
    offers.Set(Offers::Type::pig_bank, PopupPigBank::Open);
    offers.OpenShop = BuyCoinsPopup::Open;
    offers.IsStoreReady = [] { return Shop::Instance() && Shop::Instance()->GetState() == Shop::eShopState::BILLING_SUPPORT; };
    offers.PriceOf = [](const Value& product) { return Shop::Instance() ? Shop::Instance()->PriceOf(product) : ""; };
    offers.Buy = [](const Value& product, std::function<void(bool)> done) {
        if (Shop* shop = Shop::Instance()) shop->Buy(ProductVO::Read(product, eProductType::Promotion), std::move(done));
        else done(false);
    };
    ClickBehaviours::Instance().Set(eOnClickBehaviour::open_bank, [](const PopupVO&) { BuyCoinsPopup::Open(false); });
    ClickBehaviours::Instance().Set(eOnClickBehaviour::open_piggy, [](const PopupVO&) {
        if (PigBankState::Now().free) PopupPigBank::OpenFree();
        else if (!PopupPigBank::Open(nullptr)) BuyCoinsPopup::Open(false);
    });
}

void GiveOffer(const RewardItem& reward)
{
    auto offer = ExternalContentVO::FactoryCreate(ExternalContentVO::TypeEnum::po);
    Shop* shop = Shop::Instance();
    if (!shop || !offer->Init(reward.Data)) return Log("An offer that can't be read was given", LogLevel::Warning);
    shop->Add(offer);
    Offers::Instance().Show(offer);
}

void OpenSession(SocialImpl& session, const Value&)
{
    session.Make<PopupStoreHandler>();
    session.Make<Shop>(Service<LocalAppStore>());
}

void ShowWebPurchases()
{
    if (auto* dialogs = SocialImpl::Instance().Get<PopupStoreHandler>()) dialogs->ShowPendingPurchase();
}

}

void RegisterShop(ComponentTypes& types)
{
    RegisterOfferContents();
    RegisterOffers();
    RewardItem::SetGrant(RewardItem::RewardType::product, GiveOffer);
    LoginSteps::Instance().Set("shop", OpenSession);
    LobbyEntry::Instance().Set("web purchases", ShowWebPurchases);

    types.Add<StoreWindow>("StoreWindow").Field("name", &StoreWindow::m_Name).Field("price", &StoreWindow::m_Price).Call("Pay", &StoreWindow::Pay).Call("Cancel", &StoreWindow::Cancel);
    types.Add<RewardAvatar>("RewardAvatar");
    types.Add<WebPay>("WebPay").Field("pix", &WebPay::m_Pix).Field("channels", &WebPay::m_BuyBtnList).Call("OnClickBuy", &WebPay::OnClickBuy);
    using Wait = WaitSecretPurchaseEffect;
    types.Add<Wait>("WaitSecretPurchaseEffect").Field("times", &Wait::m_AutoCheckMaxCount).Field("refresh", &Wait::m_RefreshBtn).Call("Refresh", &Wait::Refresh).Call("Close", &Wait::Close);

    using Item = OfferItem;
    types.Add<Item>("OfferItem")
        .Field("content", &Item::m_ContentObj).Field("complete", &Item::m_CompleteObj).Field("lock", &Item::m_Lock).Field("picture", &Item::m_BgReward).Field("message", &Item::m_Msg)
        .Field("rewards", &Item::m_RewardTextGroup).Field("buy", &Item::m_BuyButton).Field("price", &Item::m_BuyMsg).Field("wasPrice", &Item::m_WasBuyMsg).Field("priceKey", &Item::m_PriceKey)
        .Field("web", &Item::m_WebPay).Field("chips", &Item::m_Chips).Field("amount", &Item::m_Amount).Field("loyalty", &Item::m_LoyaltyPoints).Field("sale", &Item::m_SaleTab)
        .Field("was", &Item::m_WasCoinsText).Field("discount", &Item::m_DiscountPercent).Field("popular", &Item::m_Popular).Field("best", &Item::m_Best).Field("pieces", &Item::m_PuzzlePieceAmount)
        .Field("left", &Item::m_CountDown).Field("icon", &Item::m_Icon).Field("icons", &Item::m_Icons).Call("BuySuperOffer", &Item::BuySuperOffer);
    types.Add<OfferPopup, BasicPopup>("OfferPopup")
        .Field("timer", &OfferPopup::m_Timer).Field("items", &OfferPopup::m_Items).Field("picture", &OfferPopup::m_Picture)
        .Field("extra", &OfferPopup::m_ExtraCoinEffect).Field("bonus", &OfferPopup::m_PurchaseBonus);

    using Bank = BuyCoinsPopup;
    types.Add<Bank, BasicPopup>("BuyCoinsPopup")
        .Field("coinTab", &Bank::m_CoinToggle).Field("chipTab", &Bank::m_ChipToggle).Field("newBank", &Bank::m_NewCoinBank).Field("legacyBank", &Bank::m_LegacyCoinBank).Field("chipBank", &Bank::m_ChipBank)
        .Field("newRows", &Bank::m_SingleOffers).Field("legacyRows", &Bank::m_SingleOffersLegacy).Field("chipRows", &Bank::m_SingleChipOffers)
        .Field("boost", &Bank::m_Boost).Field("boostPercentage", &Bank::m_BoostPercentage).Field("loyaltyIcon", &Bank::m_LoyaltyIcon).Field("webBank", &Bank::secretBankBtn)
        .Call("InitBankTab", &Bank::InitBankTab).Call("OnClick", &Bank::OnClick).Call("OnWebBank", &Bank::OnWebBank);
    types.Add<PopupBlockPurchase, BasicPopup>("PopupBlockPurchase")
        .Field("email", &PopupBlockPurchase::m_EmailInput).Field("message", &PopupBlockPurchase::m_ContentInput).Field("send", &PopupBlockPurchase::m_Send).Call("OnClickSend", &PopupBlockPurchase::OnClickSend);

    using Flow = PurchaseFlowPopup;
    types.Add<Flow, BasicPopup>("PurchaseFlowPopup")
        .Field("wait", &Flow::m_Wait).Field("success", &Flow::m_Success).Field("content", &Flow::m_Content).Field("credit", &Flow::m_Credit)
        .Field("retry", &Flow::m_RetryButton).Field("support", &Flow::m_SupportButton).Field("close", &Flow::m_CloseButton)
        .Call("onRetryClicked", &Flow::onRetryClicked).Call("onSupportClicked", &Flow::onSupportClicked).Call("onCollectClicked", &Flow::onCollectClicked);
    using Completed = PurchaseCompletedPopup;
    types.Add<Completed, BasicPopup>("PurchaseCompletedPopup")
        .Field("coins", &Completed::m_CoinsText).Field("chips", &Completed::m_ChipsText).Field("goods", &Completed::m_Goods).Field("ok", &Completed::m_BtnOk)
        .Field("picture", &Completed::m_Picture).Field("coinPiles", &Completed::m_CoinPiles).Field("chipPiles", &Completed::m_ChipPiles).Field("presents", &Completed::m_Presents).Field("sound", &Completed::m_Sound).Call("onOkClicked", &Completed::onOkClicked);

    using Pig = PopupPigBank;
    types.Add<Pig, BasicPopup>("PopupPigBank")
        .Field("coins", &Pig::m_Coins).Field("amount", &Pig::m_CoinText).Field("price", &Pig::m_Price).Field("bonus", &Pig::m_Bonus).Field("loyalty", &Pig::m_LoyaltyPoints)
        .Field("won", &Pig::m_CollectCoins).Field("timer", &Pig::m_Timer).Field("hammer", &Pig::m_Hammer).Field("sale", &Pig::m_BuyGroup).Field("collectPage", &Pig::m_CollectPage)
        .Field("wheelBadge", &Pig::m_WheelBadge).Field("bonusBadge", &Pig::m_BonusBadge).Field("loyaltyBadge", &Pig::m_LoyaltyBadge).Field("close", &Pig::m_Close).Field("buy", &Pig::m_BuyButton)
        .Field("animator", &Pig::m_Animator).Field("hitSound", &Pig::m_HitSound).Field("burstSound", &Pig::m_BurstSound).Call("Hit", &Pig::Hit).Call("Burst", &Pig::Burst)
        .Call("BuyPigBank", &Pig::BuyPigBank).Call("onInfoButtonClicked", &Pig::onInfoButtonClicked).Call("onCollectClicked", &Pig::onCollectClicked).Call("ShowCollectPage", &Pig::ShowCollectPage);
    types.Add<BuyBar>("BuyBar")
        .Field("pig", &BuyBar::m_PigButton).Field("pigCoins", &BuyBar::m_PigCoins).Field("pigTime", &BuyBar::m_PigTime).Field("light", &BuyBar::m_Light)
        .Field("deal", &BuyBar::m_DealButton).Field("dealTime", &BuyBar::m_DealTime).Field("processing", &BuyBar::m_ProcessPurchaseIcon)
        .Call("onDealButton", &BuyBar::onDealButton).Call("onBuyPigBank", &BuyBar::onBuyPigBank).Call("onProcessing", &BuyBar::onProcessing);
}
