#pragma once
#include "engine/Component.h"

// Beside the MusicRequest of a machine: brings its music back when the player rests, and can stop it while he plays.
class MusicKeeper final : public Component {
public:
    static void Register(ComponentTypes& types);

    void Awake() override;
    void Update() override;

    bool m_QuietRounds = false; // each round, extra ball and peek stops the music
    float m_Rest = 10;          // seconds without a touch until it comes back

private:
    template<class E> void onPlay(const E&) { Stop(); }
    void Stop();
    float timePassed = 10; // seconds that are left until the music comes back
};
