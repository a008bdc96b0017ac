#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "engine/Tween.h"

class CopBoatPanel;
class Zoduruvozo;

// The dice board. Two dice move a piece from cell to cell. The player can take the advantage of the cell where it stops, roll once more,
// or double the rounds of the advantage. One cell leads to the boat race.
class CopBuffPanel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(Zoduruvozo& machine);
    void OnRollDice(); // the server has rolled
    void OnDoubleBuff();
    void OnSelectBoat();
    void OnGetTurbo(bool isGetTurbo);
    void JumpToNextBuff(); // the race is over
    void Retry();          // the server has refused something: the player may press again

    void RollOnClick();
    void AcceptOnClick();
    void RollAgainOnClick();
    void DoubleBuffOnClick();

    std::vector<Ref<Object>> stages; // the cells, each with an Icon
    Ref<Object> host, m_Glow;        // the piece; the light below it
    std::vector<Ref<Image>> m_Dice;
    Ref<Object> m_Roll, m_Result, m_Again, m_Double;
    Ref<Text> m_Steps, m_Name, m_Description, m_Rounds, m_AgainPrice, m_DoublePrice;
    Ref<Image> m_Icon;
    TemplateRef m_BoatPanel;

private:
    Routine Throw();
    Routine Hop(int steps);
    Routine Leave(bool twice);
    void ShowPanel();
    void ShowBoatPanel();
    void Play(const char* sound, bool over = false); // over: at the same time as the sound that is heard
    int Current() const;

    Ref<Zoduruvozo> m_Machine;
    Ref<CopBoatPanel> boatPanel;
    int buffPos = 0;            // where the piece stands
    bool m_RolledAgain = false; // the player may do so once
    bool m_Moving = false;
};
