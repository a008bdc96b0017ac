#pragma once
#include "engine/Object.h"
#include "ui/BasicPopup.h"

// Explains the first mega ball that the player meets: the ball flies from the popup to its place in the open machine.
class FirstMegaBallEffect final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Fly(); // without a machine the ball stays where it is

    Ref<Object> m_BallTransform;
};
