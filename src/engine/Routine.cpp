#include "engine/Routine.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Component.h"
#include "engine/Log.h"

Wait NextFrame() { return {}; }
Wait EndOfFrame() { return {.point = Wait::Point::EndOfFrame}; }
Wait Until(std::function<bool()> condition) { return {.ready = std::move(condition)}; }
Wait While(std::function<bool()> condition)
{
    return {.ready = [condition = std::move(condition)] { return !condition(); }};
}
Wait Finished(const RoutineHandle& routine)
{
    return {.ready = [routine] { return !routine.Running(); }, .over = !routine.Running()};
}

Wait Seconds(float gameSeconds)
{
    const Clock& clock = TheApp().clock;
    return {.ready = [&clock, until = clock.Game() + gameSeconds] { return clock.Game() >= until; }};
}

Wait RealSeconds(float seconds)
{
    const Clock& clock = TheApp().clock;
    return {.ready = [&clock, until = clock.Real() + seconds] { return clock.Real() >= until; }};
}

struct RunningRoutine : Tracked {
    RunningRoutine(Component& component, Routine::Handle handle) : owner(component), root(handle), current(handle) {}
    ~RunningRoutine()
    {
        if (root) root.destroy();
    }
    using Tracked::KillRefs;

    Component& owner;
    Routine::Handle root, current; // the one that was started, and the innermost that it waits for
    std::uint64_t since = 0;       // the frame, or the end of a frame, in which it began to wait
    bool executing = false;
};

bool RoutineHandle::Running() const
{
    auto* routine = m_Routine.Get();
    return routine && routine->owner.Alive();
}

Routines::Routines(App& app) : m_App(app) {}
Routines::~Routines() = default;

RoutineHandle Routines::Start(Component& owner, Routine routine)
{
    RunningRoutine& started = *m_Running.emplace_back(std::make_unique<RunningRoutine>(owner, std::exchange(routine.m_Handle, {})));
    owner.m_HasRoutines = true;
    RoutineHandle handle;
    handle.m_Routine = started;
    Advance(started);
    return handle;
}

void Routines::Stop(const RoutineHandle& handle)
{
    if (auto* routine = handle.m_Routine.Get()) End(*routine);
}

void Routines::StopAll(Component& owner)
{
    if (!owner.m_HasRoutines) return;
    owner.m_HasRoutines = false;
    for (std::size_t i = 0; i < m_Running.size(); ++i)
        if (&m_Running[i]->owner == &owner && m_Running[i]->Alive()) End(*m_Running[i]);
}

// What waits is freed now, with all that it holds; what is in the middle of its work goes on to its next wait.
void Routines::End(RunningRoutine& routine)
{
    routine.KillRefs();
    if (!routine.executing && routine.root) std::exchange(routine.root, {}).destroy();
}

void Routines::Resume(Wait::Point point)
{
    bool frame = point == Wait::Point::Frame;
    std::uint64_t now = frame ? m_App.clock.Frame() : ++m_FrameEnds;
    for (std::size_t i = 0, count = m_Running.size(); i < count; ++i) {
        RunningRoutine& routine = *m_Running[i];
        if (!routine.Alive() || routine.executing || !routine.owner.Alive()) continue;
        Wait& wait = routine.current.promise().waiting;
        if (wait.point != point || routine.since == now) continue;
        if (IsReady(routine, wait)) Advance(routine);
    }
    std::erase_if(m_Running, [](auto& routine) { return !routine->Alive() && !routine->executing; });
}

// The question is code of the routine: it may end it, and may fail.
bool Routines::IsReady(RunningRoutine& routine, const Wait& wait)
{
    if (!wait.ready) return true;
    bool ready = false, failed = false;
    routine.executing = true;
    try {
        ready = wait.ready();
    } catch (...) {
        LogFailure(routine.owner.Label());
        failed = true;
    }
    routine.executing = false;
    if (failed || !routine.Alive()) End(routine);
    return ready && routine.Alive();
}

// A loop, not a recursion: a routine may wait for thousands of others that end at once.
void Routines::Advance(RunningRoutine& routine)
{
    routine.executing = true;
    for (;;) {
        routine.current.resume();
        auto& promise = routine.current.promise();
        if (!routine.current.done()) {
            if (!promise.inner) {
                routine.since = promise.waiting.point == Wait::Point::Frame ? m_App.clock.Frame() : m_FrameEnds;
                break;
            }
            promise.inner.promise().outer = routine.current;
            routine.current = std::exchange(promise.inner, {});
        } else if (promise.outer) {
            routine.current = promise.outer;
        } else {
            if (promise.failure) try {
                    std::rethrow_exception(promise.failure);
                } catch (...) {
                    LogFailure(routine.owner.Label());
                }
            routine.KillRefs();
            break;
        }
    }
    routine.executing = false;
    if (!routine.Alive()) End(routine);
}
