#pragma once
#include "backend/LevelEvents.h"
#include "backend/SignInEvents.h"
#include "core/LoginValue.h"
#include "engine/Component.h"

double GuestLinkCoins(); // the coins that a guest gets for linking his account

class Text;

// A guest's button for linking his account to the social network, with the coins that he gets for it.
class GuestLinkButtonController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnLinkButtonClicked();

    void Start() override;

    Ref<Text> m_TextGuestCoins;
    Ref<Object> m_Block; // covers the view while the coins fly

private:
    void OnLevelUp(const events::SocialLevelUpEvent&) { updateLinkBonusAmount(); }
    void OnLinked(const events::SocialGuestLinkCompleteEvent&) { StartRoutine(waitForCoinEffect()); }
    void updateLinkBonusAmount();
    Routine waitForCoinEffect();
    double m_Current = 0;
};

// Reminds guests every few days that they can link their account.
class GuestConnectReminderManager final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Start() override { ShowReminder(); }
    void Update() override;

    Ref<Object> m_Reminder;
    int showFrequency = 3; // days between two reminders
    float duration = 0.5f; // seconds in which the reminder shrinks away

private:
    void ShowReminder();
    float timer = 0; // seconds since the view has opened
    bool m_Leaving = false;
};
