#pragma once
#include "engine/Geometry.h"
#include "engine/Ref.h"
#include <cstdint>
#include <functional>
#include <memory>
#include <initializer_list>
#include <span>
#include <vector>

class Component;
class Curve;
class Object;

enum class Ease : std::uint8_t {
    Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint,
    InSine, OutSine, InOutSine, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce
};
float Eased(Ease ease, float t);

enum class Loop : std::uint8_t { Restart, BackAndForth, Increment };
enum class PathKind : std::uint8_t { Straight, CatmullRom };

// Handle of a running change. It owns nothing: the tween goes on when the handle goes away, and ends silently, without
// callbacks, when its target is gone. Without a named easing it is quadratic out. Settings are made before its first frame.
class Tween {
public:
    Tween SetEase(Ease ease);
    Tween SetEase(const Curve& curve);
    Tween SetDelay(float seconds);
    Tween SetLoops(int count, Loop loop = Loop::Restart);          // -1: without end
    Tween SetRelative();                                           // the target value is added to the value at its start
    Tween SetRealTime();                                           // goes on while the game clock stands still
    Tween SetId(const void* id);                                   // for Tweens::Kill
    Tween OnStart(std::function<void()> call);                     // after the delay
    Tween OnUpdate(std::function<void()> call);
    Tween OnStep(std::function<void()> call);                      // at the end of each loop
    Tween OnComplete(std::function<void()> call);
    Tween OnKill(std::function<void()> call);                      // after every end except the target's death
    Tween OnPoint(std::function<void(int)> call);                  // path tweens: at each point that is reached

    void SetTimeScale(float scale);                                // also while it runs
    void Pause();
    void Play();
    void Kill();                                                   // stops where it stands, completes nothing
    void Complete();                                               // jumps to the end and runs the rest
    bool Running() const;                                          // paused ones too
    float Elapsed() const;
    float Duration() const;                                        // of one loop, without the delay

private:
    friend class Sequence;
    friend class Tweens;
    std::uint32_t m_Slot = 0, m_Turn = 0;
};

Tween MoveTo(Object& target, Vec2 position, float seconds);        // anchored position
Tween MoveLocalTo(Object& target, Vec2 position, float seconds);
Tween MoveWorldTo(Object& target, Vec2 position, float seconds);
Tween MoveXTo(Object& target, float x, float seconds);
Tween MoveYTo(Object& target, float y, float seconds);
Tween ScaleTo(Object& target, Vec2 scale, float seconds);
inline Tween ScaleTo(Object& target, float scale, float seconds) { return ScaleTo(target, Vec2{scale, scale}, seconds); }
Tween RotateTo(Object& target, float degrees, float seconds);      // turns beyond 360 are turned
Tween SizeTo(Object& target, Vec2 size, float seconds);
Tween PathTo(Object& target, std::vector<Vec2> localPoints, float seconds, PathKind kind = PathKind::CatmullRom);
Tween PunchScale(Object& target, Vec2 strength, float seconds, int vibrations = 10, float elasticity = 1);
Tween Shake(Object& target, float strength, float seconds, int vibrations = 10);
// A plain number, handed to `apply` each frame; it ends with its owner. Colour, alpha and fill of graphics are in Graphic.h.
Tween NumberTo(Component& owner, double from, double to, float seconds, std::function<void(double)> apply);
Tween DelayedCall(Component& owner, float seconds, std::function<void()> call);

// Tweens, callbacks and pauses one after another or side by side; itself a Tween to everybody else.
class Sequence : public Tween {
public:
    explicit Sequence(Component& owner);
    Sequence& Append(Tween tween);
    Sequence& Join(Tween tween);                                   // beside the one appended last
    Sequence& Insert(float at, Tween tween);
    Sequence& AppendInterval(float seconds);
    Sequence& AppendCall(std::function<void()> call);
    Sequence& InsertCall(float at, std::function<void()> call);
};

// Runs them. Each kind is kept in an array of its own, so that a frame with thousands of plain moves stays cheap.
class Tweens {
public:
    Tweens();
    ~Tweens();
    void Update(float gameSeconds, float realSeconds);
    int Kill(const Object& target, bool complete = false);         // all tweens of this object or id; answers how many
    int Kill(const void* id, bool complete = false);
    bool IsTweening(const Object& target) const;
    int Count() const;

    struct Work;
    Work& work() { return *m_Work; }

private:
    std::unique_ptr<Work> m_Work;
};
