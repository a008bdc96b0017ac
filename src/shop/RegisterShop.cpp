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

// Lets other features sell things, and open the shop.
void RegisterOffers()
{
    Offers& offers = Offers::Instance();
    for (auto type : {Offers::Type::po, Offers::Type::rolling_po, Offers::Type::three_po, Offers::Type::secret_po})
        offers.Set(type, OfferPopup::Open);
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

    types.Register<StoreWindow>();
    types.Add<RewardAvatar>("RewardAvatar");
    types.Register<WebPay>();
    types.Register<WaitSecretPurchaseEffect>();

    types.Register<OfferItem, OfferPopup>();

    types.Register<BuyCoinsPopup>();

    types.Register<PurchaseFlowPopup>();
    types.Register<PurchaseCompletedPopup>();

    types.Register<PopupPigBank, BuyBar>();
}
