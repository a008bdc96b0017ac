#pragma once
#include "bingo/engine/BingoBall.h"

// A ball of Sweet Bakery. It climbs the wall, hops over it and rolls down the shelves. Extra balls fly directly.
class LiciousBall final : public BingoBall {
protected:
    Tween Fly(std::vector<Vec2> path, float seconds) override;
};
