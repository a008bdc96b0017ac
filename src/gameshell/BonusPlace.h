#pragma once
#include "engine/Component.h"

// On whatever covers the machine while a bonus game is played. The bar gives it room as long as it is shown.
class BonusPlace final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    void OnDisable() override;
};
