#pragma once
#include "backend/Request.h"
#include "engine/Graphic.h"
#include "ui/BasicPopup.h"

Request& CallCollectSecondDayBonus(); // "bonus" of the reply has the number of free spins

// Free spins for a player who comes back on the second day. They are promised on the first day and collected on the next.
class Popup_SecondDayBonus final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void OpenClaim();  // does nothing when there are none to collect
    void Init(bool isReward); // isReward: the spins can be collected now; otherwise they are promised
    void Start() override;
    void OnCollectClicked();

    Ref<Object> FirstDayObj, SecondDayObj, RewardObj; // the promise, the button that collects, and what was collected; one of them shows
    Ref<Text> m_Title, FreeSpinTimes, ClaimFreeSpinTimes, RewardFreeSpinTimes;
    Ref<Object> CloseBtn;

private:
    void Show(const Ref<Object>& part);
    void Give(int times);
    bool m_IsReward = false;
};
