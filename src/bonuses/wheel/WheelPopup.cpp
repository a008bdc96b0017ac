#include "bonuses/wheel/WheelPopup.h"
#include "backend/SocialImpl.h"
#include "core/SocialEngine.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "core/events/Products.h"
#include "engine/ComponentTypes.h"
#include "ui/Offers.h"
#include "ui/TextPopup.h"
#include "ui/effects/CoinsEffect.h"

using Payer = WheelOffer::Payer;

namespace {
constexpr float Savoured = 1.3f; // seconds between the wheel's stop and the prize
}

void WheelPopup::Register(ComponentTypes& types)
{
    types.Add<WheelPopup, StagePopup>("WheelPopup")
        .Field("wheel", &WheelPopup::m_WheelSpinScript)
        .Field("stage", &WheelPopup::m_WheelScreen)
        .Field("prize", &WheelPopup::m_Prize)
        .Field("spin", &WheelPopup::m_SpinButton)
        .Field("price", &WheelPopup::m_Price)
        .Field("close", &WheelPopup::m_CloseButton)
        .Field("promise", &WheelPopup::m_Promise)
        .Field("promised", &WheelPopup::m_BonusText)
        .Field("timer", &WheelPopup::m_TimerPrompt)
        .Field("winSound", &WheelPopup::m_WinStopSound)
        .Field("winMusic", &WheelPopup::m_WinScreenMusic)
        .Call("OnSpin", &WheelPopup::OnSpin)
        .Call("OnCollect", &WheelPopup::OnCollect)
        .Call("OnLeave", &WheelPopup::OnLeave);
}

void WheelPopup::Show(const WheelOffer& offer) { m_Offer = offer; }

void WheelPopup::Start()
{
    const Wheel& wheel = m_Offer.wheel;
    if (wheel.Empty()) { // a wheel that the player owns isn't lost by this
        ClosePopup();
        ShowMessage("wheel_broken");
        return;
    }
    m_WheelSpinScript->Show(wheel);
    m_WheelSpinScript->onStop.Add(*this, &WheelPopup::onFinishSpin);
    m_Prize->object().SetActive(false);
    MayLeave(m_Offer.payer == Payer::Sale);
    if (m_Promise) m_Promise->SetActive(wheel.GetIsBlackWedge());
    if (m_BonusText) m_BonusText->SetText(Utils::FormatBalance(double(wheel.GetBlackWedgeMaxValue())));
    m_Price->SetText(m_Offer.payer == Payer::Sale ? m_Offer.price : Localize("click_to_spin"));
    bool waits = m_Offer.payer == Payer::Sale && m_Offer.startPurchaseTime > Storage::Instance().ServerTime;
    m_SpinButton->SetInteractable(!waits);
    if (!m_TimerPrompt) return;
    m_TimerPrompt->onEnd.Add(*this, [this] { m_SpinButton->SetInteractable(true); });
    if (waits) m_TimerPrompt->Run(m_Offer.startPurchaseTime);
    else m_TimerPrompt->Stop();
}

void WheelPopup::OnSpin()
{
    m_SpinButton->SetInteractable(false);
    MayLeave(false);
    if (m_Offer.payer == Payer::Sale) Buy();
    else AskForPrize();
}

void WheelPopup::Free()
{
    m_SpinButton->SetInteractable(true);
    MayLeave(true);
}

void WheelPopup::MayLeave(bool may)
{
    m_CloseButton->SetActive(may);
    m_CanCloseByBackButton = may;
}

void WheelPopup::Buy()
{
    WheelVO::MarkPurchased(m_Offer.product["product_id"].Text());
    Events::Instance().Raise(events::SetpProductPurchasedState());
    Offers::Instance().Buy(m_Offer.product, [popup = Ref<WheelPopup>(this)](bool bought) {
        if (!popup || popup->IsLeaving()) { // this popup was closed during the payment, so the bought wheel opens again after it
            if (bought) SocialEngine::Instance().RunLater(1, WheelOffer::OpenBought);
            return;
        }
        if (!bought) return popup->Free();
        popup->m_Offer.payer = Payer::Owned;
        popup->m_Price->SetText(Localize("click_to_spin"));
        popup->m_SpinButton->SetInteractable(true);
    });
}

void WheelPopup::AskForPrize()
{
    m_Offer.Spin()
        .ShowBusy()
        .Ok([popup = Ref<WheelPopup>(this)](Reply& reply) {
        if (popup) popup->Turn(reply.data["reward"]["value"].Integer());
    }).OnEnd(*this, [this](Request::Result result) {
        if (result != Request::Result::Ok) Free();
    });
}

// The answer may come late, when the player has his buttons back. The wheel turns all the same.
void WheelPopup::Turn(std::int64_t value)
{
    m_Value = value;
    m_SpinButton->object().SetActive(false);
    MayLeave(false);
    m_WheelSpinScript->Turn(value);
}

void WheelPopup::onFinishSpin()
{
    PlayMusic({});
    SoundManager::Instance().PlaySound(m_WinStopSound);
    Invoke("Reveal", Savoured, [this] {
        PlayMusic(m_WinScreenMusic);
        if (m_WheelScreen) m_WheelScreen->Play("Dark");
        m_Prize->Reveal(double(m_Value));
    });
}

void WheelPopup::OnCollect()
{
    if (std::exchange(m_Collected, true)) return;
    FlyRewards("effect_popup_coins", m_Prize->m_CoinPrizeAmount->object());
    Events::Instance().Raise(events::ServerUserUpdateEvent());
    ClosePopup();
    bool bought = m_Offer.payer == Payer::Owned && m_Offer.product["flag"].TextView() != GiftFlag;
    if (WheelOffer::Owned()) WheelOffer::OpenOwned();
    else if (auto sale = WheelOffer::OnSale(); sale && bought) sale->Open(); // the player may want another one
}

// Before a wheel on sale closes, the player is asked, and reads what he could win.
void WheelPopup::OnLeave()
{
    std::int64_t most = m_Offer.wheel.GetMaxValue();
    if (m_Offer.payer != Payer::Sale || most == 0) return ClosePopup();
    auto stays = std::make_shared<bool>(false);
    TextPopup* question = ShowMessage("wheel_leave", {}, {Utils::FormatBalance(double(most))});
    if (!question) return ClosePopup();
    question->OnClickButton([question, stays] {
        *stays = true;
        question->ClosePopup();
    });
    question->OnClose([popup = Ref<WheelPopup>(this), stays] {
        if (popup && !*stays) popup->ClosePopup();
    });
}
