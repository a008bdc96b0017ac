#include "social/PopupSignUpGift.h"
#include "account/ContactRules.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "engine/Graphic.h"

namespace {
const LoginValue<bool> Collected{"sign_up_gift_collected", false};         // once a sign-in
}

void PopupSignUpGift::Start()
{
    for (const auto& reward : m_Rewards) reward->SetText(Utils::FormatBalance(Storage::Instance().InfoEmailBonusCoins));
    Show(Storage::Instance().Email_Verified_Status() && !Collected ? m_RewardView : m_InputView);
    Events::Instance().AddListener(*this, &PopupSignUpGift::OnSent);
}

void PopupSignUpGift::Show(const Ref<Object>& view)
{
    for (const auto& each : {m_InputView, m_ConfirmView, m_ErrorView, m_RewardView}) each->SetActive(each == view);
}

void PopupSignUpGift::Submit()
{
    if (!IsEmailAddress(m_Input->GetText())) return Show(m_ErrorView);
    m_Busy.emplace();
    SocialImpl::Instance().CallSubmitEmail(m_Input->GetText());
    Show(m_ConfirmView);
}

void PopupSignUpGift::Collect()
{
    if (!Collected) {
        Collected = true;
        Storage::Instance().Coins += Storage::Instance().InfoEmailBonusCoins;
        EffectManager::Instance().Add("effect_popup_coins", EffectManager::eEffectLayer::PopupEffect);
    }
    ClosePopup();
}
