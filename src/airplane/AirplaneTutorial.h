#pragma once
#include "airplane/PlaneFlight.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Routine.h"

class TextField;

// Seven lessons with a plane and buttons of their own: nothing of it reaches the server, and only the shown balance moves.
class AirplaneTutorial final : public Component {
public:
    static void Register(ComponentTypes& types);
    static bool Done();
    void Skip(); // asks first

    void Start() override;
    void Update() override;

    Ref<PlaneFlight> m_TutorialLine;
    Ref<Text> m_Tip, m_FlyValue, m_CashOutValue;
    Ref<Object> m_SliderRoot, m_FlewAway, m_AutoCashOutView, m_Hand;
    Ref<Image> m_LoadingSlider;
    Ref<Button> m_NextTipButton, m_BetButton, m_CashOutButton, m_AutoBetButton, m_AutoCashOutButton, m_OkButton;
    Ref<TextField> m_InputField;

private:
    Routine Teach();
    Routine Bet(double change, bool holds);
    Routine CashOut();
    Routine FlyAway();
    Routine SetTarget();
    void Say(const char* lesson);
    void Fly(double hovers);
    Wait AtTheTop();
    Wait Pressed(Button& button); // the only one that can be pressed now
    void Point(const Component& at);
    void ShowCoins(double change, bool sound) const;
    void OnPress() { m_Pressed = true; }
    void End();

    bool m_Pressed = false, m_Flies = false;
};
