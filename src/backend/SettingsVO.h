#pragma once
#include "core/Localization.h"
#include "core/Storage.h"
#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

// The backend's settings, and those that the player chose on this device. Those without a fallback throw MissingData when the
// login data lack them.
struct SettingsVO {
    const LoginValue<float> APITimeout{"mobile_data.settings.api_call_timeout", 30}; // seconds
    const LoginValue<float> APITimeoutIncrease{"mobile_data.settings.api_call_timeout_increase", 3};
    const LoginValue<int> APIRetry{"mobile_data.settings.api_call_retry", 5};

    const LoginValue<std::string> SFSAddress{"mobile_data.settings.sfs_ip"}; // of the game servers
    const LoginValue<int> SFSPort{"mobile_data.settings.sfs_port"};
    const LoginValue<std::string> SFSClubAdress{"mobile_data.settings.club_sfs_ip"};
    const LoginValue<int> SFSClubPort{"mobile_data.settings.club_sfs_port"};

    const LoginValue<std::string> AppURL{"mobile_data.settings.app_url", "https://quillmar.example/app"}; // where the game can be had
    const LoginValue<std::string> SupportURL{"mobile_data.settings.support_url"};
    const LoginValue<std::string> FacebookSupportURL{"mobile_data.settings.support_facebook_url"};
    const LoginValue<std::string> PuzzleInfoVideoURL{"mobile_data.settings.collection_info_video_url", ""};
    const LoginValue<bool> EnableRateUs{"mobile_data.enable_rate_us", false};

    const StoredValue<bool> MusicVolume{"MusicVolume", true}, SFXVolume{"SFXVolume", true};
    const StoredValue<bool> VisualEffects{"VisualEffects", true}, Notifications{"Notifications", true};

    eLocalizationLanguages Language() const { return Localization::Instance().CurrentLanguage(); }
    eLanguageCode LanguageCode() const { return eLanguageCode(Language()); }
    std::string LocaleString() const { return LanguageCode() == eLanguageCode::en_US ? "en_US" : "pt_PT"; }
};

// The hourly bonus.
struct GameVO {
    const LoginValue<int> BonusCount{"bonus.hourly_bonus_count", 0}, BonusCountMax{"bonus.hourly_bonus_count_max", 0};
    const LoginValue<std::vector<std::int64_t>> HourlySpinValues{"bonus.random", {}}; // of the free wheel
    const LoginValue<double> HourlyTime{"bonus.time_next_bonus", 0};
    double TimeTillHourlyCollect() const { return std::max(0.0, HourlyTime - Storage::Instance().ServerTime); } // seconds
};
