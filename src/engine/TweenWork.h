#pragma once
#include "engine/App.h"
#include "engine/Curve.h"
#include "engine/Tween.h"
#include <optional>

// What happens behind Tween.h, for the files that make tweens.

// A change that is more than some numbers going from here to there.
struct Motion {
    virtual ~Motion() = default;
    virtual void Start(Playing&) {}
    virtual void Show(Playing&, float part, std::int64_t loop, bool told) = 0; // part of the way, eased; told: with OnPoint
};

Tween MotionOf(Tracked& target, const Object& object, float seconds, std::unique_ptr<Motion> motion);

struct TweenCalls {
    std::function<void()> start, update, step, complete, kill;
    std::function<void(int)> point;
    std::optional<Ref<const Tracked>> owner;
    bool Heard() const { return !owner || *owner; }
};

// The parts of a sequence, by the time at which they begin.
struct SequenceParts {
    struct Part {
        double from, to;
        Playing* tween = nullptr;
        std::uint32_t turn = 0; // the tween has ended for good when it has another one
        std::function<void()> call;
        bool Lives() const;
    };
    std::vector<Part> all;
    double last = 0; // where the part that was appended last begins
    double at = -1;  // how far the present loop has run; -1: not even its first moment
};

// One tween.
struct alignas(64) Playing {
    enum class State : std::uint8_t { Free, Alone, InSequence, Gone };

    // What a plain frame needs lies side by side.
    Tracked* target = nullptr;
    Life* life = nullptr;
    const Property* property = nullptr;
    double time = 0;   // since its start; below 0 it waits
    double length = 0; // of one loop
    float scale = 1;
    State state = State::Free;
    Ease ease = Ease::OutQuad;
    bool simple = false; // begun, in its first loop, nobody to tell
    bool paused = false, realTime = false;
    bool fresh = false; // made in this very frame, whose time is not its own
    bool relative = false;
    bool known = false; // its start values have been read
    float from[4] = {}, to[4] = {};

    bool begun = false, over = false; // over: a part of a sequence that ran to its end
    Loop loop = Loop::Restart;
    int loops = 1;
    std::int64_t passed = 0; // loops that have ended
    float delay = 0;
    std::uint32_t slot = 0, turn = 0;
    const Object* object = nullptr;
    const void* id = nullptr;
    std::unique_ptr<Motion> motion;
    std::unique_ptr<SequenceParts> parts;
    std::unique_ptr<TweenCalls> calls;
    std::unique_ptr<Curve> curve;

    TweenCalls& Calls();
    double Total() const { return delay + length * loops; }
};

inline bool SequenceParts::Part::Lives() const { return tween && tween->turn == turn; }

struct Tweens::Work {
    static constexpr double close = 1e-5;           // frames add up as floats: what is so near to its end has ended
    static constexpr std::int64_t mostLoops = 1000; // in a frame: loops of next to no length would never let it end

    explicit Work(const Clock& clock) : clock(clock) {}
    ~Work();

    Playing& New(Tracked& target, const Object& object, float seconds);
    static Tween Handle(const Playing& tween) { return Tween(tween.slot, tween.turn); }
    Playing* Find(std::uint32_t slot, std::uint32_t turn) const;
    template<class Each> void ForEach(Each each) const;

    void Frame();
    void Complete(Playing& tween);
    void End(Playing& tween, bool completed = false);
    int KillAll(const std::function<bool(const Playing&)>& which, bool complete);

private:
    struct Where {
        std::int64_t loop;   // counted from 0
        double part;         // of that loop, from 0 to 1
        std::int64_t passed; // loops that have ended
    };

    Where WhereAt(const Playing& tween, double time) const;
    void Begin(Playing& tween);
    void Show(Playing& tween, Where where, bool told);
    bool Forward(Playing& tween, double time); // with everything that happens on the way; false: it ended
    void Drop(Playing& tween);
    void Sweep();

    // Sequences.
    bool ForwardLoops(Playing& sequence, Where goal);
    bool ForwardParts(Playing& sequence, double to);
    bool Place(Playing& part, double time); // only values, in any direction
    bool PlaceParts(Playing& sequence, double to);
    void RenewParts(Playing& sequence);

    // Calls code from outside; false when the tween was ended by it, or its target.
    template<class Call> bool Tell(Playing& tween, const Call& call);
    bool Tell(Playing& tween, std::function<void()> TweenCalls::* call);
    static void LogFailureOf(const Playing& tween);

    const Clock& clock;
    std::uint64_t m_Frame = 0;
    std::vector<std::unique_ptr<Playing[]>> m_Blocks;
    std::vector<std::uint32_t> m_Free;
    std::vector<Playing*> m_Order; // those that run by themselves, oldest first
    std::vector<Playing*> m_Gone;  // forgotten at the end of the frame: they may be at work
};

template<class Call> bool Tweens::Work::Tell(Playing& tween, const Call& call)
{
    const auto turn = tween.turn;
    try {
        call();
    } catch (...) {
        LogFailureOf(tween);
    }
    return tween.turn == turn && tween.life->alive;
}
