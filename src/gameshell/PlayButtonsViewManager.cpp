#include "gameshell/PlayButtonsViewManager.h"
#include "backend/SocialImpl.h"
#include "engine/ComponentTypes.h"
#include "gameshell/OpenGame.h"
#include "gameshell/PlayButton.h"
#include <algorithm>

void PlayButtonsViewManager::Register(ComponentTypes& types)
{
    types.Add<PlayButtonsViewManager>("PlayButtonsViewManager")
        .Field("normal", &PlayButtonsViewManager::m_NormalButtons)
        .Field("happyHour", &PlayButtonsViewManager::m_HappyHourButtons);
}

void PlayButtonsViewManager::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &PlayButtonsViewManager::onLogin);
    bus.AddListener(*this, &PlayButtonsViewManager::onHappyHour);
    bus.AddListener(*this, &PlayButtonsViewManager::onButtonsState);
    updateSpinViewStatus(false);
}

void PlayButtonsViewManager::onHappyHour(const events::ShortHappyHoursEvent& event)
{
    m_HappyHour = {event.Happy_hour_start_time, event.Happy_hour_end_time, event.MachineIDs, event.Happy_hour_min_bet};
}

void PlayButtonsViewManager::Update()
{
    bool happy = OpenGame::CurrentBet() >= m_HappyHour.minBet && m_HappyHour.IsOpen(SocialImpl::Instance().MachineID);
    if (happy != m_IsHappy) updateSpinViewStatus(happy);
}

void PlayButtonsViewManager::updateSpinViewStatus(bool happy)
{
    m_IsHappy = happy;
    for (const Ref<Object>& button : m_NormalButtons)
        if (button) button->SetActive(!happy);
    for (const Ref<Object>& button : m_HappyHourButtons)
        if (button) button->SetActive(happy);
}

void PlayButtonsViewManager::onButtonsState(const events::SetBingoButtonsState& event) { SetDimmed(object(), !event.State); }
