#pragma once
#include "backend/Request.h"
#include "backend/RewardItem.h"
#include "engine/Fields.h"
#include "engine/Signal.h"
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

enum class EMissionType { None, BingoGame, SlotGame, PokerGame };

// Something to do in the games, and what it pays.
struct MissionVO {
    std::int64_t ID = 0, Value = 0, Target = 0;
    EMissionType Type = EMissionType::BingoGame;
    std::string Text; // a key; {0} is the target
    int LimitBet = 0; // rounds with a lower bet don't count
    int Score = 0;    // what it adds to the score that brings the week's reward
    bool IsCollected = false;
    ::Value Rewards;
    bool IsDone() const { return Value >= Target; }
};
const Fields<MissionVO>& FieldsOf(MissionVO*);

// A race of some hours in some games: who plays the most rounds wins.
struct MissionTournament {
    // The place at which the player has ended the last one.
    struct Result {
        int ID = 0, Rank = 0;
        ::Value Rewards; // none if he has won nothing
    };
    double LimitTime = 0;                   // on the server's clock
    static constexpr float ResultComes = 2; // seconds after that
    int MiniBetLevel = 1;                   // the place of the lowest bet that counts among the bet steps, from 1
    std::vector<int> Games;
    ::Value Ranking;              // as in the tournaments at machines
    std::optional<Result> Reward; // what the player has won in the last race, until he has seen it
    double LeastBet() const;      // the lowest bet that counts at the open machine, or at any; 0: not known yet
};
const Fields<MissionTournament>& FieldsOf(MissionTournament*);
const Fields<MissionTournament::Result>& FieldsOf(MissionTournament::Result*);

// The player's missions. The backend counts; this mirrors it. Every answer brings the whole list under "mission":
//
//   {"unlock_level": 5, "end_time": 1700000000, "score": 30, "score_target": 100, "score_reward_items": [...],
//    "task_list": [{"id": 1, "type": 1, "text": "mission_play_rounds", "value": 3, "target": 20,
//                   "limit_bet": 2, "score": 10, "reward_items": [...]}]}
class MissionModel : public Tracked {
public:
    explicit MissionModel(const ::Value& login);

    void UpdateMission(const ::Value& ht);                       // mission_id and mission_value, which a game or a reply has told
    const MissionVO* GetCurrentMission(EMissionType type) const; // the first one of this type that isn't collected; null: there is none
    std::string GetLockInfo() const;                             // tells why there are no missions yet; empty when there are some
    bool noMission() const { return m_Missions.empty(); }
    bool WeekIsDone() const { return WeekReward && WeekTarget > 0 && WeekScore >= WeekTarget; }
    bool HasPrize() const;                // something can be collected
    bool HaveVuvozRace(int gameID) const; // the tournament runs, or has a reward, in this game

    Request& CallGetMission();
    Request& CallRefreshMission(std::int64_t missionID); // puts another mission in the place of this one
    Request& CallCollectMission(std::int64_t missionID);
    Request& CallCollectWeekMission();
    Request& CallRefreshMissions();
    Request& CallGetMissionTournament();
    Request& CallGetMissionTournamentReward();
    Request& CallCollectMissionTournamentReward(int id);

    int LimitLevel = 0; // from which missions are offered
    double EndTime = 0; // of the week, on the server's clock
    int WeekScore = 0, WeekTarget = 0;
    std::optional<RewardItem> WeekReward;
    std::optional<MissionTournament> LoppyRacing;
    const std::vector<MissionVO>& Missions() const { return m_Missions; }

    Signal<> OnUpdateMission, OnCollectMission, OnCloseFailedResult, OnCollectTournamentReward;

private:
    void Read(const ::Value& data);
    void ReadAnswer(const ::Value& reply, int call);
    void ReadTournament(const ::Value& data);
    // The list that the answer brings replaces the missions.
    Request& Call(const char* type, const Table& more = {}, std::optional<Once> once = {});
    Request& Collect(const char* type, const Table& more, const Signal<>& collected);
    void Tell(const Signal<>& notice);
    std::vector<MissionVO> m_Missions;
    int m_LastCall = 0, m_LastRead = 0; // the numbers of the newest call, and of the newest call whose answer has come
};
