#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"

struct Touch;
enum class Key : std::uint8_t;

// A component that touches reach. It needs a graphic here or below that can be hit.
class Control : public Component {
public:
    Control() { m_Look = Look::Control; }
    bool Interactable() const;                                 // its own switch and those of the canvas groups above
    bool InteractableSelf() const { return m_Interactable; }
    void SetInteractable(bool interactable) { m_Interactable = interactable; }
    float Brightness() const { return m_Interactable ? 1 : 0.7f; }     // of all that its object shows

    // A press goes to the nearest object upwards with a control that takes it, drags likewise: asked when the finger has
    // moved far enough. Once something drags, the press is over and clicks nothing.
    virtual bool TakesPress() const { return true; }           // also while not interactable: a disabled button swallows touches
    virtual bool TakesDrag(const Touch&) const { return false; }

    virtual void OnTouched(const Touch&) {}                    // a finger came down here or below, whoever takes it
    virtual void OnPress(const Touch&) {}
    virtual void OnInside(const Touch&, bool /*inside*/) {}    // the finger slid off, or came back
    virtual void OnRelease(const Touch&) {}                    // after every press, wherever and however it ends
    virtual void OnClick(const Touch&) {}                      // before OnRelease
    virtual void OnDragStart(const Touch&) {}
    virtual void OnDrag(const Touch&) {}
    virtual void OnDragEnd(const Touch&) {}
    virtual bool OnWheel(Vec2 /*steps*/) { return false; }     // false: for somebody above

    // For the one that has the focus. A key that it doesn't take is there for everybody: Input::WentDown.
    virtual bool TakesText() const { return false; }           // brings up the keyboard of a phone
    virtual void OnFocus(bool /*has*/) {}
    virtual bool OnKey(Key) { return false; }
    virtual void OnText(std::string_view) {}

private:
    bool m_Interactable = true;
};
