#pragma once
#include "backend/SignInEvents.h"
#include "core/events/Views.h"
#include "engine/Button.h"
#include "engine/ChoiceList.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"

class Text;

// Asks for the player's date of birth. It goes away only when the backend has noted an age that may play; after a refusal the
// next answer may have to wait.
class AgePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void OnConfirm();
    void Logout();
    void SetDays(); // as many as the chosen month has

    void Start() override;

    Ref<Object> m_InputView, m_CountDownView;
    Ref<ChoiceList> m_Year, m_Month, m_Day;
    Ref<Button> m_ConfirmBtn;
    Ref<Text> m_TextTip;        // why not
    Ref<Countdown> m_TextTimer; // until the next answer
    int m_Years = 50;           // that can be chosen

private:
    void OnConfirmAge(const events::ServerConfirmAgeEvent&);
    void ShowForm(); // or the time until it can be answered
    int m_CurrentYear = 0;
};

// Keeps the question up whatever closes the popups: it is asked at sign-in, and again whenever the lobby opens unanswered.
class AgeGate : public Tracked {
public:
    AgeGate();
    static void Ask(); // unless he may play, or is being asked

private:
    void OnView(const events::UILoadViewEvent& event);
};
