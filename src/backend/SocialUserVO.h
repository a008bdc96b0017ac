#pragma once
#include "core/Localization.h"
#include "core/Storage.h"
#include <optional>
#include <string>
#include <vector>

// The signed-in player, as every feature reads him: windows on the login data. Those without a fallback throw MissingData when
// the login data lack them.
class SocialUserVO {
public:
    explicit SocialUserVO(eSocialEnvType method) : m_Method(method) {}

    std::string UserPersonalName() const;
    std::string FirstName() const;
    std::string SocialUserEmail() const; // the address of the account with which he has signed in; may be empty
    bool IsLinked() const;               // the account is linked to a social network
    std::string LinkedNetwork() const;   // the network to which a guest is linked: "facebook", "google" or empty

    const LoginValue<std::string> SessionID{"sid"};
    const LoginValue<double> Coins{"score.coins"}, Chips{"score.chips"};
    const LoginValue<int> Level{"score.level"};
    const LoginValue<double> ExpCurrentAmount{"score.xp"};
    // where this level and the next begin
    const LoginValue<double> ThisLvlExpReq{"score.this_level_xp"}, NextLvlExpReq{"score.next_level_xp"};

    std::vector<double> BetStepValuesList() const; // an empty list is reported in the log
    const LoginValue<double> DefaultBetStep{"default_bet", 1};
    std::optional<double> NewMaxBet() const; // the highest bet, if his new level has brought one that isn't among the steps
    float TotalLevelUpCoinBonusFromDictionary() const;

    double HourlyBonusAmount() const; // for the player's level
    const LoginValue<std::vector<double>> DailyBonusesAmounts{"daily_bonus", {}};
    int AmountOfDaysInARow() const; // the place of this day among the days of daily presents, from 0; -1: the backend hasn't told it
    bool WasDailay25Collected() const;
    void SetWasDailay25Collected(bool collected) const;
    const LoginValue<int> WelcomeBonusAmount{"init_coins"}, WelcomeChipsAmount{"init_chips"};

    const LoginValue<bool> IsNewUser{"is_new"}, IsReceiveWelcomeChips{"is_first_login_chips"};
    const LoginValue<bool> IsTestUser{"is_fb_test_user", false};
    const LoginValue<bool> IsSecretBank{"is_secret_purchase", false}; // the web bank is offered
    const LoginValue<bool> IsSecretPo{"is_pix", false};               // offers can be paid at once
    const LoginValue<bool> IsUserPurchaseBlocked{"is_block_purchase", false};
    const StoredValue<bool> ShowTournamentInfo{"is_first_know_tournament", true};
    enum class eCoinBankType { Vertical, Grid, Default };
    eCoinBankType CoinBankType() const;

    // Questions about what the player likes, and his answers.
    struct PreferenceOption {
        int ID = 0;
        std::string Option;
    };
    struct Preference {
        enum class PreferenceType { select, select_mul, textarea };
        int ID = 0;
        PreferenceType Type{};
        std::vector<std::string> QuestionList; // by language code
        std::vector<PreferenceOption> Options;
        std::string GetQuestion(eLanguageCode language) const; // English where there is none
    };
    struct PreferenceAnswer {
        int PreferenceID = 0;
        std::vector<int> OptionIDs;
        std::string AnswerText;
    };
    std::vector<Preference> Preferences() const;
    std::vector<PreferenceAnswer> PreferenceAnswers() const;
    int UserPendingPreferencesCount() const;

private:
    const Value& Account() const; // the section of the account that he signed in with
    eSocialEnvType m_Method;
};
const Fields<SocialUserVO::PreferenceOption>& FieldsOf(SocialUserVO::PreferenceOption*);
const Fields<SocialUserVO::Preference>& FieldsOf(SocialUserVO::Preference*);
const Fields<SocialUserVO::PreferenceAnswer>& FieldsOf(SocialUserVO::PreferenceAnswer*);
