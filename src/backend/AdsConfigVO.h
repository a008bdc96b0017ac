#pragma once
#include "engine/Fields.h"
#include <string>
#include <vector>

// One of the server's rules for adverts: which kind is offered where, how often and for what reward. The ad services count on it.
struct AdsConfigVO {
    enum class EAdsType { rewarded_video, interstitial, banner };
    enum class EAdsTrigger {
        inside_bank,
        ooc,
        hourly_bonus,
        enter_game,
        exit_game,
        free_wheel,
        after_x_time,
        inside_machine,
        big_prize,
        unlock_game,
        mission,
        jogodo
    };

    AdsConfigVO();

    int m_Id = 0;
    EAdsType m_Type{};
    EAdsTrigger m_Trigger{};
    int m_TotalTimes = 0, m_LeftTimes = 0; // showings
    int m_CooldownTime = 0, m_SpinTimes = 0, m_Reward = 0;
    std::vector<std::string> m_MachineIdList; // only in these games, if any are listed
    int m_BigPrize = 0;                       // from this many times the bet
    double m_LastTimesTime = 0;               // the device's date
};
const Fields<AdsConfigVO>& FieldsOf(AdsConfigVO*);
