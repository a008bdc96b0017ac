#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Object.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include <vector>

class ScrollView;

// Its scroll view goes where another one goes, sideways or up and down.
class ScrollRectLinker final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Ref<ScrollView> controllingScrollRect;
    bool m_Vertical = false;
    bool clamp = true; // not past its ends
};

// A row of equal cells that rolls on by whole steps, round and round. Its first child is the one that leaves first.
class LoopList final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override { StartRoll(m_MoveTimes); }
    void StartRoll(int times); // one step at least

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

// Copies of a template on a circle, from its lowest point on, each turned to the middle.
class CircularLayout final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override { Align(); }
    void Align(); // anew
    void Clear();

    TemplateRef m_Element;
    int m_LayoutElementAmount = 0;
    float m_Radius = 100;
    float m_StartAngular = 0; // radians

private:
    std::vector<Ref<Object>> m_Elements;
};

// Holds its object where it was, whatever moves what it hangs on.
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
