#include "clubs/ClubSeason.h"
#include "backend/ClubCallEvents.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubModel.h"
#include "core/EffectManager.h"
#include "core/events/Balances.h"

using namespace events;

namespace {

constexpr double LeastPause = 180; // seconds

struct Pause {
    double until = 0; // a date of the server
};

}

Request& CallGetClubSeasonData()
{
    SocialImpl& session = SocialImpl::Instance();
    session.Own<Pause>().until = Storage::Instance().ServerDateTime() + LeastPause;
    return session.Query("get_club_season")
        .Ok([](Reply& reply) {
        if (ClubModel* clubs = ClubModel::Get()) clubs->UpdateSeason(reply.data);
    }).Always([](Reply&) { Events::Instance().Raise(ServerUpdateSeasonInfo()); });
}

bool TryUpdateSeasonInfo()
{
    if (SocialImpl::Instance().Own<Pause>().until > Storage::Instance().ServerDateTime()) return false;
    CallGetClubSeasonData();
    return true;
}

Request& CallCollectMessage(std::int64_t id)
{
    return SocialImpl::Instance()
        .Command("update_user_bonus", {{"bonus_type", "club_reward"}, {"message_id", id}}, Once{})
        .ShowBusy()
        .Ok([](Reply& reply) {
        Storage::Instance().Coins = reply.Number("coins");
        EffectManager::Instance().AddEffect("effect_popup_coins");
        Events::Instance().Raise(ServerCollectActivityMessage(reply.Integer("message_id")));
        Events::Instance().Raise(UIPurchaseCoinsCollect());
    });
}
