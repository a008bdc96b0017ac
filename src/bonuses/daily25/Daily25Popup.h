#pragma once
#include "backend/Request.h"
#include "bonuses/StagePopup.h"
#include "bonuses/daily25/DayList.h"
#include "bonuses/wheel/PrizeWheel.h"
#include "engine/Animator.h"
#include "engine/Button.h"
#include "ui/RollingAmount.h"

Request& CallCollectDaily25(); // the caller reads the reply

// Today's present of the 25 days, as a show: the days roll past, the curtain closes and opens on the day's wheel, which turns by
// itself, prizes appear line by line, and everything runs into the balance. Skip hurries whatever is going on.
class Daily25Popup final : public StagePopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void OnDisable() override;
    void OnSkipAni() { Hurry(true); }
    void OnCollect(); // again, after a refusal

    Ref<DayList> m_DailyLoopList;
    Ref<Object> m_DaysView, m_WheelView; // before the curtain, and behind it
    Ref<Animator> m_Curtain;
    Ref<PrizeWheel> m_WheelSpinScript;
    Ref<Object> m_PrizesParent, m_TotalReward;
    TemplateRef m_Prize; // a line with "Icon", "Name" and "Value"
    Ref<RollingAmount> m_TotalText;
    Ref<Button> m_SkipBtn;
    Ref<Object> m_CollectButton, m_CloseButton; // there after a refusal
    Clip m_AppearCoins;

private:
    Routine Play();
    Routine Collect();
    Routine ShowPrizes(std::vector<Daily25::Prize> prizes);
    Routine GiveRest();
    void AddPrize(const Daily25::Prize& prize);
    void Hurry(bool on); // each step of the show ends it

    std::optional<Daily25> m_Model;
    std::optional<std::int64_t> m_SpinResult; // what the backend has drawn
    bool m_Asking = false;
};
