#pragma once
#include "core/LoginValue.h"
#include "engine/Fields.h"
#include "engine/Value.h"
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

// A tournament as the game server tells it. Records are made once and then only read; what is missing is 0, false or empty.
struct TournamentData {
    struct PrizeRank {
        int FromRank = 0, ToRank = 0;
        std::int64_t Prize = 0, GoldenPrize = 0; // what all these places win together; the part of it that is golden
    };
    struct Network {
        std::string ID, Type;
    };
    struct Player {
        enum class PlatformType { Google, Facebook, Bot, Default }; // where the picture comes from
        std::int64_t Prize = 0, GoldenPrize = 0, CoinsEarn = 0;
        std::string UID, Name;
        bool IsWin = false;
        int Rank = 0, LoyaltyLevel = 0;
        std::vector<Network> Networks;
        bool IsMe() const;
        PlatformType Platform() const;
    };

    int ID = 0;
    std::vector<PrizeRank> PrizeZones;
    std::int64_t Prize = 0, GoldenPrize = 0;
    int Duration = 0; // in seconds; while the tournament runs, the seconds that are left
    int UserCount = 0;
    std::vector<Player> TopPlayers, Players; // a player may be in one of them only
    bool IsGolden = false;
    int FromLevel = 0, ToLevel = 0;
    bool IsOpt = false, IsJoined = false, IsRunning = false;
    int OptInCoins = 0, OptInChip = 0;
    bool CostsChips() const { return IsGolden && OptInChip > 0; } // taking part costs chips instead of coins
    std::int64_t StartSeconds = 0;                                // until it starts

    int GetPrizeRank() const { return PrizeZones.empty() ? 1 : PrizeZones.back().ToRank; } // the last place that wins
    std::vector<Player> Ranking() const; // everybody that is told of, once, the best first
    std::optional<Player> Me() const;    // the signed-in player, if he is told of
    void UpdateUserList(const TournamentData& newer);
};

// One entry of the list of tournaments.
struct TournamentInfo {
    std::vector<int> GameIDs;
    bool IsRunning = false;
    int Duration = 0, TotalDuration = 0, UserCount = 0, FromLevel = 0, ToLevel = 0;
    double Prize = 0;
    std::string Name;
    // Seconds until it starts; its start in milliseconds since 1970, told only while it runs.
    std::int64_t StartSeconds = 0, StartTimeStamp = 0;
    double StartDateTime() const { return double(StartTimeStamp / 1000); }
};

// A tournament in which the player took part, as the backend tells it.
struct TournamentHistory {
    std::string Name, PendingRoundID;
    int Rank = 0;
    std::vector<int> GameIDs;
    double Prize = 0, Date = 0;
    bool IsGet = false; // the prize was collected
    bool Waits() const { return Prize > 0 && !IsGet; }
};

const Fields<TournamentData::PrizeRank>& FieldsOf(TournamentData::PrizeRank*);
const Fields<TournamentData::Network>& FieldsOf(TournamentData::Network*);
const Fields<TournamentData::Player>& FieldsOf(TournamentData::Player*);
const Fields<TournamentData>& FieldsOf(TournamentData*);
const Fields<TournamentInfo>& FieldsOf(TournamentInfo*);

std::shared_ptr<const TournamentData> ReadTournament(const Value& object);
std::vector<TournamentInfo> ReadTournamentList(const Value& list);
std::vector<TournamentHistory> ReadTournamentHistory(const Value& list);

// Keeps the golden tournament that was heard of last, at the sign-in or at a machine.
void RememberGoldTournament(double start, double end);
std::optional<std::pair<double, double>> GoldTournament(); // its start and end, from the day on which it starts until it is over
