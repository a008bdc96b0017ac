#pragma once
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "engine/Object.h"
#include <string>
#include <vector>

class Image;

// Makes a figure live: it breathes and blinks, looks at each ball, holds its breath while one number is missing, waves for a win or when
// it is tapped, and jumps for a great win. The picture of the Image on its object, such as "bingo/themes/circus/figure_idle", tells which
// figure it is. Its parts are described in docs/art.md; a figure without parts changes its whole picture.
class Mascot final : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_LooksAt; // where balls come from
    Ref<Object> m_Thrill;  // while this is shown, the figure holds its breath
    int m_BigPrize = 60;   // from this many bets on a win is great
    float m_Seconds = 3;   // for which it shows its joy
    bool m_Greets = false; // waves all the time, as the host does while he speaks, and lets taps through

    void Cheer(bool wildly);

    void Start() override;
    void Update() override;

private:
    enum class Mood : std::uint8_t { Calm, Glad, Wild };
    struct Part {
        Ref<Object> object;
        std::string name;
        Vec2 place;
        bool onHead = false;
    };
    void Assemble(const std::string& folder);
    void Feel(Mood mood);
    void Pose(float delta, bool thrilled);
    void onWin(const events::GPCardWinEvent& e);
    void onSpin(const events::ServerSpinEvent&) { Feel(Mood::Calm); }
    void onBall(const events::GPBallMoveEvent&) { m_Stares = 0.9f; }

    std::string m_Name; // "bingo/themes/circus/figure"
    std::vector<Part> m_Parts;
    Mood m_Mood = Mood::Calm;
    Vec2 m_Place, m_Look;                                                   // where it stands; where its eyes look, from -1 to 1
    float m_Time = 0, m_Breath = 0, m_Stares = 0, m_Blinks = 2, m_Glad = 0; // seconds
    float m_Chest = 0, m_Arm = 0, m_OtherArm = 0; // how full its chest is, from 0 to 1; how far its arms are raised, in degrees
};
