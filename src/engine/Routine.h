#pragma once
#include "engine/Ref.h"
#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

class App;
class Component;
class RoutineHandle;
class Tween;
struct RunningRoutine;

// What a routine waits for: asked once per frame until it answers true.
struct Wait {
    enum class Point { Frame, EndOfFrame };
    Point point = Point::Frame;
    std::function<bool()> ready; // none: the next such point
    bool over = false;           // nothing to wait for: goes on at once

    bool await_ready() const { return over; }
    template<class Promise> void await_suspend(std::coroutine_handle<Promise> h) { h.promise().waiting = std::move(*this); }
    void await_resume() const {}
};

Wait NextFrame();
Wait EndOfFrame();
Wait Seconds(float gameSeconds);
Wait RealSeconds(float seconds);
Wait Until(std::function<bool()> condition); // looks at once at the next frame
Wait While(std::function<bool()> condition);
Wait Finished(const Tween& tween); // also when the tween was killed or its target is gone
Wait Finished(const RoutineHandle& routine);

// A time-sliced function of a component: `Routine Fly(int ball) { ...; co_await Seconds(0.3f); ... }`, started with
// StartRoutine(Fly(3)). It takes parameters by value and is never a lambda with captures. `co_await Other()` runs another
// routine to its end first. What it throws is logged with the component's name and ends it.
class [[nodiscard]] Routine {
public:
    struct promise_type {
        Wait waiting;
        std::coroutine_handle<promise_type> inner, outer; // the routine that this one waits for, and the one that waits for it
        std::exception_ptr failure;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }
    };
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : m_Handle(std::exchange(other.m_Handle, {})) {}
    Routine& operator=(Routine&& other) noexcept
    {
        std::swap(m_Handle, other.m_Handle);
        return *this;
    }
    ~Routine()
    {
        if (m_Handle) m_Handle.destroy();
    }

    bool await_ready() const { return false; }
    void await_suspend(Handle outer) { outer.promise().inner = m_Handle; }
    void await_resume() const
    {
        if (m_Handle.promise().failure) std::rethrow_exception(m_Handle.promise().failure);
    }

private:
    friend class Routines;
    explicit Routine(Handle handle) : m_Handle(handle) {}
    Handle m_Handle;
};

// Tells whether a started routine still runs.
class RoutineHandle {
public:
    bool Running() const;
    explicit operator bool() const { return Running(); }

private:
    friend class Routines;
    Ref<RunningRoutine> m_Routine;
};

// Runs the routines of a scene, in the order they were started.
class Routines {
public:
    explicit Routines(App& app);
    ~Routines();
    RoutineHandle Start(Component& owner, Routine routine);
    void Stop(const RoutineHandle& handle);
    void StopAll(Component& owner);
    void Resume(Wait::Point point);

private:
    bool IsReady(RunningRoutine& routine, const Wait& wait);
    void Advance(RunningRoutine& routine);
    void End(RunningRoutine& routine);

    App& m_App;
    std::vector<std::unique_ptr<RunningRoutine>> m_Running;
    std::uint64_t m_FrameEnds = 0;
};
