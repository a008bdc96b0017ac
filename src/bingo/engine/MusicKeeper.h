#pragma once
#include "engine/Component.h"

// Beside a machine's MusicRequest: its music may fall silent while the player acts, and comes back when he rests.
class MusicKeeper final : public Component {
public:
    static void Register(ComponentTypes& types);
    static void Back(const Component& part); // a game within the machine is over: its own music again

    void Awake() override;
    void Update() override;

    bool m_QuietRounds = false; // each round, extra ball and peek stops it
    float m_Rest = 10;          // seconds without a touch

private:
    template<class E> void onPlay(const E&) { Stop(); }
    void Stop();
    float timePassed = 10;
};
