#pragma once
#include "backend/Request.h"
#include "engine/Graphic.h"
#include "ui/BasicPopup.h"

Request& CallCollectSecondDayBonus(); // its reply tells the free spins under "bonus"

// Free spins for coming back on the second day: promised on the first one, given at the next day's sign-in.
class Popup_SecondDayBonus final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void OpenClaim();  // nothing when none is due
    void Init(bool isReward); // to be claimed now; otherwise promised
    void Start() override;
    void OnCollectClicked();

    Ref<Object> FirstDayObj, SecondDayObj, RewardObj; // the promise, the claim, what was given
    Ref<Text> m_Title, FreeSpinTimes, ClaimFreeSpinTimes, RewardFreeSpinTimes;
    Ref<Object> CloseBtn;

private:
    void Show(const Ref<Object>& part);
    void Give(int times);
    bool m_IsReward = false;
};
