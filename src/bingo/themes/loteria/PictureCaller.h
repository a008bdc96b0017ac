#pragma once
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "gameshell/Presses.h"

class Text;

// Calls each picture that is drawn: shows its name and plays its tune, unless the one before has only just begun. The keys of the
// sounds are "called 1", "called 2"..., those of the names "loteria_1", "loteria_2"...
class PictureCaller final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Text> m_Name;

private:
    void onBallMove(const events::GPBallMoveEvent& e);
    void onSpin(const events::ServerSpinEvent&) { m_Hurried = false; }
    void onStop(const events::GBStop&) { m_Hurried = true; }
    double m_LastTune = -1; // when it began
    bool m_Hurried = false; // the player has pressed Stop: most tunes are left out
};

// Turns its object by 0, 90, 180 or 270 degrees, so that copies of it lie there as if they had been thrown.
class RandomTurn final : public Component {
public:
    void OnEnable() override;
};
