#include "gameshell/Jackpot.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "ui/PopupManager.h"

using namespace events;

void UIJackpot::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &UIJackpot::onServerJackpotUpdateEvent);
    bus.AddListener(*this, &UIJackpot::onServerJackpotWinEvent);
    bus.AddListener(*this, &UIJackpot::onServerLogin);
    bus.AddListener(*this, &UIJackpot::onGBBetChangeEvent);
    bus.AddListener(*this, &UIJackpot::onRoundOver);
    bus.AddListener(*this, &UIJackpot::onServerSpin);
}

// The pool

void UIJackpot::onServerLogin(const ServerLoginEvent& e)
{
    m_MinBet = e["jackpot_min_bet"].Number();
    if (e["jackpot"]) Show(e["jackpot"].Number());
}

void UIJackpot::Show(double amount)
{
    if (amount <= 0 && !m_IsKnown) return;
    m_IsKnown = true;
    object().SetActive(true);
    if (m_CurrentJackpotLabel) m_CurrentJackpotLabel->SetAmount(amount);
}

void UIJackpot::onServerJackpotUpdateEvent(const ServerJackpotUpdateEvent& e)
{
    if (e["switchBet"]) Show(e["jackpot"].Number());
    else updateText(e["jackpot"].Number());
}

void UIJackpot::updateText(double destination)
{
    if (!m_WasInitialized) Show(destination);
    else if (m_CurrentJackpotLabel) m_CurrentJackpotLabel->Roll(destination, 2, false);
    m_WasInitialized = m_IsKnown;
}

// Whether it can be won

void UIJackpot::onGBBetChangeEvent(const GBBetChangeEvent& e)
{
    if (m_MinBet > 0) activateJackpotGraphics(m_MinBet <= e["bet"].Number());
}

void UIJackpot::activateJackpotGraphics(bool isActive)
{
    m_IsActive = isActive;
    SetGray(!isActive);
    if (m_Stars) m_Stars->SetActive(isActive);
    if (m_Lock) m_Lock->SetActive(!isActive);
}

void UIJackpot::SetGray(bool isGray)
{
    for (const Ref<Graphic>& art : m_Art)
        if (art) art->SetGrey(isGray ? 1 : 0);
}

// Rounds

void UIJackpot::onServerSpin(const ServerSpinEvent&)
{
    if (m_JackpotAnimator && m_IsActive) m_JackpotAnimator->SetBool("spin", true);
}

void UIJackpot::onServerJackpotWinEvent(const ServerJackpotWinEvent& e)
{
    m_JackpotWonAmount = e["jackpotWinAmount"].Number();
    updateText(e["jackpot"].Number());
}

void UIJackpot::onRoundOver(const ServerRoundOverResponseEvent& e)
{
    if (m_JackpotAnimator) m_JackpotAnimator->SetBool("spin", false);
    if (double won = std::exchange(m_JackpotWonAmount, 0); won > 0) {
        EffectManager::Instance().Add(JackpotEffectName, EffectManager::eEffectLayer::NormalEffect);
        if (auto* popup = PopupManager::Instance().Open<PopupJackpotEffect>({.popup = "popup_jackpot"})) popup->SetWin(won);
        if (Storage::Instance().IsOpenRate) PopupManager::Instance().Open({.popup = "popup_rate_up"});
    }
    double least = e["jackpot_min_bet"].Number();
    if (least <= m_MinBet) return;
    m_MinBet = least;
    activateJackpotGraphics(least <= SocialImpl::Instance().CurrentBet);
}

// The popup

void PopupJackpotEffect::SetWin(double amount) { if (m_AmountLable) m_AmountLable->SetText(Utils::FormatBalance(amount)); }

void PopupJackpotEffect::Share()
{
    AccountClient* account = AccountClient::Find(SocialImpl::Instance().Method);
    if (!account) account = AccountClient::Find(eSocialEnvType::FacebookImpl);
    if (account) account->Share(Localize("jackpot_share_title"), Localize("jackpot_share_text"), shareLink);
}
