#include "models/Friends.h"
#include "backend/FriendEvents.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/Http.h"
#include <algorithm>
#include <cmath>
#include <set>

using namespace events;
using Status = SocialInviteResponseEvent::eStatus;

namespace {

constexpr int GiftItem = 666;

struct Invites {
    std::vector<InviteRewardVO> rewards = ReadRecords<InviteRewardVO>(ReadLoginData("invites"));
};

AccountClient* SocialAccount() // none for players without one
{
    constexpr auto social = eSocialEnvType::FacebookImpl;
    return SocialImpl::Instance().Method == social ? AccountClient::Find(social) : nullptr;
}

Table FriendPost(Table more)
{
    more.Set("fb", ReadLoginData("facebook.id").Text());
    return SocialImpl::DefaultPost(std::move(more));
}

template<class E> void Respond(Status status, int coins = 0, int friends = 0) { Events::Instance().Raise(E(status, coins, friends)); }

std::vector<Friend> ReadFriends(const Value& list)
{
    std::vector<Friend> friends;
    for (std::size_t i = 0; i < list.Size(); ++i) friends.push_back({list[i]["id"].Text(), list[i]["name"].Text()});
    return friends;
}

std::string Joined(const std::vector<Friend>& friends)
{
    std::string ids;
    for (const Friend& each : friends) ids += (ids.empty() ? "" : ",") + each.ID;
    return ids;
}

// The balance that the reply brings is the player's from now on.
void TakeBalance(Reply& reply)
{
    Storage::Instance().Coins = reply.Number("update.score.coins");
    replies::Tell<ServerUserUpdateEvent, CommonUpdateCoins>(reply);
}

std::vector<std::string> ExcludedIDs(const Value& reply)
{
    std::vector<std::string> ids;
    if (const Table* entries = reply.AsTable())
        for (const auto& [key, entry] : *entries)
            if (!entry["id"].Text().empty() && !entry["name"].Text().empty()) ids.push_back(entry["id"].Text());
    return ids;
}

}

const Fields<InviteRewardVO>& FieldsOf(InviteRewardVO*)
{
    using Invite = InviteRewardVO;
    static const Fields<Invite> fields =
        Fields<Invite>()
            .Required("id", &Invite::ID)
            .Add("user_id", &Invite::UserID)
            .Add("name", &Invite::Name)
            .Add("invitee_user_id", &Invite::InviteeUserID)
            .Required("invitee_platform", &Invite::PlatformType)
            .Add("invitee_facebook_id", &Invite::InviteeFacebookID)
            .Add("invitee_google_id", &Invite::InviteeGoogleID)
            .Required("reward", &Invite::RewardAmount)
            .Required("hash", &Invite::Hash);
    return fields;
}

std::vector<InviteRewardVO>& InviteRewards() { return SocialImpl::Instance().Own<Invites>().rewards; }

Request& CallClaimInviteReward(const std::string& hash)
{
    return SocialImpl::Instance()
        .Command("update_user_bonus", {{"bonus_type", "share_invite_bonus"}, {"hash", hash}}, Once{})
        .ShowBusy()
        .Ok([](Reply& reply) { Storage::Instance().Coins = reply.Number("coins"); }, replies::DoubleXp, [](Reply& reply) {
        std::erase_if(InviteRewards(), [&](const auto& each) { return each.Hash == reply.data["hash"].Text(); });
    }, replies::Tell<SocialUserInviteRewardUpdateEvent, CommonUpdateCoins>);
}

std::string ShareLink()
{
    if (ShareID.Get().empty()) return {};
    std::string page = SocialImpl::Instance().getSettingsVO().AppURL;
    return page + (page.find('?') == page.npos ? "?" : "&") + "referrer=" + UrlEncoded(ShareID.Get());
}

double ShareCoins() { return std::nearbyint(ShareBaseCoins * Storage::Instance().CoinsLevelMultiplier); }

bool HasFriends() { return SocialAccount(); }

void CallGetFriendInviteList()
{
    if (!SocialAccount()) return;
    SocialImpl::Instance().Query("get_invite_excluded_ids", SocialImpl::DefaultPost()).ShowBusy().Always([](Reply& reply) {
        SocialAccount()->GetFriends(true, ExcludedIDs(reply.data), [](const Value& friends) {
            if (friends) Events::Instance().Raise(SocialFriendListResponseEvent(false, ReadFriends(friends)));
        });
    });
}

void CallGetGiftSendList()
{
    if (!SocialAccount()) return;
    SocialAccount()->GetFriends(false, {}, [session = Ref<SocialImpl>(SocialImpl::Instance())](const Value& told) {
        if (!session || !told) return;
        std::vector<Friend> friends = ReadFriends(told);
        if (friends.empty()) return Events::Instance().Raise(SocialFriendListResponseEvent(true, {}));
        List ids;
        for (const Friend& each : friends) ids.push_back(each.ID);
        session->Query("request_user_ids", FriendPost({{"item_id", GiftItem}, {"friend_ids", ids}}))
            .ShowBusy()
            .Always([friends](Reply& reply) {
            const Value& sent = reply.Need("users_sent.gift");
            std::set<std::string> got;
            for (std::size_t i = 0; i < sent.Size(); ++i) got.insert(sent[i].Text());
            std::vector<Friend> without = friends;
            std::erase_if(without, [&](const Friend& each) { return got.contains(each.ID); });
            Events::Instance().Raise(SocialFriendListResponseEvent(true, std::move(without)));
        });
    });
}

void CallInviteFriends(const std::vector<Friend>& i_InvitedFriends)
{
    if (!SocialAccount() || i_InvitedFriends.empty()) return;
    SocialAccount()->Ask(i_InvitedFriends, Localize("invitation"),
        [session = Ref<SocialImpl>(SocialImpl::Instance()), invited = i_InvitedFriends](const std::string& requestID) {
        if (!session || requestID.empty()) return Respond<SocialFriendInviteResponseEvent>(Status::Cancelled);
        List names;
        for (const Friend& each : invited) names.push_back(Table{{"id", each.ID}, {"name", each.FullName}});
        session
            ->Query("create_invite",
                FriendPost({{"request_id", requestID}, {"from_ui", "lobby"}, {"to", Joined(invited)}, {"toNames", names}}), Once{})
            .ShowBusy()
            .Ok(replies::ServerTime, TakeBalance, [](Reply& reply) {
            int reward = int(reply.Integer("coins_all_invite"));
            QA::Log("Invite reward: " + std::to_string(reward));
            Respond<SocialFriendInviteResponseEvent>(Status::Ok, reward, int(reply.data["apprved_list"].Size()));
        }).OnEnd(*session, [](Request::Result result) {
            if (result != Request::Result::Ok) Respond<SocialFriendInviteResponseEvent>(Status::Cancelled);
        });
    });
}

void CallSendGifts(const std::vector<Friend>& i_InvitedFriends)
{
    if (!SocialAccount() || i_InvitedFriends.empty()) return;
    SocialAccount()->Ask(i_InvitedFriends, Localize("invitation"),
        [session = Ref<SocialImpl>(SocialImpl::Instance()), to = Joined(i_InvitedFriends)](const std::string& requestID) {
        if (!session || requestID.empty()) return Respond<SocialGiftInviteResponseEvent>(Status::Cancelled);
        session
            ->Query("create_request",
                FriendPost({{"price", 0}, {"type", "gift"}, {"item_id", GiftItem}, {"request_id", requestID}, {"to", to}}), Once{})
            .ShowBusy()
            .Ok(replies::ServerTime, [](Reply& reply) {
            replies::Tell<ServerUserUpdateEvent>(reply);
            Respond<SocialGiftInviteResponseEvent>(Status::Ok);
        }).OnEnd(*session, [](Request::Result result) {
            if (result != Request::Result::Ok) Respond<SocialGiftInviteResponseEvent>(Status::Cancelled);
        });
    });
}

void CallCollectAllGifts()
{
    SocialImpl& session = SocialImpl::Instance();
    bool social = SocialAccount();
    if (!social && session.Method != eSocialEnvType::GoogleImpl) return;
    session.Query("accept_request", SocialImpl::DefaultPost({{"all", true}}), Once{})
        .ShowBusy()
        .Ok([social](Reply& reply) {
        int coins = int(reply.Integer("bonus_coins"));
        if (social) coins *= int(reply.Integer("accepted_requests"));
        TakeBalance(reply);
        if (social) Respond<SocialGiftCollectResponseEvent>(Status::Ok, coins);
        else Respond<SocialInviteResponseEvent>(Status::Ok, coins);
    }).OnEnd(session, [social](Request::Result result) {
        if (result == Request::Result::Ok) return;
        if (social) Respond<SocialGiftCollectResponseEvent>(Status::Error);
        else Respond<SocialInviteResponseEvent>(Status::Error);
    });
}

void CallCheckIfUserGotGifts()
{
    if (!SocialAccount()) return;
    SocialImpl::Instance().Query("list_requests", SocialImpl::DefaultPost({{"all", true}})).Ok([](Reply& reply) {
        std::set<std::string> senders;
        std::string name;
        int coins = 0;
        const Value& items = reply.data["items"];
        for (std::size_t i = 0; i < items.Size(); ++i) {
            if (std::string id = items[i]["from"]["id"].Text(); !id.empty()) senders.insert(id);
            if (name.empty()) name = items[i]["from"]["name"].Text();
            coins += items[i]["item"]["coins"].Int();
        }
        if (coins >= 1) Events::Instance().Raise(SocialCheckUserGiftsEvent(coins, int(senders.size()), name));
    });
}

void WinTournament(double prize)
{
    if (!SocialAccount()) return;
    SocialAccount()->Share(
        Localize("tournament_share_title"), Localize("tournament_share_text", {Utils::FormatBalance(prize)}), SocialImpl::ApiURL());
}
