#pragma once
#include "airplane/PlaneFlight.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Routine.h"

class TextField;

// Seven lessons with a plane and buttons of their own. Nothing is sent to the server, and the balance only seems to change.
class AirplaneTutorial final : public Component {
public:
    static void Register(ComponentTypes& types);
    static bool Done();
    void Skip(); // after a question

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
    void Fly(double hovers); // seconds at the top before it flies away
    Wait AtTheTop();
    Wait Pressed(Button& button); // waits until this button is pressed, the only one that can be
    void Point(const Component& at);
    void ShowCoins(double change, bool sound) const;
    void OnPress() { m_Pressed = true; }
    void End();

    bool m_Pressed = false, m_Flies = false;
};
