#pragma once
#include "engine/Ease.h"
#include "engine/Geometry.h"
#include "engine/Ref.h"
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <memory>
#include <vector>

class Clock;
class Component;
class Curve;
class Object;
struct Playing;

enum class Loop : std::uint8_t { Restart, BackAndForth, Increment };
enum class PathKind : std::uint8_t { Straight, CatmullRom };

// Handle of a running change. It owns nothing: the tween goes on when the handle goes away, and ends silently, without
// callbacks, when its target is gone. It drives the value that it finds at its start. Without a named easing it is
// quadratic out. Settings are made before its first frame. In a frame the callbacks come in the order in which they stand here.
class Tween {
public:
    Tween() = default;

    Tween SetEase(Ease ease);
    Tween SetEase(const Curve& curve);
    Tween SetDelay(float seconds);
    Tween SetLoops(int count, Loop loop = Loop::Restart); // -1: without end
    Tween SetRealTime();                                  // goes on while the game clock stands still
    Tween SetId(const void* id);                          // for Tweens::Kill
    Tween SetOwner(const Tracked& owner);                 // the object that the callbacks use: once it is gone, they are left out
    Tween OnStart(std::function<void()> call);            // after the delay
    Tween OnPoint(std::function<void(int)> call);         // path tweens: at each of its points that is reached
    Tween OnUpdate(std::function<void()> call);
    Tween OnStep(std::function<void()> call); // at the end of each loop
    Tween OnComplete(std::function<void()> call);
    Tween OnKill(std::function<void()> call); // after every end except the target's death

    void SetTimeScale(float scale); // also while it runs, and while it waits for its start
    void Pause();
    void Play();
    void Kill();            // stops where it stands, completes nothing
    void Complete();        // jumps to the end and runs the rest; an endless one ends its loop
    bool Running() const;   // waiting and paused ones too
    float Elapsed() const;  // in the present loop
    float Duration() const; // of one loop, without the delay

private:
    friend class Sequence;
    friend class Tweens;
    Tween(std::uint32_t slot, std::uint32_t turn) : m_Slot(slot), m_Turn(turn) {}
    Playing* Find() const;
    std::uint32_t m_Slot = 0, m_Turn = 0;
};

Tween MoveTo(Object& target, Vec2 position, float seconds); // anchored position
Tween MoveLocalTo(Object& target, Vec2 position, float seconds);
Tween MoveWorldTo(Object& target, Vec2 position, float seconds);
Tween MoveXTo(Object& target, float x, float seconds);
Tween MoveYTo(Object& target, float y, float seconds);
Tween ScaleTo(Object& target, Vec2 scale, float seconds);
inline Tween ScaleTo(Object& target, float scale, float seconds) { return ScaleTo(target, Vec2{scale, scale}, seconds); }
Tween RotateTo(Object& target, float degrees, float seconds); // 720 turns twice, whatever was turned before
Tween SizeTo(Object& target, Vec2 size, float seconds);

// From where it stands through all points, as fast in short stretches as in long ones.
Tween PathTo(Object& target, std::vector<Vec2> localPoints, float seconds, PathKind kind = PathKind::CatmullRom);
Tween PathWorldTo(Object& target, std::vector<Vec2> worldPoints, float seconds, PathKind kind = PathKind::CatmullRom);

// Swings around where it stands and comes to rest there, also when something else moves it meanwhile. Vibrations: swings a
// second, at least two; elasticity: how far it swings to the other side.
Tween PunchPosition(Object& target, Vec2 strength, float seconds, int vibrations = 10, float elasticity = 1);
Tween PunchScale(Object& target, Vec2 strength, float seconds, int vibrations = 10, float elasticity = 1);
Tween PunchRotation(Object& target, float degrees, float seconds, int vibrations = 10, float elasticity = 1);
Tween Shake(Object& target, float strength, float seconds, int vibrations = 10); // in any direction

// A plain number, handed to `apply` each frame; it ends with its owner. Colour, alpha and fill of graphics are in Graphic.h.
Tween NumberTo(Component& owner, double from, double to, float seconds, std::function<void(double)> apply);

// Up to four numbers of a target that tweens and animators can drive.
struct Property {
    int numbers;
    void (*read)(const Tracked& target, float* values);
    void (*write)(Tracked& target, const float* values);
};
Tween TweenTo(Object& target, const Property& property, std::initializer_list<float> values, float seconds);
Tween TweenTo(Component& target, const Property& property, std::initializer_list<float> values, float seconds);

// Tweens, calls and pauses one after another or side by side; itself a Tween to everybody else. Loops run its parts again;
// on the way back only values move. An endless part plays once.
class Sequence : public Tween {
public:
    explicit Sequence(Component& owner);
    Sequence& Append(Tween tween);
    Sequence& Join(Tween tween); // beside the one appended last
    Sequence& Insert(float at, Tween tween);
    Sequence& AppendInterval(float seconds);
    Sequence& AppendCall(std::function<void()> call);
    Sequence& InsertCall(float at, std::function<void()> call);

private:
    Sequence& Put(double from, Tween tween, std::function<void()> call);
};

// Runs them, in the order in which they were made. What is made during a frame has its first step in the next one.
class Tweens {
public:
    explicit Tweens(const Clock& clock);
    ~Tweens();
    void Update();
    int Kill(const Object& target, bool complete = false); // all that drive this object or its components; answers how many
    int Kill(const void* id, bool complete = false);
    bool IsTweening(const Object& target) const;
    int Count() const;

    struct Work;
    Work& work() { return *m_Work; }

private:
    std::unique_ptr<Work> m_Work;
};
