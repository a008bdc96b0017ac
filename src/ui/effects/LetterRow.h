#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"

// Makes an object for each letter of the text on its object, so that letters can move one by one.
class LetterRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    Vec2 m_Aside;      // how far from its place each letter begins
    float m_Scale = 1; // the size at which it begins
    float m_Pop = 0;   // seconds from one letter to the next; 0: something else moves them

    void Awake() override;
};
