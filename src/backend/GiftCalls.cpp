#include "backend/BonusEvents.h"
#include "backend/DeepLinkManager.h"
#include "backend/FriendEvents.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/events/Balances.h"
#include <algorithm>

// One-off gifts and credits that the backend holds for the player.

using namespace events;
using replies::Tell;

namespace {

void LogRefusal(const char* what, const Reply& reply) { QA::Log(std::string(what) + reply.data["msg"].Text()); }

// A round that broke off was paid meanwhile: it joins the list, once.
void AddNewRounds(Reply& reply)
{
    auto& known = SocialImpl::Instance().PendingRoundVOs;
    std::size_t before = known.size();
    const Value& claims = reply.data["claim_bonuses"];
    for (std::size_t i = 0; i < claims.Size(); ++i) {
        PendingRoundVO round;
        bool isNew = ReadRecord(claims[i], round) &&
            std::none_of(known.begin(), known.end(), [&](const PendingRoundVO& each) { return each.m_ID == round.m_ID; });
        if (isNew) known.push_back(std::move(round));
    }
    if (known.size() > before) Tell<SocialPendingRoundFoundEvent>(reply);
}

// Who left in the middle of a round doesn't know what it cost him.
void TakeBalances(Reply& reply)
{
    const Storage& storage = Storage::Instance();
    if (reply.data["coins"]) storage.Coins = reply.Number("coins");
    if (reply.data["chips"]) storage.Chips = reply.Number("chips");
    Tell<CommonUpdateCoins, CommonUpdateChips>(reply);
}

}

Request& SocialImpl::CallCollectBonusLink(const std::string& bonus_id)
{
    Request& request = Query("collect_free_bonus", DefaultPost({{"bonus_id", bonus_id}}), Once{})
                           .Ok(replies::DoubleXp, replies::Rewards)
                           .Refused([](Reply& reply) {
        LogRefusal("CollectBonus error: ", reply);
    }).Always(replies::Copy("status"), Tell<SocialBonusLinkCollectedEvent>);
    RemoveBonusVO(bonus_id);
    DeepLinkManager::Instance().ClearBonusID();
    return request;
}

Request& SocialImpl::CallCollectNewUserPigbank()
{
    return Query("update_user_bonus", DefaultPost({{"bonus_type", "free_pig_bank"}}), Once{}).Always([](Reply& reply) {
        bool ok = reply.Ok();
        if (ok && reply.data["coins"]) Storage::Instance().Coins = reply.Number("coins");
        if (ok) WriteLoginData("free_pig_bank.is_finished", true);
        if (!ok) LogRefusal("Collect Pig Banl error: ", reply);
        double bonus = ok ? reply.data["free_bonus"].Number() : 0, coins = ok ? reply.data["coins"].Number() : 0;
        Events::Instance().Raise(NewUserPigBankCollected(bonus, coins, ok));
    });
}

Request& SocialImpl::CallCollectPendingBonus(const std::string& i_Bonus_id)
{
    Request& request = Query("collect_pending_bonus", DefaultPost({{"bonus_id", i_Bonus_id}}), Once{})
                           .Ok([](Reply& reply) { reply.table.Set("balance_before", Storage::Instance().Coins.Get()); }, replies::Rewards)
                           .Refused([](Reply& reply) {
        reply.table.Set("error", reply.data["status"].Text());
    }).Always(Tell<SocialBonusLinkCollectedEvent>);
    auto round =
        std::find_if(PendingRoundVOs.begin(), PendingRoundVOs.end(), [&](const PendingRoundVO& each) { return each.m_ID == i_Bonus_id; });
    if (round != PendingRoundVOs.end()) PendingRoundVOs.erase(round);
    return request;
}

void SocialImpl::CallGetClaimBonuses()
{
    if (!HasRoundPending) return;
    Query("get_claim_bonuses").Ok([this](Reply&) { HasRoundPending = false; }, TakeBalances, AddNewRounds);
}

Request& SocialImpl::CallCollectSecondDayBonus()
{
    return Command("update_user_bonus", {{"bonus_type", "second_day_free_spin"}}, Once{}).ShowBusy().Ok([](Reply& reply) {
        Events::Instance().Raise(SecondDayFreeSpinTimesEvent(int(reply.Integer("bonus"))));
    });
}

Request& SocialImpl::CallConfirmVIPMessage(int id, bool gift)
{
    return Command("vip_club", {{"id", id}, {"type", gift ? "collect" : "confirm"}}, Once{})
        .ShowBusy()
        .Ok(replies::Copy("status"), replies::Copy("id"), Tell<SocialBonusCoinsCollectedEvent>, [gift](Reply& reply) {
        if (gift) replies::RewardsWithEffects(reply);
    }).OnEnd(*this, [](Request::Result result) {
        if (result != Request::Result::Ok) Events::Instance().Raise(SocialBonusCoinsCollectedEvent(Table{{"status", "error"}}));
    });
}

Request& SocialImpl::CallClaimInviteReward(const std::string& hash)
{
    return Command("update_user_bonus", {{"bonus_type", "share_invite_bonus"}, {"hash", hash}}, Once{}).ShowBusy().Ok([](Reply& reply) {
        Storage::Instance().Coins = reply.Number("coins");
    }, replies::DoubleXp, [this](Reply& reply) {
        auto claimed = std::find_if(
            InviteRewards.begin(), InviteRewards.end(), [&](const InviteRewardVO& each) { return each.Hash == reply.data["hash"].Text(); });
        if (claimed != InviteRewards.end()) InviteRewards.erase(claimed);
    }, replies::Copy("hash"), Tell<SocialUserInviteRewardUpdateEvent>);
}
