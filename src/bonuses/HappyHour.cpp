#include "bonuses/HappyHour.h"
#include "backend/SocialImpl.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameshell/OpenGame.h"
#include "ui/effects/CoinsEffect.h"

namespace {
constexpr float Pops = 0.7f;
}

void HappyHourController::Register(ComponentTypes& types)
{
    types.Add<HappyHourController>("HappyHourController")
        .Field("label", &HappyHourController::m_BonusLabel)
        .Field("sound", &HappyHourController::bonusClip);
}

void HappyHourController::Awake() { Events::Instance().AddListener(*this, &HappyHourController::OnRoundOver); }

void HappyHourController::OnRoundOver(const events::ServerRoundOverResponseEvent& event)
{
    if (double bonus = event.happy_hour_bonus; bonus > 0) StartRoutine(ShowBonus(bonus));
}

Routine HappyHourController::ShowBonus(double bonus)
{
    Ref<Object> label = m_BonusLabel.Create(&object());
    if (!label) co_return;
    label->GetBelow<Text>()->SetText("<sprite=\"invite_coins\" index=0>" + Utils::FormatNumber(bonus));
    co_await Seconds(Pops);
    SoundManager::Instance().PlaySound(bonusClip);
    if (label) FlyRewards("effect_win_coins", *label, EffectManager::eEffectLayer::NormalEffect);
}

void TutorialHappyHourClock::Register(ComponentTypes& types)
{
    types.Add<TutorialHappyHourClock>("TutorialHappyHourClock")
        .Field("clock", &TutorialHappyHourClock::m_Clock)
        .Field("time", &TutorialHappyHourClock::m_Times);
}

void TutorialHappyHourClock::Awake()
{
    Events::Instance().AddListener(*this, &TutorialHappyHourClock::OnShortHappyHoursEvent);
    m_Clock->SetActive(false);
}

void TutorialHappyHourClock::OnShortHappyHoursEvent(const events::ShortHappyHoursEvent& event)
{
    m_HappyHour = {event.Happy_hour_start_time, event.Happy_hour_end_time, event.MachineIDs, event.Happy_hour_min_bet};
    m_Times->Run(m_HappyHour.end);
}

void TutorialHappyHourClock::Update()
{
    const SocialImpl& session = SocialImpl::Instance();
    m_Clock->SetActive(OpenGame::CurrentBet() >= m_HappyHour.minBet && m_HappyHour.IsOpen(session.MachineID));
}
