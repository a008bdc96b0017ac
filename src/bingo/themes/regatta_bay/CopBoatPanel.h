#pragma once
#include "engine/Animator.h"
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include "rules/bingo/RaceGame.h"
#include "ui/RollingAmount.h"

class CopBoatPanel;
class VOSource;
class Zoduruvozo;

// One of the signs that turn when GO is pressed. It stops at a turbo or at a cross.
class CopRollIcon final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(CopBoatPanel& panel);
    void Roll(bool turbo);
    void CheckAnimationEvent(); // called after each turn
    void Blink();

private:
    Ref<CopBoatPanel> host;
    bool isTurbo = false;
    int count = 0;
};

// The boat race. The player chooses a boat and has thirty seconds; each press of GO may bring a turbo. Each buoy that the boat passes
// pays coins.
class CopBoatPanel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(Zoduruvozo& machine);
    void SelectBoat(int boatIndex);
    void OnSelectBoat(); // the server has accepted the boat
    void GoOnClick();
    void OnGetTurbo(bool isGetTurbo);
    void CountAnimation(); // one of the signs has stopped
    void Retry();          // the server has refused something

    void Update() override;

    Ref<Object> m_Choice, m_Race, m_End; // its three pages
    std::vector<Ref<Text>> boatMaxPrizes;
    std::vector<Ref<Object>> m_Boats; // on the water
    std::vector<Ref<Object>> m_Buoys; // each has a Prize text and a child "Lit"
    Ref<Object> m_Marker, m_Go;       // marker: shows how far the boat has come
    Ref<Image> m_Way;
    Ref<Text> m_Timer;
    Ref<RollingAmount> m_Prize, m_EndPrize;
    std::vector<Ref<CopRollIcon>> m_Icons;
    TemplateRef m_Rain;  // coins that rain on the boat when it passes a buoy
    TemplateRef m_Bonus; // a text with what the buoy pays

private:
    Routine CreateIcons();
    Routine ShowGameOver();
    Routine AskOver(float after); // tells the server that the race is over, after these seconds
    void Launch();
    void TurboAnimation();
    void EnableBtnGO(bool on);
    void PassBuoys(float elapsed);
    void ShowBonus(int buoy, double all);
    void Sail(float elapsed);
    VOSource& Voice();
    double Coins(double bets) const;

    Ref<Zoduruvozo> m_Machine;
    bingo::RaceGame m_Game;
    bingo::RaceGame::Row m_Row;
    int selectBoatIndex = 0, animationCount = 0, m_Passed = 0;
    float seconds = -1;   // left; below 0: the clock has not started
    bool isTurbo = false; // the last press has brought a turbo
    bool m_Asked = false; // the server has yet to answer a press
    bool m_Over = false;  // the time is up
    float m_Surge = 0;    // units that a turbo has the boat ahead of its place
    float m_MarkerAt = 0; // the place of the boat, from 0 to 1
};
