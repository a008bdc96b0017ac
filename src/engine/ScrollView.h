#pragma once
#include "engine/Control.h"
#include "engine/Signal.h"

class ScrollBar;

// A window on a content that is larger than it: dragged, flung, pulled past its ends and back. The window is the content's
// parent, which usually has a mask. Inside another scroll view each takes the drags along its own way.
class ScrollView : public Control {
public:
    static void Register(ComponentTypes& types);
    ScrollView() { m_Look = Look::Nothing; } // disabled, its content looks as always
    Signal<Vec2> onScroll;                   // the normalised position, whatever moved it
    Signal<> onDragStart, onDragEnd;

    Vec2 Normalised() const; // x from 0, left, to 1; y from 1, the top, to 0; beyond them while pulled past
    void SetNormalised(Vec2 position);
    Vec2 Scrolled() const; // the same in canvas units: to the right and down from the start
    void SetScrolled(Vec2 distance);
    Vec2 Hidden() const; // by how much the content is larger
    void Stop() { m_Velocity = {}; }
    bool Dragging() const { return m_Dragging; }

    Ref<Object> m_Content;
    Ref<ScrollBar> m_HorizontalBar, m_VerticalBar; // hidden while there is nothing to scroll
    bool m_Horizontal = false, m_Vertical = true;
    bool m_Elastic = true; // may be pulled past its ends
    bool m_Inertia = true;
    float m_WheelStep = 120;

    void Start() override;
    void LateUpdate() override;
    void OnDisable() override;
    bool TakesPress() const override { return false; }
    bool TakesDrag(const Touch& touch) const override;
    void OnTouched(const Touch& touch) override;
    void OnDragStart(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    void OnDragEnd(const Touch& touch) override;
    bool OnWheel(Vec2 steps) override;

private:
    void Coast(float seconds);
    void Follow();

    Vec2 m_Velocity, m_Pulled, m_Grip; // m_Pulled: where it would be if the ends didn't hold it back
    Vec2 m_Last, m_ToldAt{-1, -1}, m_ToldHidden{-1, -1};
    bool m_Dragging = false, m_Showing = false;
};
