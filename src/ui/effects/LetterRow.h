#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"

// Puts each letter of its object's text on an object of its own below it, so that they can come in one by one.
class LetterRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    Vec2 m_Aside;      // where each is at first, from its place
    float m_Scale = 1; // and how large
    float m_Pop = 0;   // seconds from one letter to the next, when they pop up by themselves

    void Awake() override;
};
