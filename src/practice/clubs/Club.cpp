#include "practice/clubs/Club.h"
#include <algorithm>

namespace practice {

ClubMember* Club::Find(std::string_view user)
{
    auto member = std::ranges::find(members, user, &ClubMember::user_id);
    return member == members.end() ? nullptr : &*member;
}

bool Club::IsOfTheHouse() const
{
    const ClubMember* owner = Find(owner_id);
    return !owner || owner->IsOfTheHouse();
}

const Fields<ClubMember>& FieldsOf(ClubMember*)
{
    static const Fields<ClubMember> fields = wire::MemberFields<ClubMember>().Add("speaks", &ClubMember::speaks);
    return fields;
}

const Fields<ClubMessage>& FieldsOf(ClubMessage*)
{
    using M = ClubMessage;
    static const Fields<M> fields =
        Fields<M>()
            .Required("id", &M::id)
            .Required("content_type", &M::content_type)
            .Add("from_user_id", &M::from_user_id)
            .Add("from_user_name", &M::from_user_name)
            .Add("to_user_id", &M::to_user_id)
            .Add("message", &M::message)
            .Add("en_message", &M::en_message)
            .Add("pt_message", &M::pt_message)
            .Add("es_message", &M::es_message)
            .Add("bonus_amount", &M::bonus_amount)
            .Add("time", &M::time)
            .Add("event_id", &M::event_id)
            .Add("game_id", &M::game_id)
            .Add("goal_number", &M::goal_number)
            .Add("max_members", &M::max_members)
            .Add("donate_times", &M::donate_times)
            .Add("level", &M::level)
            .Add("member_rank", &M::member_rank)
            .Add("club_rank", &M::club_rank)
            .Add("club_category", &M::club_category)
            .Add("message_template_id", &M::message_template_id)
            .Add("original_category_id", &M::original_category_id)
            .Add("already_collected_bonus_users", &M::already_collected_bonus_users)
            .Add("is_confirm", &M::is_confirm);
    return fields;
}

const Fields<Club>& FieldsOf(Club*)
{
    static const Fields<Club> fields =
        Fields<Club>()
            .Required("id", &Club::id)
            .Required("name", &Club::name)
            .Add("des", &Club::des)
            .Add("owner_id", &Club::owner_id)
            .Add("level", &Club::level)
            .Add("symbol_id", &Club::symbol_id)
            .Add("guard_days", &Club::guard_days)
            .Add("type", &Club::type)
            .Add("category_id", &Club::category_id)
            .Add("donation", &Club::donation)
            .Add("league_points", &Club::league_points)
            .Add("members", &Club::members)
            .Add("messages", &Club::messages)
            .Add("events", &Club::events);
    return fields;
}

const Fields<ClubPrice>& FieldsOf(ClubPrice*)
{
    static const Fields<ClubPrice> fields =
        Fields<ClubPrice>()
            .Required("icon_id", &ClubPrice::icon_id)
            .Add("price_coins", &ClubPrice::price_coins)
            .Add("price_dinero", &ClubPrice::price_dinero);
    return fields;
}

const Fields<ClubLeague>& FieldsOf(ClubLeague*)
{
    static const Fields<ClubLeague> fields =
        Fields<ClubLeague>().Required("id", &ClubLeague::id).Required("name", &ClubLeague::name).Add("reward_per", &ClubLeague::reward_per);
    return fields;
}

const Fields<ClubRankReward>& FieldsOf(ClubRankReward*)
{
    static const Fields<ClubRankReward> fields =
        Fields<ClubRankReward>()
            .Required("from", &ClubRankReward::from)
            .Add("to", &ClubRankReward::to)
            .Required("coins", &ClubRankReward::coins);
    return fields;
}

const Fields<ClubRules>& FieldsOf(ClubRules*)
{
    using R = ClubRules;
    static const Fields<R> fields =
        Fields<R>()
            .Required("createCoins", &R::createCoins)
            .Required("joinLevel", &R::joinLevel)
            .Required("donationCoins", &R::donationCoins)
            .Required("donationsADay", &R::donationsADay)
            .Required("eventHours", &R::eventHours)
            .Required("guardDays", &R::guardDays)
            .Required("levels", &R::levels)
            .Required("icons", &R::icons)
            .Required("emotions", &R::emotions)
            .Required("leagues", &R::leagues)
            .Required("rewards", &R::rewards)
            .Required("goals", &R::goals)
            .Required("messages", &R::messages)
            .Required("comments", &R::comments)
            .Required("clubs", &R::clubs);
    return fields;
}

}
