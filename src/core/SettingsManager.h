#pragma once
#include "core/events/Session.h"
#include "engine/Component.h"

// Fits the program to the device when it starts, and tells the backend the player's language after every sign-in.
class SettingsManager final : public Component {
public:
    void Awake() override;

private:
    void OnLogin(const events::SocialLoginEvent&);
};
