#include "models/MissionModel.h"
#include "backend/SocialImpl.h"
#include "models/TutorialManager.h"
#include <algorithm>

namespace {
constexpr double TooLate = 5; // seconds before the week ends: what counts now, the backend must say
}

const Fields<MissionVO>& FieldsOf(MissionVO*)
{
    using Mission = MissionVO;
    static const Fields<Mission> fields =
        Fields<Mission>()
            .Required("id", &Mission::ID)
            .Add("type", &Mission::Type)
            .Add("text", &Mission::Text)
            .Add("value", &Mission::Value)
            .Add("target", &Mission::Target)
            .Add("limit_bet", &Mission::LimitBet)
            .Add("score", &Mission::Score)
            .Add("is_collected", &Mission::IsCollected)
            .Add("reward_items", &Mission::Rewards);
    return fields;
}

const Fields<MissionTournament>& FieldsOf(MissionTournament*)
{
    using Race = MissionTournament;
    static const Fields<Race> fields =
        Fields<Race>()
            .Add("limit_time", &Race::LimitTime)
            .Add("mini_bet_level", &Race::MiniBetLevel)
            .Add("game_ids", &Race::Games)
            .Add("ranking", &Race::Ranking)
            .Add("reward", &Race::Reward);
    return fields;
}

const Fields<MissionTournament::Result>& FieldsOf(MissionTournament::Result*)
{
    using Result = MissionTournament::Result;
    static const Fields<Result> fields =
        Fields<Result>().Required("id", &Result::ID).Add("rank", &Result::Rank).Add("reward_items", &Result::Rewards);
    return fields;
}

double MissionTournament::LeastBet() const
{
    auto steps = Storage::Instance().BetStepValues();
    return steps.empty() ? 0 : steps[std::size_t(std::clamp(MiniBetLevel, 1, int(steps.size())) - 1)];
}

MissionModel::MissionModel(const ::Value& login)
{
    Read(login["mission"]);
    if (login["is_mission_tournament"].Bool()) {
        LoppyRacing.emplace().LimitTime = login["mission_tournament_limit_time"].Number();
        FieldType<std::optional<MissionTournament::Result>>::Read(login["mission_tournament_reward"], LoppyRacing->Reward, {});
    }
    SocialImpl::Instance().UpdateMission = [this, alive = Ref<MissionModel>(this)](const ::Value& progress) {
        if (alive) UpdateMission(progress);
    };
}

void MissionModel::Read(const ::Value& data)
{
    if (!data.IsTable()) return;
    auto* opens = TutorialManager::Instance().GetTutorialStep(TutorialManager::mission_system);
    LimitLevel = opens ? opens->Level : data["unlock_level"].Int(LimitLevel);
    EndTime = data["end_time"].Number();
    WeekScore = data["score"].Int();
    WeekTarget = data["score_target"].Int();
    WeekReward = RewardItem::FactoryCreate(data["score_reward_items"][0]);
    FieldType<std::vector<MissionVO>>::Read(data["task_list"], m_Missions, {});
}

void MissionModel::ReadTournament(const ::Value& data)
{
    if (!data.IsTable()) return LoppyRacing.reset();
    ReadRecord(data, LoppyRacing.emplace());
}

void MissionModel::Tell(const Signal<>& notice) { notice.Tell(SocialEngine::Instance()); }

void MissionModel::UpdateMission(const ::Value& ht)
{
    if (!ht["mission_id"] || !ht["mission_value"]) return;
    auto mission =
        std::find_if(m_Missions.begin(), m_Missions.end(), [&](const MissionVO& each) { return each.ID == ht["mission_id"].Integer(); });
    if (mission == m_Missions.end()) return;
    mission->Value = ht["mission_value"].Integer();
    if (EndTime && EndTime - Storage::Instance().ServerTime < TooLate) CallRefreshMissions();
    else Tell(OnUpdateMission);
}

const MissionVO* MissionModel::GetCurrentMission(EMissionType type) const
{
    auto isForSlots = [](EMissionType each) { return each == EMissionType::SlotGame || each == EMissionType::PokerGame; };
    for (const MissionVO& mission : m_Missions)
        if (!mission.IsCollected && mission.Type != EMissionType::None && isForSlots(mission.Type) == isForSlots(type)) return &mission;
    return nullptr;
}

bool MissionModel::HasPrize() const
{
    return WeekIsDone() || (LoppyRacing && LoppyRacing->Reward) ||
        std::ranges::any_of(m_Missions, [](const MissionVO& mission) { return mission.IsDone() && !mission.IsCollected; });
}

std::string MissionModel::GetLockInfo() const
{
    return Storage::Instance().Level < LimitLevel ? Localize("mission_locked", {LimitLevel}) : "";
}

bool MissionModel::HaveVuvozRace(int gameID) const
{
    if (!LoppyRacing) return false;
    const auto& games = LoppyRacing->Games;
    bool runs = LoppyRacing->LimitTime > Storage::Instance().ServerTime || LoppyRacing->Reward;
    return runs && std::find(games.begin(), games.end(), gameID) != games.end();
}

// Calls

Request& MissionModel::Call(const char* type, const Table& more, std::optional<Once> once)
{
    const bool changes = once.has_value();
    return SocialImpl::Instance()
        .Command("mission", Table{{"type", type}}.With(more), std::move(once))
        .OnReply(*this, [this, call = ++m_LastCall](const ::Value& reply) {
        ReadAnswer(reply, call);
    }).OnEnd(*this, [this, changes](Request::Result result) { // it may have been carried out already, and only the answer was lost
        if (changes && result != Request::Result::Ok) CallRefreshMissions().InBackground();
    });
}

// Answers may come in another order than their questions were asked. An old one that comes late knows less than is known already.
void MissionModel::ReadAnswer(const ::Value& reply, int call)
{
    if (reply["status"].TextView() != "ok") return;
    if (call < m_LastRead) return void(CallRefreshMissions().InBackground());
    m_LastRead = call;
    Read(reply["mission"]);
    if (reply.Has("mission_tournament")) ReadTournament(reply["mission_tournament"]);
    Tell(OnUpdateMission);
}

Request& MissionModel::Collect(const char* type, const Table& more, const Signal<>& collected)
{
    return Call(type, more, Once{}).ShowBusy().Ok(replies::RewardsWithEffects).OnEnd(*this, [this, &collected](Request::Result result) {
        if (result == Request::Result::Ok) Tell(collected);
    });
}

Request& MissionModel::CallGetMission() { return Call("get_mission_task_info"); }
Request& MissionModel::CallRefreshMissions() { return Call("task_score"); }
Request& MissionModel::CallRefreshMission(std::int64_t missionID)
{
    return Call("refresh", {{"task_id", std::to_string(missionID)}}, Once{}).ShowBusy();
}
Request& MissionModel::CallGetMissionTournament() { return Call("get_tournament_list"); }
Request& MissionModel::CallGetMissionTournamentReward() { return Call("get_tournament_reward"); }

Request& MissionModel::CallCollectMission(std::int64_t missionID)
{
    return Collect("collect_task_bonus", {{"task_id", std::to_string(missionID)}}, OnCollectMission);
}

Request& MissionModel::CallCollectMissionTournamentReward(int id)
{
    bool won = LoppyRacing && LoppyRacing->Reward && LoppyRacing->Reward->Rewards.Size() > 0;
    return Collect("collect_tournament_reward", {{"id", id}}, won ? OnCollectTournamentReward : OnCloseFailedResult);
}

Request& MissionModel::CallCollectWeekMission()
{
    return Call("collect_score_bonus", {}, Once{}).ShowBusy().Ok([](Reply& reply) {
        if (auto reward = RewardItem::FactoryCreate(reply.data["reward_items"][0])) reward->Apply();
    });
}
