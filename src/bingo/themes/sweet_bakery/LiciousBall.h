#pragma once
#include "bingo/engine/BingoBall.h"

// A ball of Sweet Bakery: it climbs the wall, hops over it and rolls down the shelves. What is bought comes another way.
class LiciousBall final : public BingoBall {
protected:
    Tween Fly(std::vector<Vec2> path, float seconds) override;
};
