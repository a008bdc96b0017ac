#pragma once
#include "backend/Request.h"
#include "bonuses/StagePopup.h"
#include "bonuses/daily25/DayList.h"
#include "bonuses/wheel/PrizeWheel.h"
#include "engine/Animator.h"
#include "engine/Button.h"
#include "ui/RollingAmount.h"

Request& CallCollectDaily25(); // the caller reads the reply

// Shows today's present of the 25 days. The days roll past, a curtain closes and opens again, the day's wheel turns by itself, the prizes
// appear one by one, and the coins fly into the balance. The skip button speeds up the step that is running.
class Daily25Popup final : public StagePopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void OnDisable() override;
    void OnSkipAni() { Hurry(true); }
    void OnCollect(); // tries again after a refusal

    Ref<DayList> m_DailyLoopList;
    Ref<Object> m_DaysView, m_WheelView; // m_DaysView shows first, m_WheelView after the curtain
    Ref<Animator> m_Curtain;
    Ref<PrizeWheel> m_WheelSpinScript;
    Ref<Object> m_PrizesParent, m_TotalReward;
    TemplateRef m_Prize; // a line with "Icon", "Name" and "Value"
    Ref<RollingAmount> m_TotalText;
    Ref<Button> m_SkipBtn;
    Ref<Object> m_CollectButton, m_CloseButton; // show after a refusal
    Clip m_AppearCoins;

private:
    Routine Play();
    Routine Collect();
    Routine ShowPrizes(std::vector<Daily25::Prize> prizes);
    Routine GiveRest();
    void AddPrize(const Daily25::Prize& prize);
    void Hurry(bool on); // speeds up the show until its step ends

    std::optional<Daily25> m_Model;
    std::optional<std::int64_t> m_SpinResult; // the value that the backend has drawn for the wheel; empty until it answers
    bool m_Asking = false;
};
