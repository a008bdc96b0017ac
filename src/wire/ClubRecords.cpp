#include "wire/ClubRecords.h"

namespace wire {

const Fields<ClubLevel>& FieldsOf(ClubLevel*)
{
    static const Fields<ClubLevel> fields =
        Fields<ClubLevel>()
            .Required("level", &ClubLevel::level)
            .Add("donation", &ClubLevel::donation)
            .Add("max_members", &ClubLevel::max_members);
    return fields;
}

const Fields<ClubGoal>& FieldsOf(ClubGoal*)
{
    static const Fields<ClubGoal> fields =
        Fields<ClubGoal>()
            .Required("value", &ClubGoal::value)
            .Add("club_reward_league_points", &ClubGoal::club_reward_league_points)
            .Add("user_reward_coins", &ClubGoal::user_reward_coins);
    return fields;
}

const Fields<ClubEvent>& FieldsOf(ClubEvent*)
{
    static const Fields<ClubEvent> fields =
        Fields<ClubEvent>()
            .Required("id", &ClubEvent::id)
            .Add("game_id", &ClubEvent::game_id)
            .Add("target_league_points", &ClubEvent::target_league_points)
            .Add("current_league_points", &ClubEvent::current_league_points)
            .Add("start_time", &ClubEvent::start_time)
            .Add("end_time", &ClubEvent::end_time)
            .Add("is_active", &ClubEvent::is_active)
            .Add("current_reached_goal", &ClubEvent::current_reached_goal)
            .Add("goals", &ClubEvent::goals);
    return fields;
}

}
