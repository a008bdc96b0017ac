#pragma once
#include "engine/Graphic.h"
#include "engine/Sound.h"
#include "engine/Templates.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayButtonsViewManager.h"
#include "ui/Countdown.h"

// Shows what a happy hour adds to a round: it pops up and flies to the balance.
class HappyHourController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    TemplateRef m_BonusLabel; // with a Text; ends itself
    Clip bonusClip;

private:
    void OnRoundOver(const events::ServerRoundOverResponseEvent& event);
    Routine ShowBonus(double bonus);
};

// How long the happy hour still lasts, as long as this machine takes part and the bet is high enough.
class TutorialHappyHourClock final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Update() override;

    Ref<Object> m_Clock;
    Ref<Countdown> m_Times;

private:
    void OnShortHappyHoursEvent(const events::ShortHappyHoursEvent& event);
    HappyHour m_HappyHour;
};
