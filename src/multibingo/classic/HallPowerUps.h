#pragma once
#include "engine/Value.h"
#include "multibingo/RoomMessages.h"
#include <memory>
#include <string>

class Multiplayer;

// A power-up at work in Bingo Hall. The server decides what it does and pays; this shows it, and takes it back when its time is over.
class HallPowerUp {
public:
    virtual ~HallPowerUp() = default;
    virtual void OnActive(Multiplayer& room, const Value& keys) = 0;                  // keys: the server's answer
    virtual void OnMarked(Multiplayer&, const std::string& /*card*/, int /*cell*/) {} // by the player, and confirmed
    virtual void OnBall(Multiplayer&, int /*number*/) {}
    virtual void OnTrigger(Multiplayer&, const Value& /*keys*/) {} // the answer to its request
    virtual void CleanUp(Multiplayer&) {}

    multibingo::PowerupType Type = multibingo::PowerupType::None;
    double TotalPrize = 0; // coins that it has brought
    int TriggerCount = 0;
};
std::unique_ptr<HallPowerUp> MakeHallPowerUp(multibingo::PowerupType type); // none: nobody knows it
