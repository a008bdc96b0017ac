#pragma once
#include "engine/Graphic.h"
#include "engine/Object.h"

// A row of points that fills with each unlucky round at a bet. When it is full the server pays.
class BonusMeter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetBonusValue(double bonus); // times the bet
    void SetValue(int value);         // point by point; one that there isn't empties it
    void BonusWin();                  // it fills, celebrates, and empties
    void StopWinAnimation()
    {
        if (m_Won) m_Won->SetActive(false);
    }

    std::vector<Ref<Object>> m_PointList; // what lights up, left to right
    Ref<Text> m_BonusText;
    Ref<Object> m_Won;

private:
    Routine MovePoints(int value);
    Routine PlayBonusWin();
    RoutineHandle m_Moving;
    int m_CurrentValue = 0;
};
