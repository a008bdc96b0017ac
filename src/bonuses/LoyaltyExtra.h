#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include <string>

// A badge with the player's loyalty sign. It shows while his level adds to an amount.
class LoyaltyExtraCoinsEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;

    Ref<Image> m_Icon;
};

// Shows how a bonus is paid. First `extra`, the loyalty level's share, is added to the amount on the label while the badge shows. Then the
// label counts down to 0, and the effect lets coins fly into the balance.
Routine RunIntoBalance(Ref<Text> label, double amount, double extra, Ref<Object> badge, std::string effect);
