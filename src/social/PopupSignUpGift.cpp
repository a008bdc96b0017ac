#include "social/PopupSignUpGift.h"
#include "account/ContactRules.h"
#include "account/UserContactInfoPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "models/ContactInfo.h"
#include "ui/PopupManager.h"

bool PopupSignUpGift::IsDue() { return Email_Verified_Status() && InfoEmailBonusStatus == 1; }

void PopupSignUpGift::Register(ComponentTypes& types)
{
    types.Add<PopupSignUpGift, BasicPopup>("PopupSignUpGift")
        .Field("inputView", &PopupSignUpGift::m_InputView)
        .Field("confirmView", &PopupSignUpGift::m_ConfirmView)
        .Field("errorView", &PopupSignUpGift::m_ErrorView)
        .Field("rewardView", &PopupSignUpGift::m_RewardView)
        .Field("input", &PopupSignUpGift::m_Input)
        .Field("rewards", &PopupSignUpGift::m_Rewards)
        .Field("error", &PopupSignUpGift::m_Error)
        .Call("Submit", &PopupSignUpGift::Submit)
        .Call("BackToInput", &PopupSignUpGift::BackToInput)
        .Call("EnterCode", &PopupSignUpGift::EnterCode)
        .Call("Collect", &PopupSignUpGift::Collect);
}

void PopupSignUpGift::Start()
{
    for (const auto& reward : m_Rewards) reward->SetText(Utils::FormatBalance(InfoEmailBonusCoins));
    Show(IsDue() ? m_RewardView : m_InputView);
    Events::Instance().AddListener(*this, &PopupSignUpGift::OnAnswer);
    Events::Instance().AddListener(*this, &PopupSignUpGift::OnSent);
}

void PopupSignUpGift::Show(const Ref<Object>& view)
{
    for (const auto& each : {m_InputView, m_ConfirmView, m_ErrorView, m_RewardView}) each->SetActive(each == view);
}

void PopupSignUpGift::Submit()
{
    if (!IsEmailAddress(m_Input->GetText())) return ShowError("Email Incorrect Format");
    m_Busy.emplace();
    CallSubmitEmail(m_Input->GetText());
    Show(m_ConfirmView);
}

void PopupSignUpGift::ShowError(std::string_view key)
{
    m_Error->SetKey(key);
    Show(m_ErrorView);
}

void PopupSignUpGift::OnAnswer(const events::SocialUserInfoUpdateEvent& event)
{
    if (event.type == "email" && event.status != "ok") ShowError(event.msg);
}

void PopupSignUpGift::EnterCode()
{
    std::string address = m_Input->GetText();
    ClosePopup();
    if (auto* contact = PopupManager::Instance().Open<UserContactInfoPopup>({.popup = "popup_contact_info", .backgroundClose = false}))
        contact->m_CodeSentTo = address;
}

void PopupSignUpGift::Collect()
{
    CallCollectInfoBonus("email").Ok([](Reply&) { EffectManager::Instance().AddEffect("effect_popup_coins"); });
    ClosePopup();
}
