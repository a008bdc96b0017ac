#include "models/PendingRounds.h"
#include "backend/BonusEvents.h"
#include "backend/SocialImpl.h"
#include "core/Balances.h"
#include "core/events/Balances.h"
#include "models/PuzzleModel.h"
#include <algorithm>
#include <cmath>

using namespace events;
using replies::Tell;

namespace {

constexpr float AskAgainAfter = 2.5f; // seconds, twice as long after each failure
constexpr int MostFailures = 8;       // in a row, then only a new reason leads to another question. A refusal counts twice

struct PendingRounds {
    std::vector<PendingRoundVO> all = ReadRecords<PendingRoundVO>(ReadLoginData("claim_bonuses"));
    RoutineHandle next; // question that waits
    int failures = 0, asked = 0;
};

// A round that broke off was paid meanwhile: it joins the list, once.
void AddNewRounds(Reply& reply)
{
    auto& known = PendingRoundVOs();
    std::size_t before = known.size();
    for (PendingRoundVO& round : ReadRecords<PendingRoundVO>(reply.data["claim_bonuses"]))
        if (std::ranges::find(known, round.m_ID, &PendingRoundVO::m_ID) == known.end()) known.push_back(std::move(round));
    if (known.size() > before) Tell<SocialPendingRoundFoundEvent>(reply);
}

void TakePuzzles(Reply& reply)
{
    if (auto* puzzles = SocialImpl::Instance().Get<PuzzleModel>()) puzzles->Update(reply.data["puzzle"]);
}

void TakeBalances(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    if (reply.data["coins"]) storage.Coins = reply.Number("coins");
    if (reply.data["chips"]) storage.Chips = reply.Number("chips");
    Tell<CommonUpdateCoins, CommonUpdateChips>(reply);
}

}

const Fields<PendingRoundVO>& FieldsOf(PendingRoundVO*)
{
    using Round = PendingRoundVO;
    static const Fields<Round> fields =
        Fields<Round>()
            .Required("id", &Round::m_ID)
            .Required("user_id", &Round::m_UserID)
            .Required("coins", &Round::m_Coins)
            .Required("game_id", &Round::m_GameID)
            .Required("type", &Round::m_Type)
            .Required("is_credit", &Round::m_Credit);
    return fields;
}

std::vector<PendingRoundVO>& PendingRoundVOs() { return SocialImpl::Instance().Own<PendingRounds>().all; }

Request& CallCollectPendingBonus(const std::string& i_Bonus_id)
{
    Request& request =
        SocialImpl::Instance()
            .Query("collect_pending_bonus", SocialImpl::DefaultPost({{"bonus_id", i_Bonus_id}}), Once{})
            .Ok(replies::Rewards)
            .Always([](Reply& reply) { Events::Instance().Raise(SocialBonusLinkCollectedEvent(reply.Ok())); });
    std::erase_if(PendingRoundVOs(), [id = i_Bonus_id](const PendingRoundVO& each) { return each.m_ID == id; });
    return request;
}

void CallGetClaimBonuses()
{
    SocialImpl& session = SocialImpl::Instance();
    if (!session.HasRoundPending) return;
    auto again = [&session] {
        PendingRounds& rounds = session.Own<PendingRounds>();
        if (!rounds.next) rounds.next = SocialEngine::Instance().RunLater(std::ldexp(AskAgainAfter, rounds.failures), CallGetClaimBonuses);
    };
    auto take = [&session, again, asked = Balances::Now(), number = ++session.Own<PendingRounds>().asked](Reply& reply) {
        PendingRounds& rounds = session.Own<PendingRounds>();
        rounds.failures = 0;
        // A game has told the balances meanwhile, or this one has a prize already that is added once more when its own answer comes. And
        // a prize that was collected meanwhile is still on its list.
        if (asked != Balances::Now() || session.IsPaying()) return again();
        if (number == rounds.asked) session.HasRoundPending = false; // a late answer to an earlier question may lack what is new
        TakeBalances(reply);
        AddNewRounds(reply);
    };
    session.Query("get_claim_bonuses").InBackground().Ok(take, TakePuzzles).OnEnd(session, [&session, again](Request::Result result) {
        if (result == Request::Result::Ok) return;
        int& failures = session.Own<PendingRounds>().failures;
        failures += result == Request::Result::Refused ? 2 : 1;
        if (failures < MostFailures) again();
    });
}

void AskForClaims()
{
    SocialImpl::Instance().HasRoundPending = true;
    CallGetClaimBonuses();
}
