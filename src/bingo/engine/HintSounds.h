#pragma once
#include "bingo/engine/CardStyle.h"
#include <map>

class VOSource;

// The sounds of a round's hints, each a little higher than the one before. The machine may have a series of them, "missing 1", "missing
// 2"...: then the last one goes on at a rising pitch.
class HintSounds {
public:
    void Play(VOSource& voice, const NumberEffect& hint, const MissingStyle& style, bool force);
    void Reset() { m_Series.clear(); } // a round begins

private:
    struct Series {
        int heard = 0;
        float pitch = 1;
    };
    std::map<std::string, Series> m_Series; // by the key of its sound
};
