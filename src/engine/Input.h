#pragma once
#include "engine/Geometry.h"
#include "engine/Ref.h"
#include <cstdint>
#include <string_view>
#include <vector>

class App;
class Control;
class Graphic;
class Object;
union SDL_Event;

enum class Key : std::uint8_t { Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End }; // the back key is Escape

// One finger on the screen, or the mouse, from press to release. Places are in canvas units.
struct Touch {
    static constexpr float Trembles = 20; // by how much a resting finger may move

    int finger = 0;
    Vec2 position, start, delta;       // now, where it came down, since the last move
    double since = 0;                  // real time at which it came down
    bool dragging = false;             // it went further than a finger trembles, and a control took that
    bool inside = false;               // still over what it pressed
    Ref<Object> hit;                   // what was topmost where it came down
    Ref<Object> pressed;               // the nearest from there that takes presses
    std::vector<Ref<Control>> holders; // the controls that hear of the press, and later of the drag

    bool GoesAlong(bool vertical) const // whether it moved more this way than the other
    {
        Vec2 way = position - start;
        return vertical ? std::abs(way.y) >= std::abs(way.x) : std::abs(way.x) >= std::abs(way.y);
    }
};

// Brings touches and keys to the controls. A touch belongs to the topmost graphic under it and goes to the nearest control
// upwards from there; a drag goes to the nearest one that wants it. The window calls it, and so do tests.
class Input {
public:
    explicit Input(App& app);
    ~Input();

    void Handle(const SDL_Event& event); // pointer, wheel, key and text events of the window
    void Down(int finger, Vec2 position);
    void Move(int finger, Vec2 position);
    void Up(int finger);
    void CancelTouches(); // nothing is clicked: the program goes to the background
    // It leaves. If it was tapped just now, the second tap of a quick player doesn't press what appears there.
    void IgnoreSecondTap(const Object& gone);
    void Wheel(Vec2 position, Vec2 steps);
    void Press(Key key);
    void Type(std::string_view text);

    const std::vector<Touch>& Touches() const { return m_Touches; }
    double LastTouch() const { return m_LastTouch; }                // when a finger came down: real time
    bool WentDown(Key key) const { return m_Keys >> int(key) & 1; } // in this frame, and no control took it
    void EndFrame();

    Graphic* HitAt(Vec2 position) const;    // the topmost that takes touches there
    Object* PressedAt(Vec2 position) const; // the object whose controls a press there would reach

    Control* Focus() const { return m_Focus.Get(); } // what keys and texts go to
    void SetFocus(Control* control);                 // none: takes it away from the one that has it

private:
    Touch* Find(int finger);
    bool IsOver(const Object* pressed, Vec2 position) const;
    void StartDrag(int finger);
    void Finish(const Touch& touch);
    void Paste();

    App& m_App;
    std::vector<Touch> m_Touches;
    double m_LastTouch = 0, m_SecondTapUntil = 0; // real time
    Vec2 m_LastPlace;
    Ref<Object> m_LastHit;
    Ref<Control> m_Focus;
    std::uint32_t m_Keys = 0;
};
