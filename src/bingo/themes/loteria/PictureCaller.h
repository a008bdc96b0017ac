#pragma once
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "gameshell/Presses.h"

class Text;

// Calls each picture as it comes: its name is read, its own tune is heard. Sounds "called 1", "called 2"... are its keys; "loteria_1" those
// of the names.
class PictureCaller final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Text> m_Name;

private:
    void onBallMove(const events::GPBallMoveEvent& e);
    void onSpin(const events::ServerSpinEvent&) { m_Hurried = false; }
    void onStop(const events::GBStop&) { m_Hurried = true; }
    bool m_Hurried = false; // the player can't wait: nobody could hear them all
};

// Lies there as it fell: turned by some quarters.
class RandomTurn final : public Component {
public:
    void OnEnable() override;
};
