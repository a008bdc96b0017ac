#include "lobby/LobbyIconLoyaltyLock.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Scene.h"
#include "lobby/LobbyButtonUI.h"
#include "lobby/TileLabels.h"
#include "lobby/UpdateRibben.h"

namespace {
constexpr Vec2 InfoOpen{511, 264}, InfoClosed{0, 264};
constexpr float InfoGrows = 0.3f, InfoStays = 4.7f;
}

void LobbyIconLoyaltyLock::Register(ComponentTypes& types)
{
    types.Add<LobbyIconLoyaltyLock>("LobbyIconLoyaltyLock")
        .Field("loyaltyLock", &LobbyIconLoyaltyLock::m_LoyaltyLock)
        .Field("levelLock", &LobbyIconLoyaltyLock::m_LevelLock)
        .Field("unlocked", &LobbyIconLoyaltyLock::m_Unlocked)
        .Field("icons", &LobbyIconLoyaltyLock::m_Icons)
        .Field("countdown", &LobbyIconLoyaltyLock::m_CountDown)
        .Field("infoLeft", &LobbyIconLoyaltyLock::m_InfoLeft)
        .Field("infoRight", &LobbyIconLoyaltyLock::m_InfoRight)
        .Call("onLobbyPopupClicked", &LobbyIconLoyaltyLock::onLobbyPopupClicked)
        .Call("onShowRibben", &LobbyIconLoyaltyLock::onShowRibben);
}

bool LobbyIconLoyaltyLock::SetLock(const std::string& refID, int level, int loyaltyLevel, double endTime)
{
    m_RefID = refID;
    m_UnlockLevel = level;
    m_UnlockLoyaltyLevel = loyaltyLevel;
    m_EndTime = endTime;
    return Storage::Instance().Level < m_UnlockLevel || IsForLoyal();
}

double LobbyIconLoyaltyLock::TimeLeft() const { return m_EndTime - Storage::Instance().ServerTime; }

void LobbyIconLoyaltyLock::Start()
{
    Events::Instance().AddListener(*this, &LobbyIconLoyaltyLock::OnLoyalty);
    for (const Ref<Image>& icon : m_Icons)
        if (icon) icon->SetSprite(LoyaltyVO::GetLoyaltyIcon(m_UnlockLoyaltyLevel));
    for (const Ref<Object>& info : {m_InfoLeft, m_InfoRight}) {
        if (!info) continue;
        info->SetSizeDelta(InfoClosed);
        if (auto* text = info->GetBelow<Text>(Inactive::Include))
            text->SetText(Localize("loyalty_lock_info", {Utils::UpperCase(LoyaltyVO::GetLoyaltyName(m_UnlockLoyaltyLevel))}));
    }
    if (m_CountDown) m_CountDown->onEnd.Add(*this, &LobbyIconLoyaltyLock::Show);
    Show();
}

void LobbyIconLoyaltyLock::Show()
{
    bool period = TimeLeft() > 0, loyalty = IsForLoyal(), level = !loyalty && Storage::Instance().Level < m_UnlockLevel;
    if (m_LoyaltyLock) m_LoyaltyLock->SetActive(loyalty);
    if (m_Unlocked) m_Unlocked->SetActive(period && !loyalty);
    if (m_LevelLock) {
        m_LevelLock->SetActive(level);
        if (auto* label = m_LevelLock->GetBelow<UnlockLevelTextLocalization>(Inactive::Include); label && level)
            label->SetLevel(m_UnlockLevel);
    }
    if (auto* tile = object().GetAbove<LobbyButtonUI>()) tile->LetIn();
    if (!m_CountDown || !period || m_CountDown->Running()) return;
    m_CountDown->m_Format = TimeLeft() < 86400 ? Countdown::Format::Clock : Countdown::Format::Words;
    m_CountDown->Run(m_EndTime);
}

bool LobbyIconLoyaltyLock::ShowUpdate() const
{
    if (SocialEngine::Instance().IsViewExist(m_RefID)) return false;
    UpdateRibben::showUpdatePopup();
    return true;
}

void LobbyIconLoyaltyLock::onLobbyPopupClicked() { ShowUpdate(); }

bool LobbyIconLoyaltyLock::HasRoomRight() const
{
    const Object& screen = object().scene().Root();
    return screen.ToLocal(object().ToWorld({object().LocalRect().Right(), 0})).x + InfoOpen.x <= screen.LocalRect().Right();
}

void LobbyIconLoyaltyLock::onShowRibben()
{
    if (ShowUpdate() || m_Info.Running()) return;
    Object* info = (HasRoomRight() ? m_InfoRight : m_InfoLeft).Get();
    if (!info) return;
    Sequence steps(*this);
    steps.Append(SizeTo(*info, InfoOpen, InfoGrows)).AppendInterval(InfoStays).Append(SizeTo(*info, InfoClosed, InfoGrows));
    m_Info = steps;
}
