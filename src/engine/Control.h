#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"

struct Touch;
enum class Key : std::uint8_t;

// A component that touches reach. It needs a graphic here or below that can be hit. What gives in is shown smaller and darker
// while a finger is on it, and springs back; touches find it where it stands.
class Control : public Component {
public:
    static void Register(ComponentTypes& types);
    Control() { m_Look = Look::Control; }
    bool Interactable() const; // its own switch and those of the canvas groups above
    void SetInteractable(bool interactable) { m_Interactable = interactable; }
    bool Held() const { return m_Held; } // a finger is on it
    float Brightness() const;            // of all that its object shows
    float ShownSize() const;             // of all that its object shows; 1: its own size
    bool m_Gives = false;                // gets smaller and darker while a finger is on it

    // A press goes to the nearest object upwards with a control that takes it. So does a drag, once the finger has moved far
    // enough; the press is over then, and clicks nothing.
    virtual bool TakesPress() const { return true; } // also while not interactable: a disabled button swallows touches
    virtual bool TakesDrag(const Touch&) const { return false; }

    virtual void OnTouched(const Touch&) {} // a finger came down here or below, even if another control takes it
    virtual void OnPress(const Touch&) { Hold(true); }
    virtual void OnInside(const Touch&, bool inside) { Hold(inside); } // the finger slid off, or came back
    virtual void OnRelease(const Touch&) { Hold(false); }              // after every press, wherever and however it ends
    virtual void OnClick(const Touch&) {}                              // before OnRelease
    virtual void OnDragStart(const Touch&) {}
    virtual void OnDrag(const Touch&) {}
    virtual void OnDragEnd(const Touch&) {}
    virtual bool OnWheel(Vec2 /*steps*/) { return false; } // false: the next control above gets it

    // These reach the control that has the focus. Keys that it doesn't take can be read by everybody: Input::WentDown.
    virtual bool TakesText() const { return false; } // brings up the keyboard of a phone
    virtual void OnFocus(bool /*has*/) {}
    virtual bool OnKey(Key) { return false; }
    virtual void OnText(std::string_view) {}

    void OnDisable() override { Hold(false); }

protected:
    virtual void OnHold(bool /*held*/) {}

private:
    void Hold(bool held);
    float Given() const; // how far it has given in, from 0 to 1; a little below 0 as it springs back
    bool m_Interactable = true, m_Held = false;
    float m_GivenBefore = 0;
    double m_HoldChanged = -1; // when a finger came or went
};
