#include "gameserver/TournamentData.h"
#include "core/Storage.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include <algorithm>
#include <cmath>

namespace {

const LoginValue<std::string> GoldStart{"gold_tournament_start", ""}, GoldEnd{"gold_tournament_end", ""}; // dates

double DayOf(double date) { return std::floor((date / 60 + TheApp().clock.ZoneMinutes()) / (24 * 60)); }

}

const Fields<TournamentData::PrizeRank>& FieldsOf(TournamentData::PrizeRank*)
{
    using Rank = TournamentData::PrizeRank;
    static const Fields<Rank> fields =
        Fields<Rank>()
            .Add("fromRank", &Rank::FromRank)
            .Add("toRank", &Rank::ToRank)
            .Add("winningPrize", &Rank::Prize)
            .Add("winGoldPrize", &Rank::GoldenPrize);
    return fields;
}

const Fields<TournamentData::Network>& FieldsOf(TournamentData::Network*)
{
    using Network = TournamentData::Network;
    static const Fields<Network> fields = Fields<Network>().Add("id", &Network::ID).Add("network", &Network::Type);
    return fields;
}

const Fields<TournamentData::Player>& FieldsOf(TournamentData::Player*)
{
    using Player = TournamentData::Player;
    static const Fields<Player> fields =
        Fields<Player>()
            .Add("currentWinningPrize", &Player::Prize)
            .Add("winGoldPrize", &Player::GoldenPrize)
            .Add("coinsEarn", &Player::CoinsEarn)
            .Add("uid", &Player::UID)
            .Add("isWinning", &Player::IsWin)
            .Add("rank", &Player::Rank)
            .Add("loyaltyLevel", &Player::LoyaltyLevel)
            .Add("name", &Player::Name)
            .Add("networkLogins", &Player::Networks);
    return fields;
}

const Fields<TournamentData>& FieldsOf(TournamentData*)
{
    using Data = TournamentData;
    static const Fields<Data> fields =
        Fields<Data>()
            .Add("tourId", &Data::ID)
            .Add("prizes", &Data::PrizeZones)
            .Add("normalPrize", &Data::Prize)
            .Add("goldPrize", &Data::GoldenPrize)
            .Add("duration", &Data::Duration)
            .Add("userCount", &Data::UserCount)
            .Add("winners", &Data::TopPlayers)
            .Add("user_list", &Data::Players)
            .Add("isGold", &Data::IsGolden)
            .Add("fromLevel", &Data::FromLevel)
            .Add("toLevel", &Data::ToLevel)
            .Add("is_opt_in", &Data::IsOpt)
            .Add("opt_in_price_coins", &Data::OptInCoins)
            .Add("opt_in_price_dinero", &Data::OptInChip)
            .Add("alreadyJoined", &Data::IsJoined)
            .Add("start_second", &Data::StartSeconds)
            .Add("isRunning", &Data::IsRunning);
    return fields;
}

const Fields<TournamentInfo>& FieldsOf(TournamentInfo*)
{
    using Info = TournamentInfo;
    static const Fields<Info> fields =
        Fields<Info>()
            .Add("gameIDs", &Info::GameIDs)
            .Add("isRunning", &Info::IsRunning)
            .Add("duration", &Info::Duration)
            .Add("total_duration", &Info::TotalDuration)
            .Add("userCount", &Info::UserCount)
            .Add("prize", &Info::Prize)
            .Add("name", &Info::Name)
            .Add("fromLevel", &Info::FromLevel)
            .Add("toLevel", &Info::ToLevel)
            .Add("start_second", &Info::StartSeconds)
            .Add("startTimestamp", &Info::StartTimeStamp);
    return fields;
}

bool TournamentData::Player::IsMe() const { return UID == Storage::Instance().UserID.Get(); }

TournamentData::Player::PlatformType TournamentData::Player::Platform() const
{
    if (Networks.empty()) return PlatformType::Default;
    const std::string& type = Networks.front().Type;
    return type == "google" ? PlatformType::Google : type == "facebook" ? PlatformType::Facebook : PlatformType::Bot;
}

std::vector<TournamentData::Player> TournamentData::Ranking() const
{
    std::vector<Player> all = Players;
    for (const Player& top : TopPlayers)
        if (std::ranges::find(all, top.UID, &Player::UID) == all.end()) all.push_back(top);
    std::ranges::stable_sort(all, {}, [](const Player& player) { return std::pair(player.Rank <= 0, player.Rank); });
    return all;
}

std::optional<TournamentData::Player> TournamentData::Me() const
{
    const auto all = Ranking();
    const auto me = std::ranges::find_if(all, &Player::IsMe);
    return me == all.end() ? std::nullopt : std::optional(*me);
}

void TournamentData::UpdateUserList(const TournamentData& newer)
{
    if (!newer.Players.empty()) Players = newer.Players;
    if (!newer.TopPlayers.empty()) TopPlayers = newer.TopPlayers;
}

std::shared_ptr<const TournamentData> ReadTournament(const Value& object)
{
    auto data = std::make_shared<TournamentData>();
    ReadRecord(object, *data);
    for (auto& zone : data->PrizeZones) zone.Prize += zone.GoldenPrize; // the server tells the two parts
    for (auto* players : {&data->TopPlayers, &data->Players})
        for (auto& player : *players) player.Prize += player.GoldenPrize;
    return data;
}

std::vector<TournamentInfo> ReadTournamentList(const Value& list)
{
    std::vector<TournamentInfo> all(list.Size());
    for (std::size_t i = 0; i < all.size(); ++i) {
        ReadRecord(list[i], all[i]);
        if (!all[i].IsRunning) all[i].StartTimeStamp = 0;
    }
    return all;
}

std::vector<TournamentHistory> ReadTournamentHistory(const Value& list)
{
    std::vector<TournamentHistory> all;
    for (std::size_t i = 0; i < list.Size(); ++i) {
        Value each = list[i];
        TournamentHistory history{.Name = each["name"].Text(),
            .PendingRoundID = each["round_pending_id"].Text(),
            .Rank = each["rank"].Int(),
            .GameIDs = {},
            .Prize = each["prize"].Number(),
            .Date = ReadDate(each["startTime"].Text()).value_or(0),
            .IsGet = each["is_credit"].Text() == "Y"};
        for (std::size_t game = 0; game < each["game_id"].Size(); ++game) history.GameIDs.push_back(each["game_id"][game].Int());
        all.push_back(std::move(history));
    }
    return all;
}

void RememberGoldTournament(double start, double end)
{
    GoldStart = FormatDate(start, "yyyy-MM-dd HH:mm:ss");
    GoldEnd = FormatDate(end, "yyyy-MM-dd HH:mm:ss");
}

std::optional<std::pair<double, double>> GoldTournament()
{
    auto start = ReadDate(GoldStart.Get()), end = ReadDate(GoldEnd.Get());
    const double now = Storage::Instance().ServerTime;
    return start && end && DayOf(now) >= DayOf(*start) && now < *end ? std::optional(std::pair(*start, *end)) : std::nullopt;
}
