#pragma once
#include "bingo/engine/BingoBall.h"

// The draw of a lesson, beside the BingoBallsManager. Once the last ball lies in its place, all balls fly on to the cards, one after
// another, and mark their numbers there.
class GuidedDraw final : public Component {
public:
    void Fly(std::vector<Ref<BingoBall>> balls);

private:
    Routine FlyAll(std::vector<Ref<BingoBall>> balls);
    void FlyTo(Object* cell, BingoBall& ball); // null: its number is on no card
    void Land(BingoBall& ball);
};
