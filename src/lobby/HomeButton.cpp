#include "lobby/HomeButton.h"
#include "core/LoginValue.h"
#include "core/SocialEngine.h"
#include "core/StoredValue.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "ui/BasicPopup.h"
#include "ui/PopupManager.h"
#include <algorithm>

namespace {
constexpr int BonusLevel = 5;
const StoredValue<int> Collected("CollectSecondDayReward");
const StoredValue<bool> FirstBackLobby("FirstBackLobby", true);
const LoginValue<int> Promised{"display_second_day_free_spin_reward", 0}; // free spins for tomorrow
}

void HomeButton::Register(ComponentTypes& types)
{
    types.Add<HomeButton>("HomeButton").Field("asksIn", &HomeButton::m_AsksIn).Call("OnHomeClick", &HomeButton::OnHomeClick);
}

void HomeButton::Awake()
{
    Events::Instance().AddListener(*this, &HomeButton::OnBack);
    Events::Instance().AddListener(*this, &HomeButton::OnLevel);
}

void HomeButton::OnBack(const events::UIClickBackButtonEvent& event)
{
    if (event.Action == events::UIClickBackButtonEvent::BackAction::BackToLobby && object().Active()) OnHomeClick();
}

void HomeButton::OnLevel(const events::UIUpdateLevel& event)
{
    if (m_ShowSecondDayBonus) return;
    currentLevel = event.level;
    if (startLevel < 0) startLevel = currentLevel;
    m_ShowSecondDayBonus = Collected == 0 && currentLevel >= BonusLevel && startLevel <= BonusLevel;
}

void HomeButton::OnHomeClick()
{
    if (std::ranges::count(m_AsksIn, SocialEngine::Instance().getCurrentViewName()))
        return void(PopupManager::Instance().Open({.popup = "popup_back_to_lobby"}));
    SocialEngine::Instance().loadView(SocialEngine::VIEW_LOBBY);
    if (auto* popup = object().GetAbove<BasicPopup>()) popup->ClosePopup();
    if (FirstBackLobby && m_ShowSecondDayBonus && Promised > 0) ShowSecondDayBonus();
}

void HomeButton::ShowSecondDayBonus()
{
    PopupManager::Instance().OpenFromBundle({.popup = "popup_seconddaybonus", .backgroundClose = false}, [](BasicPopup* popup) {
        if (popup) FirstBackLobby = false;
    });
}
