#pragma once

namespace multibingo {

// What the servers call the power-ups of the rooms.
enum class PowerupType {
    markNumber,
    coinsAwardThree,
    coinsAwardFive,
    coinsBall,
    numbersBall,
    autoDaubing,
    coinsBox, // Bingo Hall
    manualMark,
    chooseOneFromMulti,
    doublePoints,
    freezeTime,
    extendTime, // Blackout
    None
};

}
