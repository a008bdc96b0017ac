#pragma once
#include "backend/BonusEvents.h"
#include "backend/Request.h"
#include "engine/Component.h"
#include <cstdint>
#include <vector>

class Countdown;
class Text;

Request& CallCollectHourly();    // SocialHourlyCollectEvent
void TakeNextTime(Reply& reply); // from a refusal of the hourly bonus, or of the free wheel

// The coins that the backend gives once an hour. It shows what can be collected now, or the time until the next bonus, and a row of marks
// that counts the bonuses. When the row is full, the player gets a free spin of the wheel.
class HourlyBonusController final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class eHourlyButtonState : std::uint8_t { Default, Spin, Collect, Timer };
    static eHourlyButtonState StateNow();

    void Awake() override;
    void Update() override;
    void OnDestroy() override; // makes sure that the balance shows what was just collected
    void OnHourlyCollect();    // collects the coins or opens the wheel; first a video may be offered that adds to it
    void OnShowPurchase();     // opens the wheel that is on sale
    void OpenBonus();          // called in the lobby: opens the bank, which shows the bonus, or a popup if there is no bank

    Ref<Object> m_CollectButton, m_TimerButton; // one of them is shown
    Ref<Object> m_Ready;                        // shows while a bonus can be collected
    Ref<Countdown> m_Timer;
    Ref<Text> m_Amount;
    std::vector<Ref<Object>> m_DayIndicators; // each has the children "Off", "Ready" and "On", one of which shows
    Ref<Object> m_Extra;                      // shows while the loyalty level's share is added
    Ref<Object> m_PurchaseButton;             // shows while a wheel is on sale
    Ref<Object> m_VideoSign;                  // shows while a video can add to the bonus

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
    bool m_OnItsWay = false; // collected, but not in the shown balance yet
};
