#pragma once
#include "engine/Fields.h"
#include <string>
#include <vector>

// What the game and the club servers tell each other of clubs. Each side adds what is its own; fields have the names of their keys.
namespace wire {

struct ClubMember {
    std::string user_id, name, external_uid, platform, platformId, pic, first_joined_time, comment;
    int level = 0, today_donation = 0;
    double multiplier = 0; // of the price of his donations
    std::int64_t soft_money = 0, donation = 0, league_points = 0;
    std::vector<int> favorite_games;
};

template<class M> Fields<M> MemberFields()
{
    return Fields<M>()
        .Required("user_id", &M::user_id)
        .Add("name", &M::name)
        .Add("external_uid", &M::external_uid)
        .Add("level", &M::level)
        .Add("multiplier", &M::multiplier)
        .Add("soft_money", &M::soft_money)
        .Add("platform", &M::platform)
        .Add("platformId", &M::platformId)
        .Add("pic", &M::pic)
        .Add("donation", &M::donation)
        .Add("league_points", &M::league_points)
        .Add("today_donation", &M::today_donation)
        .Add("favorite_games", &M::favorite_games)
        .Add("first_joined_time", &M::first_joined_time)
        .Add("comment", &M::comment);
}

struct ClubLevel {
    std::int64_t donation = 0; // of all members together, from which on the club has it
    int level = 0, max_members = 0;
};
const Fields<ClubLevel>& FieldsOf(ClubLevel*);

struct ClubGoal {
    int value = 0, club_reward_league_points = 0, user_reward_coins = 0;
};
const Fields<ClubGoal>& FieldsOf(ClubGoal*);

// The members of a club win points in one game.
struct ClubEvent {
    int id = 0, game_id = 0, current_reached_goal = 0;
    std::int64_t target_league_points = 0, current_league_points = 0;
    std::string start_time, end_time;
    bool is_active = false;
    std::vector<ClubGoal> goals;
};
const Fields<ClubEvent>& FieldsOf(ClubEvent*);

// The kinds of entries in a club's chat.
struct ClubNews {
    enum Type : int {
        None,
        RequestJoinClub,
        Purchase,
        WonJackpot,
        EventReachGoal,
        SeasonEnded,
        Normal,
        SeasonOver,
        FirstJoinClub,
        Donate,
        ClubLevelUp,
        EventCompleted,
        ClubCategoryChanged,
        FinishedDailyMission,
        KickedByAdmin,
        ExitClub,
        RejectJoinCLub,
        AgreedJoinClub,
        AlreadyJoinedOtherClub,
        GlobalMSG,
        GeneralMSG
    };
};

}
