#pragma once
#include "engine/Animation.h"
#include "engine/Component.h"
#include "engine/Ref.h"
#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

struct Property;

// Plays an Animation on its object and those below. When a state ends, the properties that the next one doesn't drive get back the
// values that they had before, so the picture depends on the state alone. Each time the object is shown, the animation begins again.
// The calls of a state are made even if no picture was drawn at their time. <Timeline> is an Animator that waits to be played.
class Animator final : public Component {
public:
    static void Register(ComponentTypes& types);
    static constexpr int AnyLayer = -1;

    void SetAnimation(std::shared_ptr<const Animation> animation);

    // From its beginning, or from a part of its length. On a hidden object: as soon as it is shown.
    void Play(const std::string& state) { Play(state, 0); }
    void Play(std::string_view state, float from, int layer = AnyLayer);
    void Stop(); // gives everything back and is in no state
    void Pause() { m_Paused = true; }
    void Resume() { m_Paused = false; }
    void Advance(float seconds); // in addition to the time that passes

    void SetTrigger(const std::string& name) { m_Triggers.insert(name); } // stays set until a way that waits for it is taken
    void SetBool(const std::string& name, bool on)
    {
        if (on) m_Switches.insert(name);
        else m_Switches.erase(name);
    }
    bool Bool(std::string_view name) const { return m_Switches.contains(name); }

    std::string_view State(int layer = 0) const;  // none while it isn't shown
    bool IsPlaying(std::string_view state) const; // on any layer, and not yet at its end
    float Time(int layer = 0) const;              // in lengths of the state: 1 at its end, more in later loops
    float Length(int layer = 0) const;            // seconds

    float m_Speed = 1;
    bool m_PlayAtOnce = true; // begins with the first state of each layer when shown

    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

private:
    struct Line {
        Ref<Tracked> target;
        const Property* property;
        const Curve* curve;
        float from, speed; // when it begins in the state
        bool loop;
        float length;
    };
    struct Timed {
        float at;
        const NamedCalls* run;
        Ref<Object> object;
    };
    struct Layer {
        const Animation::State* state = nullptr;
        std::uint32_t entry = 0; // changes with each state that is entered
        std::uint64_t frame = 0; // the frame in which the state was entered; its time doesn't count for the state
        float length = 0;
        double time = 0; // seconds in the present loop
        int loops = 0;
        bool ended = false;
        std::vector<Line> lines;
        std::vector<Timed> calls; // the calls of the state, by their time
        std::size_t next = 0;     // the call that comes next
        std::vector<std::shared_ptr<const Animation>> used;
    };
    struct Borrowed {
        Ref<Tracked> target;
        const Property* property;
        float values[4];
        std::size_t layer;
    };

    void Enter(std::size_t layer, const Animation::State* state, float from);
    // Returns the length of the state.
    float Bind(Layer& layer, const Animation::State& state, Object& root, float at, float speed, int depth);
    void GiveBack(std::size_t layer);
    void Show(const Layer& layer);
    void Advance(std::size_t layer, double seconds);
    bool TakeWay(std::size_t layer, bool atEnd);

    std::shared_ptr<const Animation> m_Animation;
    std::deque<Layer> m_Layers; // a deque, as code may be at work in one while another is added
    std::vector<Borrowed> m_Borrowed;
    std::set<std::string, std::less<>> m_Triggers, m_Switches;
    struct Wanted {
        std::string state;
        float from;
        int layer;
    };
    std::vector<Wanted> m_Wanted; // played while hidden
    std::uint32_t m_LastEntry = 0;
    bool m_Shown = false, m_Paused = false;
};
