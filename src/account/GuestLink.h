#pragma once
#include "backend/LevelEvents.h"
#include "backend/SignInEvents.h"
#include "core/LoginValue.h"
#include "engine/Component.h"

double GuestLinkCoins(); // what linking his account brings a guest

class Text;

// A guest's button for linking his account to the social network, with the coins that he gets for it.
class GuestLinkButtonController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnLinkButtonClicked();

    void Start() override;

    Ref<Text> m_TextGuestCoins;
    Ref<Object> m_Block; // over all, while the coins fly

private:
    void OnLevelUp(const events::SocialLevelUpEvent&) { updateLinkBonusAmount(); }
    void OnLinked(const events::SocialGuestLinkCompleteEvent&) { StartRoutine(waitForCoinEffect()); }
    void updateLinkBonusAmount();
    Routine waitForCoinEffect();
    double m_Current = 0;
};

// Reminds guests of it, every few days.
class GuestConnectReminderManager final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Start() override { ShowReminder(); }
    void Update() override;

    Ref<Object> m_Reminder;
    int showFrequency = 3; // days
    float duration = 0.5f; // seconds of its leaving

private:
    void ShowReminder();
    float timer = 0; // since it began
    bool m_Leaving = false;
};
