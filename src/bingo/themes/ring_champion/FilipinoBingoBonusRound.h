#pragma once
#include "engine/Animator.h"
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "ui/RollingAmount.h"

class FilipinoBingo;

// The champion throws balls at a small card. The server has decided what he hits and wins; this shows it.
class FilipinoBingoBonusRound final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(FilipinoBingo& machine, std::vector<int> cardNumbers, std::vector<int> ballNumbers, double bingoPrize);
    void FireBall() { fire = true; }  // called by the animation when his arm lets go
    void Hurry() { m_Speed = 0.01f; } // the rest takes hardly any time

    Ref<Animator> m_Boss;                 // has the states Idle, Throw, Won and Lost. Throw calls FireBall
    Ref<Object> m_StartPopup, m_MiniGame; // his announcement; the place where he throws
    Ref<Object> m_FastBtn, m_ValueObj, m_NotWinObj;
    Ref<Text> m_CountdownText;
    Ref<RollingAmount> m_ValueText;
    TemplateRef m_Ball; // has a Number and the children "Hit" and "Missed"
    Ref<Object> m_BallParent, m_FireBallPoint;
    std::vector<Ref<Object>> m_Numbers;    // cells of the card without its middle; each has a Number and a child "Lit"
    std::vector<Ref<Object>> m_BallPoints; // balls that have missed roll there, one after another
    // Seconds: of the announcement, the countdown, a ball's flight, the pause after it, and the result
    float m_PopupDuration = 5, m_StartGameDuration = 5, m_MoveTime = 1, m_IntervalTime = 0.5f, m_BackGameDuration = 5;

private:
    Routine Play();
    Routine Throw(int number);

    Ref<FilipinoBingo> m_FilipinoBingo;
    std::vector<int> m_CardNumbers, m_BallNumbers;
    double m_BingoPrize = 0;
    std::size_t m_MissBallCount = 0;
    float m_Speed = 1; // multiplies the times
    bool fire = false; // the arm has let go of the ball
};
