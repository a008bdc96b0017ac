#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Object.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include <vector>

class ScrollView;

// Makes its scroll view follow another one, sideways or up and down.
class ScrollRectLinker final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Ref<ScrollView> controllingScrollRect;
    bool clamp = true;       // stops at its ends, when the other one goes past them
    bool m_Vertical = false; // the name under which a template adds it decides
};

// A row of equal cells that moves on by whole cells. The cell that leaves at one end comes back at the other.
class LoopList final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override { StartRoll(m_MoveTimes); }
    void StartRoll(int times); // at least one step

    bool m_IsLeftMove = false;
    float m_RollTime = 0.12f; // seconds for a step
    int m_MoveTimes = 5;

private:
    void MoveOneGrid();
    void MoveFirstToLast();
    std::vector<Ref<Object>> m_Grids;
    float m_StepLengh = 0;
    int m_RoolTimes = 0; // steps that are left
    Tween m_Animation;
};

// Places copies of a template on a circle, the first one at its lowest point. Each is turned towards the middle.
class CircularLayout final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override { Align(); }
    void Align(); // makes all copies again
    void Clear();

    TemplateRef m_Element;
    int m_LayoutElementAmount = 0;
    float m_Radius = 100;
    float m_StartAngular = 0; // radians

private:
    std::vector<Ref<Object>> m_Elements;
};

// Keeps its object at the same place on the screen while its parent moves.
class LockUIItem final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override { m_Position = object().WorldPosition(); }
    void LateUpdate() override
    {
        if (m_SavePosition) object().SetWorldPosition(m_Position);
    }

    bool m_SavePosition = false;

private:
    Vec2 m_Position;
};
