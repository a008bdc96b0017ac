#pragma once
#include "bingo/engine/ChosenBallEvents.h"
#include "bingo/engine/HintHand.h"
#include "engine/Sound.h"
#include "gameshell/Presses.h"
#include <string>

class NumberPick;

// Beside a bingo machine: asks the player for the number of a ball. A window announces the ball, the music changes and the free numbers
// glow; after a while a hand points at them. The player taps one, the server agrees, and the draw goes on. It also goes on when the round
// ends or the player leaves the ball its own number.
//
//   the ball has left or landed -> announced -> picked -> answered
class MagicBall final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void OnDisable() override { Quiet(); }

    enum class Begins { Landed, Left };          // when the draw halts: when the ball has landed, or as it leaves
    enum class HandOver { Numbers, CardsFirst }; // on machines with a large card the hand points at small cards first
    Begins m_Begins = Begins::Landed;
    HandOver m_HandOver = HandOver::Numbers;
    Ref<Object> m_MagicBallPopup;     // the window. Its Animator begins with "LuckyBallEffect"
    bool m_Announced = true;          // false: there is no window, the numbers only glow
    std::vector<Ref<Object>> m_Shown; // these show while the player chooses
    Ref<NumberPick> m_Pick;
    Ref<HintHand> m_HandTips;
    std::string m_MagicBallACKey = "magic_ball", m_ClickNumberAC = "magic_click", m_MagicBgMusicAC = "magic_music"; // sound keys
    void OnNumber(int number); // the player has tapped this number

private:
    void Ask();
    void Show(bool on);
    void Quiet();
    void onMoved(const events::OnMagicBallMoved&);
    void onSelect(const events::OnSelectMagicNumber&);
    void onRefused(const events::OnMagicBallRefused&) { Ask(); }
    void onUpdate(const events::OnMagicBallNumberUpdate&);
    void PointAtNumbers();
    Clip m_Music; // plays while the player chooses
};
