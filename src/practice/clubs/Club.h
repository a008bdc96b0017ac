#pragma once
#include "wire/ClubRecords.h"
#include <string>
#include <vector>

// Clubs as the server keeps them. Most fields have the names under which they are sent.
namespace practice {

struct ClubMember : wire::ClubMember {
    ClubMember() { level = 1, multiplier = 1; }
    explicit ClubMember(std::string user) : ClubMember() { user_id = std::move(user); }

    std::string speaks; // the language of a member played by the server; empty for players
    bool IsOfTheHouse() const { return !speaks.empty(); }

    // Donations cost hardly more at higher levels, so that no member outweighs the rest of his club.
    void PriceDonations() { multiplier = 40 + level; }
};
const Fields<ClubMember>& FieldsOf(ClubMember*);

using wire::ClubEvent, wire::ClubGoal, wire::ClubLevel;

// An entry of a club's chat.
struct ClubMessage {
    using Type = wire::ClubNews::Type;
    using enum wire::ClubNews::Type;
    std::int64_t id = 0;
    int content_type = GeneralMSG;
    std::string from_user_id, from_user_name, to_user_id; // with to_user_id only that member sees it
    std::string message, en_message, pt_message, es_message;
    int bonus_amount = 0; // coins for a player of level 1; others get more
    std::string time, event_id, game_id, goal_number, max_members, donate_times, level, member_rank, club_rank, club_category;
    int message_template_id = 0, original_category_id = 0;
    std::vector<std::string> already_collected_bonus_users;
    bool is_confirm = false; // the request was answered
};
const Fields<ClubMessage>& FieldsOf(ClubMessage*);

struct Club {
    enum Type : int { Open = 1, OnRequest = 2 }; // who may join: everybody, or those to whom the owner agrees
    std::int64_t id = 0;
    std::string name, owner_id, des;
    int level = 1, symbol_id = 1, guard_days = 0, type = Open, category_id = 1;
    std::int64_t donation = 0, league_points = 0;
    std::vector<ClubMember> members;
    std::vector<ClubMessage> messages;
    std::vector<ClubEvent> events;

    ClubMember* Find(std::string_view user); // none if he isn't a member
    const ClubMember* Find(std::string_view user) const { return const_cast<Club*>(this)->Find(user); }
    bool IsOfTheHouse() const; // its owner is played by the server
    std::string Room() const { return "Club " + std::to_string(id); }
};
const Fields<Club>& FieldsOf(Club*);

struct ClubPrice { // free of charge if both prices are 0
    int icon_id = 0;
    double price_coins = 0, price_dinero = 0;
};
const Fields<ClubPrice>& FieldsOf(ClubPrice*);

struct ClubLeague {
    int id = 0;
    std::string name;
    int reward_per = 0;
};
const Fields<ClubLeague>& FieldsOf(ClubLeague*);

struct ClubRankReward {
    int from = 0, to = 0;
    double coins = 0;
};
const Fields<ClubRankReward>& FieldsOf(ClubRankReward*);

// data/practice/clubs.json
struct ClubRules {
    int createCoins = 0, joinLevel = 0, donationCoins = 0, donationsADay = 0, eventHours = 0;
    std::vector<int> guardDays;
    std::vector<ClubLevel> levels;
    std::vector<ClubPrice> icons, emotions;
    std::vector<ClubLeague> leagues;
    std::vector<ClubRankReward> rewards; // at the end of a season
    std::vector<ClubGoal> goals;         // of every event
    Value messages, comments, clubs;     // the texts of messages by type, in each language
};
const Fields<ClubRules>& FieldsOf(ClubRules*);

}
