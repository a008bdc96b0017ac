#include "clubs/ClubRecords.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include <algorithm>
#include <tuple>

std::string Ordinal(const std::string& number) { return Utils::FormatAddOrdinal(Value(number).Integer()); }

const Fields<ClubMemberVO>& FieldsOf(ClubMemberVO*)
{
    static const Fields<ClubMemberVO> fields = wire::MemberFields<ClubMemberVO>();
    return fields;
}

const Fields<ClubVO>& FieldsOf(ClubVO*)
{
    using C = ClubVO;
    static const Fields<C> fields =
        Fields<C>()
            .Add("id", &C::id)
            .Add("name", &C::name)
            .Add("des", &C::des)
            .Add("level", &C::level)
            .Add("donation", &C::donation)
            .Add("league_points", &C::league_points)
            .Add("symbol_id", &C::symbol_id)
            .Add("guard_days", &C::guard_days)
            .Add("type", &C::type)
            .Add("join_type", &C::type)
            .Add("owner_id", &C::owner_id)
            .Add("current_members", &C::current_members)
            .Add("max_members", &C::max_members)
            .Add("category_id", &C::category_id)
            .Add("current_club", &C::current_club)
            .Add("donation_base_coins", &C::donation_base_coins)
            .Add("max_donation", &C::max_donation)
            .Add("max_donation_times_24_hours", &C::max_donation_times_24_hours)
            .Add("rank", &C::rank)
            .Add("coming_soon_category_id", &C::coming_soon_category_id);
    return fields;
}

const Fields<IconSettingVo>& FieldsOf(IconSettingVo*)
{
    static const Fields<IconSettingVo> fields =
        Fields<IconSettingVo>()
            .Required("icon_id", &IconSettingVo::IconId)
            .Add("price_dinero", &IconSettingVo::PriceDinero)
            .Add("price_coins", &IconSettingVo::PriceCoins);
    return fields;
}

const Fields<CategoryVO>& FieldsOf(CategoryVO*)
{
    using C = CategoryVO;
    static const Fields<C> fields =
        Fields<C>()
            .Add("id", &C::ID)
            .Add("name", &C::Name)
            .Add("reward_per", &C::RewardPer)
            .Add("club_count", &C::ClubCount)
            .Add("total_club_members", &C::TotalClubMembers)
            .Add("current_category", &C::CurrentCategory);
    return fields;
}

const Fields<RankVO>& FieldsOf(RankVO*)
{
    static const Fields<RankVO> fields =
        Fields<RankVO>().Add("from_rank", &RankVO::FromRank).Add("to_rank", &RankVO::ToRank).Add("reward", &RankVO::Reward);
    return fields;
}

// Members

std::shared_ptr<ClubMemberVO> ClubMemberVO::Parse(const Value& told)
{
    auto member = std::make_shared<ClubMemberVO>();
    if (!ReadRecord(told, *member)) return nullptr;
    member->name = Utils::NameOrGuest(member->name, member->user_id);
    if (member->first_joined_time.empty()) {
        QA::LogError("ClubMemberVO ParseSFSObject no first_joined_time");
        member->first_joined_time = FormatDate(TheApp().clock.Date(), "yyyy-MM-dd HH:mm:ss");
    }
    return member;
}

// Clubs

std::shared_ptr<ClubVO> ClubVO::Parse(const Value& told)
{
    auto club = std::make_shared<ClubVO>();
    if (!ReadRecord(told, *club)) return nullptr;
    ClubMembers members;
    for (std::size_t i = 0; i < told["members"].Size(); ++i)
        if (auto member = ClubMemberVO::Parse(told["members"][i])) members.push_back(std::move(member));
    club->SetMembers(std::move(members));
    return club;
}

void ClubVO::SetMembers(ClubMembers members)
{
    Members = std::move(members);
    InitRank();
}

void ClubVO::InitRank()
{
    std::ranges::sort(
        Members, {}, [](const auto& member) { return std::tuple(-member->league_points, std::string_view(member->user_id)); });
    for (std::size_t i = 0; i < Members.size(); ++i) {
        Members[i]->Rank = int(i) + 1;
        Members[i]->Role = Members[i]->user_id == owner_id ? ClubMemberVO::ClubRole::Admin : ClubMemberVO::ClubRole::Member;
    }
}

void ClubVO::AddMemebr(std::shared_ptr<ClubMemberVO> member)
{
    if (!member || GetClubMemberInfo(member->user_id)) return;
    Members.push_back(member);
    member->Rank = int(Members.size());
    member->Role = member->user_id == owner_id ? ClubMemberVO::ClubRole::Admin : ClubMemberVO::ClubRole::Member;
}

void ClubVO::RemoveMember(std::string_view userID)
{
    std::erase_if(Members, [&](const auto& member) { return member->user_id == userID; });
    for (std::size_t i = 0; i < Members.size(); ++i) Members[i]->Rank = int(i) + 1;
}

std::shared_ptr<ClubMemberVO> ClubVO::GetClubMemberInfo(std::string_view userID) const
{
    auto member = std::ranges::find(Members, userID, &ClubMemberVO::user_id);
    return member == Members.end() ? nullptr : *member;
}

void ClubVO::UpdateData(const ClubVO& newer)
{
    symbol_id = newer.symbol_id;
    donation = newer.donation;
    league_points = newer.league_points;
    des = newer.des;
    level = newer.level;
    type = newer.type;
    guard_days = newer.guard_days;
    current_members = newer.current_members;
    max_members = newer.max_members;
    owner_id = newer.owner_id;
}

ClubSettings ClubSettings::Read(const Value& told)
{
    ClubSettings settings;
    for (auto [key, field] : {std::pair{"symbol_id", &ClubSettings::symbol_id}, {"guard_days", &ClubSettings::guard_days},
             {"join_type", &ClubSettings::join_type}})
        if (told[key]) settings.*field = told[key].Int();
    if (told["describe"]) settings.describe = told["describe"].Text();
    return settings;
}

void ClubSettings::ApplyTo(ClubVO& club) const
{
    club.symbol_id = symbol_id.value_or(club.symbol_id);
    club.guard_days = guard_days.value_or(club.guard_days);
    club.type = join_type.value_or(club.type);
    club.des = describe.value_or(club.des);
}

// Prices

std::string IconSettingVo::Price() const
{
    if (PriceDinero > 0) return "<sprite=\"balance_chip\"> " + Utils::FormatLongNumber(std::floor(PriceDinero));
    return "<sprite=\"invite_coins\"> " + Utils::FormatLongNumber(std::floor(PriceCoins));
}

IconSettingVo* IconSettingData::GetSettingVo(int id)
{
    auto found = std::ranges::find(IconSettingList, id, &IconSettingVo::IconId);
    return found == IconSettingList.end() ? nullptr : &*found;
}

void IconSettingData::BuySuccess(int id)
{
    if (auto* icon = GetSettingVo(id)) icon->IsPurchased = true;
}

void IconSettingData::Read(const Value& prices, const Value& purchased)
{
    if (prices) IconSettingList = ReadRecords<IconSettingVo>(prices);
    for (std::size_t i = 0; i < purchased.Size(); ++i) BuySuccess(purchased[i].Int());
}

// Seasons

std::string RankVO::FormatRankText() const
{
    if (FromRank.empty()) return ToRank.empty() ? "" : "<" + Ordinal(ToRank);
    if (ToRank.empty()) return Localize("club_season_after", {Ordinal(FromRank)});
    return FromRank == ToRank ? Ordinal(FromRank) : Ordinal(FromRank) + "-" + Ordinal(ToRank);
}

ClubSeasonVO::ClubSeasonVO(const Value& reply)
    : SeasonEndTime(reply["season_end_time"].Text()), CategoryList(ReadRecords<CategoryVO>(reply["category_list"])),
      RankList(ReadRecords<RankVO>(reply["rank_list"]))
{
    auto place = [&](int id) {
        auto found = std::ranges::find(CategoryList, std::to_string(id), &CategoryVO::ID);
        return found == CategoryList.end() ? -1 : int(found - CategoryList.begin());
    };
    for (std::size_t i = 0; i < reply["club_list"].Size(); ++i)
        if (auto club = ClubVO::Parse(reply["club_list"][i])) {
            club->UpOrDown = place(club->coming_soon_category_id) - place(club->category_id);
            ClubList.push_back(std::move(club));
        }
}

const CategoryVO* ClubSeasonVO::GetCategoryForID(std::string_view id) const
{
    auto found = std::ranges::find(CategoryList, id, &CategoryVO::ID);
    return found == CategoryList.end() ? nullptr : &*found;
}

std::shared_ptr<ClubVO> ClubSeasonVO::Own() const
{
    auto own = std::ranges::find(ClubList, "1", &ClubVO::current_club);
    return own == ClubList.end() ? nullptr : *own;
}
