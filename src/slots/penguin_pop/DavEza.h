#pragma once
#include "core/events/Rounds.h"
#include "slots/SlotMachine.h"

// Penguin Pop. In its launch the player's skill decides how much he wins, so the server is told of each hit.
class DavEza final : public SlotMachine {
public:
    void Start() override;

protected:
    std::vector<slots::LineWin> ReadWins(const events::ServerSpinEvent& e, const std::vector<int>& icons) override;
};
