#pragma once
#include "core/events/Rounds.h"
#include "slots/SlotMachine.h"

// Wild Forest. Its server has numbers and keys of its own for the bonus games, and is told when one is over.
class AnimalSlot final : public SlotMachine {
protected:
    std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e) override;
    void OnBonusOver() override { m_Server->Call("bonus_over"); }
};
