#pragma once
#include "engine/Component.h"
#include "ui/ReminderEvents.h"

// A badge with the number of things that are missing in the player's profile. Hidden when nothing is missing.
class ProfileReminder final : public Component {
public:
    void Start() override;

private:
    void Show();
    void OnReminder(const events::UIReminderCountUpdateEvent&) { Show(); }
};
