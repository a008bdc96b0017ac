#pragma once
#include "engine/Value.h"
#include "multibingo/RoomMessages.h"
#include <memory>
#include <string>

class Multiplayer;

// A power-up that is at work in Bingo Hall. The server decides what it does and pays. This shows it, and removes it when it is over.
class HallPowerUp {
public:
    virtual ~HallPowerUp() = default;
    virtual void OnActive(Multiplayer& room, const Value& keys) = 0;                  // keys: the reply of the server
    virtual void OnMarked(Multiplayer&, const std::string& /*card*/, int /*cell*/) {} // the server has confirmed a mark
    virtual void OnBall(Multiplayer&, int /*number*/) {}
    virtual void OnTrigger(Multiplayer&, const Value& /*keys*/) {} // the reply to Multiplayer::Trigger
    virtual void CleanUp(Multiplayer&) {}

    multibingo::PowerupType Type = multibingo::PowerupType::None;
    double TotalPrize = 0; // coins
    int TriggerCount = 0;  // how often it has paid
};
std::unique_ptr<HallPowerUp> MakeHallPowerUp(
    const Multiplayer& room, multibingo::PowerupType type, const Value& keys); // null: it does nothing
