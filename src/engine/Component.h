#pragma once
#include "engine/Ref.h"
#include "engine/Routine.h"
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

class App;
class ComponentType;
class ComponentTypes;
class Object;

// A piece of behaviour that sits on a scene object. Life steps are public and are overridden only where they are used:
// the frame visits just the components whose class has the step.
class Component : public Tracked {
public:
    virtual ~Component();

    virtual void Awake() {} // inside the call that creates the object, or inside its first SetActive(true)
    virtual void OnEnable() {}
    virtual void Start() {}       // once, before the object's first frame
    virtual void FixedUpdate() {} // 50 times per second of game time
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void OnPause(bool /*paused*/, double /*secondsAway*/) {} // the device sends the program to the background, and brings it back
    virtual void OnDisable() {}
    virtual void OnDestroy() {} // at the end of the frame in which it was destroyed

    Object& object() const { return *m_Object; }
    App& app() const;
    const ComponentType& Type() const { return *m_Type; }
    const std::string& ClassName() const; // the registered name it was made under
    std::string Label() const;            // "CoinLabel of Lobby/Top/Coins", for messages

    bool Enabled() const { return m_Enabled; } // its own switch
    void SetEnabled(bool enabled);
    bool ActiveAndEnabled() const;
    void Destroy(float delay = 0); // destroys this component alone

    // Runs the routine's first stretch now. An inactive object starts none; disabling the object ends the running ones.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutine(const RoutineHandle& handle);
    void StopAllRoutines();

    // Calls on the game clock; equal due times fire in the order they were set; a delay of 0 means the next frame.
    // The name is what CancelInvoke takes. They go on while the object is inactive and end with the component.
    void Invoke(std::string_view name, float delay, std::function<void()> call);
    void InvokeRepeating(std::string_view name, float delay, float every, std::function<void()> call); // with `every` below 0 only once
    void CancelInvoke(std::string_view name = {});                                                     // no name: all of this component
    bool IsInvoking(std::string_view name = {}) const;

protected:
    // What the drawing sees in it, told by the class's constructor: the walk through the scene needs no casts.
    enum class Look : std::uint8_t { Nothing, Graphic, Group, Mask, Layer, Control };
    Look m_Look = Look::Nothing;

private:
    friend class Calls;
    friend class Drawing;
    friend class Object;
    friend class Routines;
    friend class Scene;
    Object* m_Object = nullptr;
    const ComponentType* m_Type = nullptr;
    bool m_Enabled = true;
    bool m_Awake = false;
    bool m_Started = false;
    bool m_On = false; // between OnEnable and OnDisable
    bool m_HasRoutines = false;
    bool m_HasCalls = false;
};
