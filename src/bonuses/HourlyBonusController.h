#pragma once
#include "backend/BonusEvents.h"
#include "backend/Request.h"
#include "engine/Component.h"
#include <cstdint>
#include <vector>

class Countdown;
class Text;

Request& CallCollectHourly(); // SocialHourlyCollectEvent

// The coins that the backend gives once an hour: what can be taken now, the time until there is something again, and a row of
// marks that counts how often it was taken. A full row brings the free wheel.
class HourlyBonusController final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class eHourlyButtonState : std::uint8_t { Default, Spin, Collect, Timer };
    static eHourlyButtonState StateNow();

    void Awake() override;
    void Update() override;
    void OnDestroy() override; // the balance still counts what was just taken
    void OnHourlyCollect();    // whichever of the two is there; perhaps a video adds to it
    void OnShowPurchase();     // the wheel on sale
    void OpenBonus();          // from the lobby: in the bank, if there is one

    Ref<Object> m_CollectButton, m_TimerButton; // one of them is shown
    Ref<Object> m_Ready;                        // there while something can be taken
    Ref<Countdown> m_Timer;
    Ref<Text> m_Amount;
    std::vector<Ref<Object>> m_DayIndicators; // "Off", "Ready" or "On" is shown of each
    Ref<Object> m_Extra;                      // while the loyalty level's share is added
    Ref<Object> m_PurchaseButton;             // there while a wheel is on sale
    Ref<Object> m_VideoSign;                  // while a video adds to it

private:
    void Take();
    void Taken(const events::SocialHourlyCollectEvent& event);
    Routine ShowTaken(double amount);
    void Show(eHourlyButtonState state);
    void ShowVideo();
    void ShowAmount(bool wheel);
    void ShowDays();

    eHourlyButtonState m_CurrentButtonState = eHourlyButtonState::Default;
    bool m_Clicked = false;
    bool m_OnItsWay = false; // taken, and not yet in the balance that is shown
};
