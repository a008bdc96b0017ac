#include "backend/AdsConfigVO.h"
#include "engine/App.h"
#include "engine/Clock.h"

AdsConfigVO::AdsConfigVO() : m_LastTimesTime(TheApp().clock.Date()) {}

const Fields<AdsConfigVO>& FieldsOf(AdsConfigVO*)
{
    using Rule = AdsConfigVO;
    static const Fields<Rule> fields =
        Fields<Rule>()
            .Add("ads_id", &Rule::m_Id)
            .Add("type", &Rule::m_Type)
            .Add("trigger", &Rule::m_Trigger)
            .Add("times", &Rule::m_TotalTimes)
            .Add("remaining_times", &Rule::m_LeftTimes)
            .Add("cooldown_time", &Rule::m_CooldownTime)
            .Add("spin_times", &Rule::m_SpinTimes)
            .Add("reward", &Rule::m_Reward)
            .Add("game_id", &Rule::m_MachineIdList);
    return fields;
}
