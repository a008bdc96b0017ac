#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Signal.h"

// Tells when its object has another size than in the last frame, as after the window was drawn larger or the phone was turned:
// for what no layout arranges. Its first frame counts as well.
class SizeWatch final : public Component {
public:
    static void Register(ComponentTypes& types);
    void LateUpdate() override;

    Signal<> onChange;

private:
    Vec2 m_Size{-1, -1};
};
