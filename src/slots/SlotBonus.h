#pragma once
#include "core/events/Rounds.h"
#include "slots/BonusGame.h"

class SlotMachine;

// The bonus game of a round: finds out what the reels have opened, lets the player play it, and holds the round until he has collected.
class SlotBonus {
public:
    explicit SlotBonus(SlotMachine& machine) : m_Machine(machine) {}
    std::optional<OpenedBonus> Read(const events::ServerSpinEvent& e) const;
    void Open();   // opens the game after a moment
    void Hold();   // keeps the round from going on
    void GiveUp(); // the round is over

private:
    void Play();
    void Collect(double coins);
    void Release();
    SlotMachine& m_Machine;
};
