#pragma once
#include "core/events/Rounds.h"
#include "slots/SlotMachine.h"

// Golden Goal. Its server has keys of its own for its two games, trophies and penalties.
class FootBall final : public SlotMachine {
protected:
    std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e) override;
};
