#pragma once
#include "engine/Graphic.h"
#include "engine/Object.h"

// A row of points that gets one more with each round without a win, for each bet on its own. When it is full the server pays a bonus.
class BonusMeter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetBonusValue(double bonus); // in bets
    void SetValue(int value);         // lights or darkens point by point; a value out of range empties it
    void BonusWin();                  // fills it, celebrates, and empties it again
    void StopWinAnimation()
    {
        if (m_Won) m_Won->SetActive(false);
    }

    std::vector<Ref<Object>> m_PointList; // the lights of the points, from the left
    Ref<Text> m_BonusText;
    Ref<Object> m_Won;

private:
    Routine MovePoints(int value);
    Routine PlayBonusWin();
    RoutineHandle m_Moving;
    int m_CurrentValue = 0;
};
