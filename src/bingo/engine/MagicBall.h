#pragma once
#include "bingo/engine/ChosenBallEvents.h"
#include "bingo/engine/HintHand.h"
#include "engine/Sound.h"
#include "gameshell/Presses.h"
#include <string>

class NumberPick;

// A ball whose number the player chooses, on any bingo machine that has this beside it. Everything holds its breath: a window
// announces the ball, the music changes, the free numbers glow, and after a while a hand goes over them. He taps one, the server
// agrees, and the draw goes on. Nobody asks him any more when the round is over, or when he lets the ball be.
//
//   landed or left -> announced -> picked -> answered
class MagicBall final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void OnDisable() override { Quiet(); }

    enum class Begins { Landed, Left };          // when the draw halts: as the ball lies there, or as it leaves
    enum class HandOver { Numbers, CardsFirst }; // on machines with a large card it leads to a small one first
    Begins m_Begins = Begins::Landed;
    HandOver m_HandOver = HandOver::Numbers;
    Ref<Object> m_MagicBallPopup;     // the window; its Animator begins at "LuckyBallEffect"
    bool m_Announced = true;          // else there is no window: the numbers speak for themselves
    std::vector<Ref<Object>> m_Shown; // as long as the choice is his
    Ref<NumberPick> m_Pick;
    Ref<HintHand> m_HandTips;
    std::string m_MagicBallACKey = "magic_ball", m_ClickNumberAC = "magic_click", m_MagicBgMusicAC = "magic_music"; // sound keys
    void OnNumber(int number); // he has tapped this one

private:
    void Ask();
    void Show(bool on);
    void Quiet();
    void Say(const std::string& key);
    void onMoved(const events::OnMagicBallMoved&);
    void onSelect(const events::OnSelectMagicNumber&);
    void onRefused(const events::OnMagicBallRefused&) { Ask(); }
    void onUpdate(const events::OnMagicBallNumberUpdate&);
    void PointAtNumbers();
    Clip m_Music; // that plays meanwhile
};
