#pragma once
#include "engine/Component.h"

// Shows what hangs below its object only inside its rectangle, which may move, turn and change its size.
class RectMask final : public Component {
public:
    RectMask() { m_Look = Look::Mask; }
};

// Lifts its object, with all below, above everything else: for drawing and for touches. Higher orders lie above lower
// ones; masks further up don't cut it.
class SortLayer final : public Component {
public:
    SortLayer() { m_Look = Look::Layer; }
    int m_Order = 1;
};
