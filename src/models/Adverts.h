#pragma once
#include "core/LoginValue.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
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
    int m_TotalTimes = 0, m_LeftTimes = 0;    // how often it may be shown, and how many times are left
    int m_CooldownTime = 0;                   // seconds between two of them
    int m_SpinTimes = 0;                      // rounds that are played before the next one
    int m_Reward = 0;                         // coins, for a player of the first level
    double m_Seconds = 0;                     // how long the video opens a locked game
    std::vector<std::string> m_MachineIdList; // only in these games, if any are listed
    int m_BigPrize = 0;                       // a prize of at least this many bets
    double m_LastTimesTime = 0;               // the device's date
};
const Fields<AdsConfigVO>& FieldsOf(AdsConfigVO*);

std::shared_ptr<AdsConfigVO> GetAdsConfigVo(AdsConfigVO::EAdsType type, AdsConfigVO::EAdsTrigger trigger); // none: not offered there
void RefreshAdsConfig(const Value& reply); // a purchase may bring other rules

// Shows adverts where the game asks for one. services/AdsManager fills these in; until then there are no adverts.
struct Adverts {
    static Adverts& Instance() { return Service<Adverts>(); }
    std::function<bool(std::string_view placement, int gameID)> HasVideo = [](std::string_view, int) { return false; };
    std::function<void(std::string_view placement, int gameID, std::function<void()> watched)> PlayVideo =
        [](std::string_view, int, const std::function<void()>&) {};
    // An advert between two views. True: one shows. OnISInterstitialAdClosedEvent tells its end, also when it fails.
    std::function<bool(AdsConfigVO::EAdsTrigger trigger, int gameID)> ShowInterstitial = [](AdsConfigVO::EAdsTrigger, int) {
        return false;
    };
};
