#pragma once
#include "engine/Component.h"
#include "ui/ReminderEvents.h"

// A badge with the number of things that the player hasn't told about himself yet; gone when there are none.
class ProfileReminder final : public Component {
public:
    void Start() override;

private:
    void Show();
    void OnReminder(const events::UIReminderCountUpdateEvent&) { Show(); }
};
