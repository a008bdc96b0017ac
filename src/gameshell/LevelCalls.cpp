#include "gameshell/LevelCalls.h"
#include "backend/LevelEvents.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/QA.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "gameshell/OpenGame.h"
#include <algorithm>

using namespace events;

namespace {

struct LevelClaim {
    Ref<Request> request;
};

void TakeLevel(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    int level = int(reply.Integer("level"));
    for (const char* key : {"levelMultiplier", "levelMultiplierPuzzle", "chipsLevelMultiplier", "bonuses"})
        WriteLoginData(key, reply.Need(key));
    for (const char* key : {"all_xps", "this_level_xp", "next_level_xp"}) WriteLoginData(std::string("score.") + key, reply.Need(key));
    storage.Experience = reply.Number("xp");
    storage.Level = level;
}

// A highest bet that was known already is kept as -1.
void TakeHighestBet(Reply& reply)
{
    auto steps = Storage::Instance().BetStepValues();
    bool known = std::find(steps.begin(), steps.end(), reply.Number("user_max_bet")) != steps.end();
    WriteLoginData("new_max_bet", known ? Value(-1.f) : reply.Need("user_max_bet"));
}

// Then all of the new level is there, and it is told.
void TakeLoyaltyAndRewards(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    const float pointsBefore = storage.LoyaltyPoints;
    replies::Loyalty(reply);
    const float points = storage.LoyaltyPoints - pointsBefore;
    const double coins = storage.Coins;
    replies::Rewards(reply);
    Events& bus = Events::Instance();
    bus.Raise(SocialLevelUpEvent(storage.Level, storage.Coins - coins));
    bus.Raise(ServerLevelUpUpdateEvent(storage.Level, points));
    bus.Raise(SocialMachineBetStepsUpdate());
}

// The place of free spins among the bets moves with the highest one.
void TakeFreeBet(Reply& reply)
{
    if (const Value& spins = reply.data["free_spin"]; spins.IsTable()) FreeGameManager::Instance().FreeSpinData.InitFreeSpinVO(spins);
}

// "bet_steps", if there are any. An empty list is reported and left out.
void TakeBetSteps(Reply& reply)
{
    const Value& steps = reply.data["bet_steps"];
    if (!steps) return;
    if (!steps.IsList() || steps.Size() == 0)
        return Log("bet_steps " + std::to_string(SocialImpl::Instance().MachineID) + "  " + Storage::Instance().UserID.Get() +
                WriteJson(reply.data),
            LogLevel::Error);
    WriteLoginData("bet_steps", steps);
    StoredValue<std::string>("LocalizeBetSteps") = WriteJson(steps); // for a login without any
}

}

// The top level has no next one.
bool IsLevelReached()
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    return user.NextLvlExpReq > user.ThisLvlExpReq && user.ExpCurrentAmount >= user.NextLvlExpReq;
}

Request& CallLevelUp()
{
    SocialImpl& session = SocialImpl::Instance();
    auto& claim = session.Own<LevelClaim>().request;
    if (claim && claim->IsPending()) return *claim;
    QA::Log("Calling Level Up");
    Events::Instance().Raise(ServerLevelRequestEvent());
    Table body{{".", SocialImpl::DefaultPost()["seed"]}, {"bonus_type", "level_up"}, {"debug", Table()},
        {"level", session.GetUserVO().Level + 1}, {"game_id", 1}, {"machineId", session.MachineID},
        {"current_bet", OpenGame::CurrentBet()}};
    auto takeBet = [machine = session.MachineID](Reply& reply) { // each game has its own usual bet
        if (SocialImpl::Instance().MachineID == machine) WriteLoginData("default_bet", reply.Need("default_bet"));
    };
    Request& request =
        session.Query("update_user_bonus", body, Once{"level " + body["level"].Text()})
            .Ok(takeBet, TakeLevel, TakeBetSteps, TakeFreeBet, TakeHighestBet, replies::DoubleXp, replies::ServerTime,
                TakeLoyaltyAndRewards)
            .Always(replies::MissionProgress);
    claim = Ref<Request>(request);
    return request;
}

// A server that tells no bets leaves those of the sign-in. The game goes on with them, and its loading screen waits for nothing else.
Request& CallGetMachineBetSteps(int lastest_bet)
{
    SocialImpl& session = SocialImpl::Instance();
    Events::Instance().Raise(ServerLevelRequestEvent());
    Table body{{"machineId", session.MachineID}, {"current_bet", OpenGame::CurrentBet()}};
    return session.callAPI("cmd.php", {{"action", "get_machine_settings"}}, {{"json", WriteJson(body)}, {"current_bet", lastest_bet}})
        .Always([machine = session.MachineID](Reply& reply) {
        if (SocialImpl::Instance().MachineID != machine) return; // he is in another game by now, which asks for its own
        WriteLoginData("default_bet", 1);
        if (reply.Ok()) {
            replies::ServerTime(reply);
            TakeBetSteps(reply);
            if (reply.data["bet_steps"].Size() > 0 && reply.data["default_bet"]) WriteLoginData("default_bet", reply.data["default_bet"]);
        }
        Events::Instance().Raise(SocialMachineBetStepsUpdate());
    });
}
