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

// One of the signs that GO turns: a turbo or a cross.
class CopRollIcon final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(CopBoatPanel& panel);
    void Roll(bool turbo);
    void CheckAnimationEvent(); // each time that it has turned once
    void Blink();

private:
    Ref<CopBoatPanel> host;
    bool isTurbo = false;
    int count = 0;
};

// The boat race: choose a boat, then thirty seconds in which each press of GO may bring a turbo. Buoys on the way rain coins.
class CopBoatPanel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(Zoduruvozo& machine);
    void SelectBoat(int boatIndex);
    void OnSelectBoat(); // the server has it, too
    void GoOnClick();
    void OnGetTurbo(bool isGetTurbo);
    void CountAnimation(); // a sign has come to rest
    void Retry();

    void Update() override;

    Ref<Object> m_Choice, m_Race, m_End; // its three pages
    std::vector<Ref<Text>> boatMaxPrizes;
    std::vector<Ref<Object>> m_Boats; // on the water; the chosen one is the player's
    std::vector<Ref<Object>> m_Buoys; // on the way: each has a Prize text and a Lit look
    Ref<Object> m_Marker, m_Go;       // the boat's place on the way
    Ref<Image> m_Way;
    Ref<Text> m_Timer;
    Ref<RollingAmount> m_Prize, m_EndPrize;
    std::vector<Ref<CopRollIcon>> m_Icons;
    TemplateRef m_Rain, m_Bonus; // coins over the boat that passes a buoy; what that one pays

private:
    Routine CreateIcons();
    Routine ShowGameOver();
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
    float seconds = -1;                                    // left; below 0: the clock stands
    bool isTurbo = false, m_Asked = false, m_Over = false; // the last answer, until the boat has felt it; GO waits for one; the time is up
    float m_Surge = 0, m_MarkerAt = 0;
};
