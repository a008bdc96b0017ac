#pragma once
#include "backend/SignInEvents.h"
#include "core/events/Views.h"
#include "engine/Button.h"
#include "engine/ChoiceList.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"

class Text;

// Asks for the player's date of birth. It closes only when the backend has accepted his age. After a refusal the player may have to wait
// before he can answer again.
class AgePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void OnConfirm();
    void Logout();
    void SetDays(); // offers the days of the chosen month

    void Start() override;

    Ref<Object> m_InputView, m_CountDownView;
    Ref<ChoiceList> m_Year, m_Month, m_Day;
    Ref<Button> m_ConfirmBtn;
    Ref<Text> m_TextTip;        // why the age wasn't accepted
    Ref<Countdown> m_TextTimer; // runs until the player can answer again
    int m_Years = 50;           // the number of years that can be chosen

private:
    void OnConfirmAge(const events::ServerConfirmAgeEvent&);
    void ShowForm(); // or the time until the player can answer again
    int m_CurrentYear = 0;
};

// Makes sure that the question is answered, even if something closes the popup: it is asked at each sign-in and whenever the lobby opens.
class AgeGate : public Tracked {
public:
    AgeGate();
    static void Ask(); // does nothing if the player may play or is being asked already

private:
    void OnView(const events::UILoadViewEvent& event);
};
