#pragma once
#include "slots/SlotMachine.h"

// Penguin Pop: the player's skill decides how much the launch brings, so its server hears of each hit.
class DavEza final : public SlotMachine {
public:
    void Start() override;
};
