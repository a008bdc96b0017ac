#pragma once
#include "engine/Sprite.h"
#include "engine/Value.h"
#include <optional>
#include <string>
#include <string_view>

enum class eLoyaltyLevel { Pupils, Students, Professor, Bachelor, Master, Brevik, Pos_Brevik };

// A window on the player's loyalty data, or on those that a reward brings. A level has its privileges: extra shares of bonuses
// and purchases as fractions, others as words.
class LoyaltyVO {
public:
    explicit LoyaltyVO(Value table) : m_Table(std::move(table)) {}

    int Level() const { return Get("loyalty_level").Int(); }
    eLoyaltyLevel LoyaltyLevel() const { return eLoyaltyLevel(Level()); }
    float LoyaltyPoints() const { return float(Get("loyalty_point").Number()); }
    float LoyaltyThisLevel() const { return float(Get("loyalty_this_level_begin").Number()); }
    float LoyaltyNextLevel() const { return float(Get("loyalty_next_level_begin").Number()); }
    double LoyaltyBuffEndTime() const { return Get("loyalty_level_buff_end_time").Number(); }
    int ThisMonthPurchaseCount() const { return Get("this_month_purchase_count").Int(); }
    float PurchaseLoyaltyPointsFactor() const { return float(Get("loyalty_calc_f").Number(1)); }
    float MaxPurchaseLoyaltyPoints() const { return float(Get("loyalty_calc_purchase_lt").Number()); }

    const Value& PrivilegeDictionary() const { return Get("privileges"); } // a list with a table for each level
    Value Privileges(int level) const;                                     // a level beyond the list has those of the last one
    Value UserPrivilegeDictionary() const { return Privileges(Level()); }
    double HourlyBonus() const { return Privilege("hourly_bonus").Number(); }
    double PurchaseBonus() const { return Privilege("purchase_bonus").Number(); }
    double PurchaseChipsBonus() const { return Privilege("purchase_chips").Number(); }
    double DailyBonus() const { return Privilege("daily_bonus").Number(); }
    bool IsMissionRefresh() const { return Privilege("is_mission_refresh").TextView() == "yes"; }
    bool WeekMissionEasy() const { return Privilege("mission_score_easy").TextView() == "yes"; }

    static std::optional<double> PrivilegeShare(const Value& privilege); // none for a word
    static std::string PrivilegeName(std::string_view key);
    static std::string PrivilegeDetails(std::string_view key); // empty: nothing explains it
    static std::string ShownPrivilege(const Value& privilege); // +15%, or the word
    static bool Grants(const Value& privilege);                // false: a share of 0, or a word for no

    static std::string GetLoyaltyName(int level);
    static Sprite GetLoyaltyIcon(int level);

private:
    static std::string PrivilegeText(std::string_view key, std::string_view otherwise);
    const Value& Get(std::string_view key) const { return m_Table[key]; }
    Value Privilege(std::string_view key) const { return UserPrivilegeDictionary()[key]; }
    Value m_Table;
};
