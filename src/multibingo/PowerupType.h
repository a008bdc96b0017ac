#pragma once

namespace multibingo {

// The power-ups of Bingo Hall and Blackout, as the servers call them.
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
