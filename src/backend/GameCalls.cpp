#include "backend/ClubCallEvents.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/QA.h"
#include "core/events/Balances.h"

// Missions, puzzles, tournaments and clubs. Most replies are read by the models and views of these features.

using namespace events;

namespace {
constexpr double SeasonPause = 180; // seconds between two looks at the club season
}

Request& SocialImpl::CallCollectPuzzle() { return Command("collect_puzzle", {}, Once{}); }

Request& SocialImpl::CallTournamentHistory()
{
    return Query("get_tournament_history").Ok([](Reply& reply) {
        QA::Log("OnApiTournamentHistory!");
        const Value& history = reply.data["tournaments_history"];
        reply.table.Set("histories", history.IsList() ? history : Value(List()));
        replies::Tell<SocialTournamentHistoryEvent>(reply);
    });
}

Request& SocialImpl::CallGetClubSeasonData()
{
    m_SeasonInfoUpdateCD = Storage::Instance().ServerDateTime() + SeasonPause;
    return Query("get_club_season")
        .Ok([this](Reply& reply) {
        if (UpdateClubSeason) UpdateClubSeason(reply.data);
    }).Always([](Reply&) { Events::Instance().Raise(ServerUpdateSeasonInfo()); });
}

bool SocialImpl::TryUpdateSeasonInfo()
{
    if (m_SeasonInfoUpdateCD > Storage::Instance().ServerDateTime()) return false;
    CallGetClubSeasonData();
    return true;
}

Request& SocialImpl::CallCollectMessage(std::int64_t id)
{
    return Command("update_user_bonus", {{"bonus_type", "club_reward"}, {"message_id", id}}, Once{}).ShowBusy().Ok([](Reply& reply) {
        Storage::Instance().Coins = reply.Number("coins");
        EffectManager::Instance().Add("effect_popup_coins", EffectManager::eEffectLayer::PopupEffect);
        Events::Instance().Raise(ServerCollectActivityMessage(Table{{"messageId", reply.Integer("message_id")}}));
        Events::Instance().Raise(UIPurchaseCoinsCollect(Table()));
    });
}
