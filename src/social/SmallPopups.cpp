#include "social/SmallPopups.h"
#include "account/GuestLink.h"
#include "account/Support.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/SocialEngine.h"
#include "core/Utils.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Links.h"
#include "models/Friends.h"
#include <cmath>

namespace {
constexpr const char* StorePage = "https://quillmar.example/rate";
constexpr float AfterRating = 0.5f;
}

void WelcomePopup::Register(ComponentTypes& types)
{
    types.Add<WelcomePopup, BasicPopup>("WelcomePopup")
        .Field("amount", &WelcomePopup::m_AmountLabel)
        .Field("welcome", &WelcomePopup::m_WelcomeLoop)
        .Call("Collect", &WelcomePopup::Collect);
}

void WelcomePopup::Start()
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    m_AllowBackgroundClose = false;
    m_AmountLabel->SetText(Utils::FormatBalance(m_Chips ? user.WelcomeChipsAmount : user.WelcomeBonusAmount));
    if (m_WelcomeLoop) object().GetOrAdd<VOSource>().PlayVO(m_WelcomeLoop, {.force = true, .pitch = 1});
}

void WelcomePopup::Collect()
{
    if (m_Chips) SocialImpl::Instance().GetUserVO().IsReceiveWelcomeChips = false;
    EffectManager::Instance().AddEffect(m_Chips ? "effect_popup_chips" : "effect_popup_coins");
    ClosePopup();
}

void PopupLinkFacebook::Register(ComponentTypes& types)
{
    types.Add<PopupLinkFacebook, BasicPopup>("PopupLinkFacebook")
        .Field("coins", &PopupLinkFacebook::m_TextCoins)
        .Call("Link", &PopupLinkFacebook::Link);
}

void PopupLinkFacebook::Start() { m_TextCoins->SetText(Localize("link_account_coins", {Utils::FormatBalance(GuestLinkCoins())})); }

void PopupLinkFacebook::Link()
{
    SocialImpl::Instance().LinkAccount(eSocialEnvType::FacebookImpl);
    ClosePopup();
}

void PopupRateUs::Register(ComponentTypes& types)
{
    types.Add<PopupRateUs, BasicPopup>("PopupRateUs").Call("RateUs", &PopupRateUs::RateUs).Call("OpenAppStore", &PopupRateUs::OpenAppStore);
}

void PopupRateUs::OpenAppStore() { OpenLink(StorePage); }

void PopupRateUs::RateUs()
{
    OpenAppStore();
    Invoke("Close", AfterRating, [this] { ClosePopup(); });
    StoredValue<bool>("rated") = true;
}

void DuplicatePopup::Register(ComponentTypes& types)
{
    types.Add<DuplicatePopup, BasicPopup>("DuplicatePopup")
        .Call("Support", &DuplicatePopup::Support)
        .Call("LogOut", &DuplicatePopup::LogOut);
}

void DuplicatePopup::Support() { OpenSupport(); }
void DuplicatePopup::LogOut() { SocialImpl::Instance().Logout(); } // it closes all popups

void PopupBackToLobby::Register(ComponentTypes& types)
{
    types.Add<PopupBackToLobby, BasicPopup>("PopupBackToLobby").Call("Confirm", &PopupBackToLobby::Confirm);
}

void PopupBackToLobby::Confirm()
{
    ClosePopup();
    SocialEngine::Instance().loadView(SocialEngine::VIEW_LOBBY);
}

void ReceiveGiftsPopup::Register(ComponentTypes& types)
{
    types.Add<ReceiveGiftsPopup, BasicPopup>("ReceiveGiftsPopup")
        .Field("friends", &ReceiveGiftsPopup::m_Friends)
        .Field("coins", &ReceiveGiftsPopup::m_Coins)
        .Call("Collect", &ReceiveGiftsPopup::Collect);
}

void ReceiveGiftsPopup::Show(int friends, const std::string& name, int coins)
{
    m_Friends->SetText(friends > 1 ? Localize("gifts_from_friends", {friends})
            : name.empty()         ? Localize("gift_from_friend")
                                   : Localize("gift_from_name", {name}));
    m_Coins->SetText(Utils::FormatBalance(coins));
}

void ReceiveGiftsPopup::Start() { Events::Instance().AddListener(*this, &ReceiveGiftsPopup::OnCollected); }
void ReceiveGiftsPopup::Collect() { CallCollectAllGifts(); }

void ReceiveGiftsPopup::OnCollected(const events::SocialGiftCollectResponseEvent& event)
{
    if (event.Status != events::SocialInviteResponseEvent::eStatus::Ok) return; // he may try again
    EffectManager::Instance().AddEffect("effect_popup_coins");
    ClosePopup();
}
