#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include <string>

// A badge with the player's loyalty sign, light behind it and arrows that rise: it shows while his level adds to an amount.
class LoyaltyExtraCoinsEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;

    Ref<Image> m_Icon;
};

// A bonus that was taken: the loyalty level's share is added to the amount on the label, while the badge shows, and then all of it
// runs into the balance with this flight of coins.
Routine RunIntoBalance(Ref<Text> label, double amount, double extra, Ref<Object> badge, std::string effect);
