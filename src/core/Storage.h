#pragma once
#include "core/AssetDescription.h"
#include "core/Events.h"
#include "core/LocalFile.h"
#include "core/LoginValue.h"
#include "core/StoredValue.h"
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

enum class eSocialEnvType { Default, FacebookImpl, GoogleImpl, GuestImpl, AppleImpl };
enum class ePlatformParam { Android, iOS };

// The server's clock, in seconds since 1970 (UTC). Every reply that carries "time" sets it; between replies it runs on.
class ServerClock : public ValueWindow<ServerClock, double> {
public:
    using ValueWindow::operator=;
    double Get() const;
    void Set(double seconds) const;
};

// The coins in the piggy bank: until there are some, those of the new player's free one; -1 without any.
class PigBank : public ValueWindow<PigBank, double> {
public:
    using ValueWindow::operator=;
    double Get() const;
    void Set(double coins) const;
};

// The signed-in player's data: the login dictionary as the backend sent it and as later replies changed it, the server's
// clock, and what the device remembers. All dates are seconds since 1970, UTC.
class Storage {
public:
    static Storage& Instance();

    // Takes the login reply itself, not a copy; throws MissingData. Popups that belong to a sign-in (the gift for a verified
    // e-mail, the second day's spins) are opened by their features, on SocialLoginEvent.
    void Init(Value userData);
    void Clean();               // forgets it; what the device remembers stays
    void CleanStorage();        // forgets what the device remembers; files stay
    Value m_UserDataDictionary; // none while nobody is signed in

    ServerClock ServerTime;
    double ServerDateTime() const; // the device's date as long as no server has told its own

    // ---- Login data. Those without a fallback throw MissingData when a sign-in lacks them.
    const LoginValue<std::string> UserID{"user.id", ""};
    const LoginValue<double> Coins{"score.coins"};
    const LoginValue<double> Chips{"score.chips"};
    const LoginValue<double> Experience{"score.xp", 0};
    const LoginValue<int> Level{"score.level", 0};
    const LoginValue<std::vector<double>> BetSteps{"bet_steps", {}}; // as the backend sent them; games ask BetStepValues
    const LoginValue<double> CoinsLevelMultiplier{"levelMultiplier", 1};
    const LoginValue<float> ChipsLevelMultiplier{"chipsLevelMultiplier", 1};
    const LoginValue<double> LevelMultiplierPuzzle{"levelMultiplierPuzzle", 1};

    const LoginValue<double> HourlyBonusTime{"bonus.time_next_bonus", 0};
    const PigBank PigBankCoins;
    const LoginValue<double> DoubleXPExpiredTime{"double_xp_expired_time", 0};

    const LoginValue<int> LoyaltyLevel{"loyalty.loyalty_level", 0, 0};
    const LoginValue<float> LoyaltyPoints{"loyalty.loyalty_point", 0};
    const LoginValue<float> LoyaltyThisLevel{"loyalty.loyalty_this_level_begin", 0};
    const LoginValue<float> LoyaltyNextLevel{"loyalty.loyalty_next_level_begin", 0};
    const LoginValue<double> LoyaltyBuffEndTime{"loyalty.loyalty_level_buff_end_time", 0};
    const LoginValue<int> ThisMonthPurchasedCount{"loyalty.this_month_purchase_count", 0};

    const LoginValue<bool> IsOpenRate{"is_open_rate", false};
    const LoginValue<bool> isDuplicate{"is_duplicate", false};

    // ---- Bets.
    LoginValue<int> CurrentBet(const std::string& room) const { return {"last_bet_" + room, 1, 1}; } // "Sala12"
    std::vector<double> BetStepValues() const; // of the login data, else those that were seen last
    double BetMinValue() const;
    double BetMaxValue() const;
    int CurrentBetIndex = 0; // the step of the open game's bet, for its server

    // ---- What the device remembers until the player signs out.
    const StoredValue<int> SFXVolume{"SFXVolume", 1};
    const StoredValue<int> MusicVolume{"MusicVolume", 1};
    const StoredValue<int> VisualEffects{"VisualEffects", 1};
    const StoredValue<int> Notifications{"Notifications", 1};
    const StoredValue<int> Language{"UserSelectedLanguage", -1}; // an eLocalizationLanguages; -1: not chosen
    const StoredValue<eSocialEnvType> PrefferedLoginMethod{"LoginMethod"};
    StoredValue<float> JackpotRate(int gameID) const { return StoredValue<float>("game_" + std::to_string(gameID) + "_max_jackpot_ratio"); }
    StoredValue<bool> TutorialStepState(const std::string& step) const { return StoredValue<bool>(step); }
    const StoredValue<bool> CheckRecentPlayedMachines{"check_recent_played_machines"};
    void AddToRecentPlayedMachines(int gameID);
    std::vector<int> GetRecentPlayedMachines() const; // the newest first, each once
    void RemoveLastTransaction() const;

    // ---- Files of the player that outlive signing out.
    const LocalFile<std::string> GuestAccessToken{"userInfo.db"};
    const LocalFile<Value> GameData{"gameData.db"};

    // ---- What can be downloaded. Each sign-in makes the list from its login data, and features add their own files.
    const std::vector<AssetDescription>& DowloadAssets() const { return m_AssetsToDownload; }
    const AssetDescription* FindAsset(std::string_view name) const;
    void AddAssetToDownload(AssetDescription content); // replaces the one of that name
    std::string AssetBundleManifestURL() const;        // empty when the login data name none

    // ---- The device and the way in.
    static constexpr ePlatformParam Platform = ePlatformParam::Android;
    static constexpr const char* PlatformName = "Android";  // for requests and bundles alike
    eSocialEnvType LoginPlatform = eSocialEnvType::Default; // the way that is in use; the backend client sets it

private:
    void createDownloadablesList();
    std::vector<AssetDescription> m_AssetsToDownload;
};
