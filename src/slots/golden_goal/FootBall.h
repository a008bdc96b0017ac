#pragma once
#include "slots/SlotMachine.h"

// Golden Goal: its server tells trophies and penalties by keys of their own.
class FootBall final : public SlotMachine {
protected:
    std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e) override;
};
