#pragma once
#include "engine/Graphic.h"
#include "engine/Sound.h"
#include "engine/Templates.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayButtonsViewManager.h"
#include "ui/Countdown.h"

// Shows the coins that a happy hour adds to a round. They pop up and fly to the balance.
class HappyHourController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    TemplateRef m_BonusLabel; // has a Text, and removes itself
    Clip bonusClip;

private:
    void OnRoundOver(const events::ServerRoundOverResponseEvent& event);
    Routine ShowBonus(double bonus);
};

// Shows how long the happy hour lasts, while this machine takes part and the bet is high enough.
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
