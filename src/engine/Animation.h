#pragma once
#include "engine/Curve.h"
#include "engine/Signal.h"
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// What an Animator plays, written in data: states with the changes and calls that each makes. docs/animation.md shows how.
struct Animation {
    // The values of one object over the state's time: <track child="Lid" rotation="0: 0, 0.4: -70 OutBack" alpha="1"/>
    struct Track {
        std::string child;                                // empty: the animator's own object
        std::vector<std::pair<std::string, Curve>> lines; // by the names of Properties.h
        static bool Read(const Value& from, Track& to, const FieldContext& context);
    };

    // <call at="0.4" run="Chest.OnOpened"/>
    struct Call {
        float at = 0;
        NamedCalls run;
    };

    // A state of another animation, played by an object below: <play animation="fx/coin" state="Spin" child="Coin" at="0.5"/>
    struct Play {
        std::string animation, state, child;
        float at = 0, speed = 1;
    };

    // What must hold, all of it: "Open", "!Won, Bonus". A trigger holds once.
    struct Conditions {
        struct One {
            std::string name;
            bool isOn = true;
        };
        std::vector<One> all;
        static bool Read(const Value& from, Conditions& to, const FieldContext& context);
    };

    // <go to="Open" when="Open"/>
    struct Go {
        std::string to;
        Conditions when;
        bool atEnd = false; // only when the state, or a loop of it, has ended. Always true without conditions
    };

    struct State {
        std::string name;
        int layer = 0;               // each layer is always in one of its states
        float length = 0, speed = 1; // seconds; 0: until the last thing that happens in it
        bool loop = false;
        std::string next; // the state that follows at its end
        std::vector<Track> tracks;
        std::vector<Call> calls;
        std::vector<Play> plays;
        std::vector<Go> ways;
    };

    static constexpr int MostLayers = 8;
    struct States : std::vector<State> {
        static bool Read(const Value& from, States& to, const FieldContext& context);
    };

    States states;        // a layer begins with its first one
    std::vector<Go> ways; // from any state

    const State* Find(std::string_view name, int layer) const; // a layer below 0: any
};

const Fields<Animation>& FieldsOf(Animation*);
const Fields<Animation::State>& FieldsOf(Animation::State*);
