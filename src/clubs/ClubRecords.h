#pragma once
#include "engine/Sprite.h"
#include "wire/ClubRecords.h"
#include <cmath>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Records of the club server and the backend. Fields have the names of their keys; those that the game sets itself stand last.

struct ClubMemberVO : wire::ClubMember {
    enum class ClubRole { Admin, Member };

    Sprite UserAvatar; // once it is downloaded
    ClubRole Role = ClubRole::Member;
    int Rank = 0;              // in the club, from 1
    int LeftDonationTimes = 0; // today
    bool IsOnline = false;

    static std::shared_ptr<ClubMemberVO> Parse(const Value& told);
};
const Fields<ClubMemberVO>& FieldsOf(ClubMemberVO*);
using ClubMembers = std::vector<std::shared_ptr<ClubMemberVO>>;

using ClubLevelVO = wire::ClubLevel;

struct ClubVO {
    enum InviteType { Join = 1, Invite = 2 };

    std::int64_t id = 0, donation = 0, league_points = 0;
    std::string name, des, owner_id, current_club;
    int level = 0, symbol_id = 0, guard_days = 0, type = 0, current_members = 0, max_members = 0, category_id = 0;
    int donation_base_coins = 0, max_donation = 0, max_donation_times_24_hours = 0, rank = 0, coming_soon_category_id = 0;

    int UpOrDown = 0; // above 0: it will play in a higher league
    ClubMembers Members;
    std::shared_ptr<ClubMemberVO> Self; // the player, if it is his club

    static std::shared_ptr<ClubVO> Parse(const Value& told); // from the game servers or the backend
    void SetMembers(ClubMembers members);
    void InitRank(); // ranks the members by their present points
    void AddMemebr(std::shared_ptr<ClubMemberVO> member);
    void RemoveMember(std::string_view userID);
    std::shared_ptr<ClubMemberVO> GetClubMemberInfo(std::string_view userID) const;
    void UpdateData(const ClubVO& newer);
    int CurrentMemberAmount() const { return Members.empty() ? current_members : int(Members.size()); }
    bool IsFull() const { return current_members >= max_members; }
    double DonationCost() const { return Self ? std::floor(Self->multiplier * donation_base_coins) : 0; } // of one donation by the player
};
const Fields<ClubVO>& FieldsOf(ClubVO*);
using ClubVOs = std::vector<std::shared_ptr<ClubVO>>;

// What an owner can change of his club. Empty values stay as they are.
struct ClubSettings {
    std::optional<int> symbol_id, guard_days, join_type;
    std::optional<std::string> describe;

    static ClubSettings Read(const Value& told);
    void ApplyTo(ClubVO& club) const;
};

using ClubEventVO = wire::ClubEvent;

// The price of an icon or an emotion. If it has two, the price in chips counts.
struct IconSettingVo {
    int IconId = 0;
    double PriceDinero = 0, PriceCoins = 0; // in chips, in coins
    bool IsPurchased = false;

    bool NeedBuy() const { return PriceDinero > 0 || PriceCoins > 0; }
    bool IsCanUse() const { return !NeedBuy() || IsPurchased; }
    std::string Price() const; // with the sign of coins or chips
};
const Fields<IconSettingVo>& FieldsOf(IconSettingVo*);

struct IconSettingData {
    std::vector<IconSettingVo> IconSettingList;

    IconSettingVo* GetSettingVo(int id);
    void BuySuccess(int id);
    void Read(const Value& prices, const Value& purchased); // values that aren't told stay
};

struct CategoryVO {
    std::string ID, Name, RewardPer, ClubCount, TotalClubMembers, CurrentCategory;
    bool IsCurrentCategory() const { return CurrentCategory == "1"; }
};
const Fields<CategoryVO>& FieldsOf(CategoryVO*);

std::string Ordinal(const std::string& number); // of a place that is told as a text: "1st"

struct RankVO {
    std::string FromRank, ToRank; // empty: no limit
    std::int64_t Reward = 0;
    std::string FormatRankText() const; // 1st-3rd
};
const Fields<RankVO>& FieldsOf(RankVO*);

struct ClubSeasonVO {
    std::string SeasonEndTime;
    std::vector<CategoryVO> CategoryList;
    std::vector<RankVO> RankList;
    ClubVOs ClubList;

    explicit ClubSeasonVO(const Value& reply);
    const CategoryVO* GetCategoryForID(std::string_view id) const;
    std::shared_ptr<ClubVO> Own() const; // the player's club; null if he has none
};
