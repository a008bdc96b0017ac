#include "shop/BuyBar.h"
#include "backend/SocialImpl.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "lobby/LobbyEvents.h"
#include "models/TutorialManager.h"
#include "shop/PigBankPopup.h"
#include "shop/Shop.h"
#include "shop/ShopWindowEvents.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/Stage.h"
#include <algorithm>

using Content = SocialImpl::Content;

namespace {

constexpr Content Kinds[] = {Content::three_po, Content::rolling_po, Content::secret_po, Content::po};

bool HasDeal(TimedOffer& offer)
{
    bool soldOut = std::ranges::all_of(offer.ProductList, [](const auto& product) { return product->IsSoldOut(); });
    return offer.Triggers.Get(eTriggerType::deal_button) && !soldOut && offer.GetIsOpen();
}

void RunTo(Countdown& time, double& shown, double end)
{
    if (std::exchange(shown, end) == end) return;
    if (end > 0) time.Run(end);
    else time.Stop();
}

}

void BuyBar::Register(ComponentTypes& types)
{
    types.Add<BuyBar>("BuyBar")
        .Field("pig", &BuyBar::m_PigButton)
        .Field("pigCoins", &BuyBar::m_PigCoins)
        .Field("pigTime", &BuyBar::m_PigTime)
        .Field("light", &BuyBar::m_Light)
        .Field("deal", &BuyBar::m_DealButton)
        .Field("dealTime", &BuyBar::m_DealTime)
        .Field("processing", &BuyBar::m_ProcessPurchaseIcon)
        .Call("onDealButton", &BuyBar::onDealButton)
        .Call("onBuyPigBank", &BuyBar::onBuyPigBank)
        .Call("onProcessing", &BuyBar::onProcessing);
}

void BuyBar::Start()
{
    Events& events = Events::Instance();
    events.AddListener(*this, &BuyBar::OnRound);
    events.AddListener(*this, &BuyBar::OnGame);
    events.AddListener(*this, &BuyBar::OnChange<events::ShopStateEvent>);
    events.AddListener(*this, &BuyBar::OnChange<events::UIPurchaseVerification>);
    events.AddListener(*this, &BuyBar::OnChange<events::UIPurchaseComplete>);
    events.AddListener(*this, &BuyBar::OnChange<events::UpdatePigBankUIEvent>);
    Refresh();
    InvokeRepeating("Refresh", 1, 1, [this] { Refresh(); });
}

void BuyBar::Refresh()
{
    Shop* shop = Shop::Instance();
    m_ProcessPurchaseIcon->SetActive(shop && shop->HaveUnfinishedPurchase());
    ShowPig();
    ShowDeal();
}

void BuyBar::ShowDeal()
{
    Shop* shop = Shop::Instance();
    const SocialImpl& session = SocialImpl::Instance();
    bool wanted = false;
    double end = 0; // each kind of offers has a first one that ends; this is the last of these moments
    for (Content kind : Kinds) {
        double first = 0;
        for (const auto& offer : session.ContentsOf<TimedOffer>(kind)) {
            if (!HasDeal(*offer)) continue;
            wanted = true;
            if (offer->ExpiredTime > 0) first = first > 0 ? std::min(first, offer->ExpiredTime) : offer->ExpiredTime;
        }
        end = std::max(end, first);
    }
    m_DealButton->SetActive(
        wanted && shop && shop->GetState() == Shop::eShopState::BILLING_SUPPORT && !session.GetUserVO().IsUserPurchaseBlocked);
    RunTo(*m_DealTime, m_DealEnd, end);
}

void BuyBar::ShowPig()
{
    PigBankState bank = PigBankState::Now();
    m_PigButton->SetActive(bank.exists);
    if (!bank.exists) return;
    if (float full = bank.Fraction(); full != m_Shown) {
        if (m_Shown < 0) m_PigCoins->SetFill(full);
        else FillTo(*m_PigCoins, full, 1);
        m_Shown = full;
        if (m_Light) m_Light->Play("PigButton");
    }
    if (!bank.IsFull()) m_ReachMax = false;
    else if (bank.onSale) MaxReached(*bank.onSale);
    RunTo(*m_PigTime, m_PigEnd, bank.onSale ? bank.onSale->End().value_or(0) : 0);
}

// A full piggy bank can be bought for a limited time. Other offers open at this moment, too.
void BuyBar::MaxReached(PigBankVO& bank)
{
    if (std::exchange(m_ReachMax, true) || !bank.ExpiredTime.empty()) return;
    if (bank.EffectiveHours > 0)
        bank.ExpiredTime = FormatDate(Storage::Instance().ServerDateTime() + bank.EffectiveHours * 3600, "yyyy-MM-dd HH:mm:ss");
    m_OffersFullPig = true;
}

// A bonus game may hide the bar meanwhile.
void BuyBar::Update()
{
    Stage& stage = Stage::Instance();
    if (!m_OffersFullPig || !stage.Enter(*this, Act::News)) return;
    m_OffersFullPig = false;
    Offers::Instance().Show(eTriggerType::max_piggy_reached);
    stage.Leave(*this);
}

void BuyBar::OnRound(const events::ServerRoundOverResponseEvent&)
{
    PigBankState bank = PigBankState::Now();
    if (bank.free && bank.IsFull()) Events::Instance().Raise(events::PigBanlReachMaxEvent());
    ShowPig();
}

// The host introduces the piggy bank in any game, even if the player has left a lesson of another game unfinished.
void BuyBar::OnGame(const events::UIEnterGame& event)
{
    const auto& tutorial = TutorialManager::Instance();
    constexpr auto Lesson = TutorialManager::piggy_bank;
    if (PigBankState::Now().exists && !tutorial.IsFinish(Lesson) && tutorial.HasLevelFor(Lesson))
        tutorial.GetTutorialStep(Lesson)->Start(event.game_id);
}

void BuyBar::onBuyPigBank()
{
    PigBankState bank = PigBankState::Now();
    if (bank.free && bank.IsFull()) return PopupPigBank::OpenFree();
    if (bank.free) {
        Events::Instance().Raise(events::PigBankOnBuyEvent());
        if (!PopupManager::Instance().HasPopup()) PopupPigBank::OpenFree(); // the host has no lesson about it
        return;
    }
    Shop* shop = Shop::Instance();
    if (shop && shop->BillingReady()) PopupPigBank::Open(bank.onSale);
}

void BuyBar::onDealButton()
{
    Events::Instance().Raise(events::UIClickDealButton());
    Shop* shop = Shop::Instance();
    if (!shop || !shop->BillingReady()) return;
    for (Content kind : Kinds)
        for (const auto& offer : SocialImpl::Instance().ContentsOf<TimedOffer>(kind))
            if (HasDeal(*offer)) Offers::Instance().Show(offer);
}

void BuyBar::onProcessing()
{
    if (Shop* shop = Shop::Instance()) shop->TellUnfinished();
}
