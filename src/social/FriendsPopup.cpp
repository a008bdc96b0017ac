#include "social/FriendsPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Links.h"
#include "models/Friends.h"
#include <algorithm>

using namespace events;

namespace {
constexpr int Invite = 0, Give = 1, Came = 2; // the tabs
constexpr const char *Messages[]{"friends_invite_text", "friends_gift_text", "friends_came_text"},
    *Buttons[]{"friends_invite", "friends_gift"};

void BurstCoins() { EffectManager::Instance().AddEffect("effect_popup_coins"); }
}

void FriendsPopup::Register(ComponentTypes& types)
{
    types.Add<FriendsPopup, BasicPopup>("FriendsPopup")
        .Field("with", &FriendsPopup::m_With)
        .Field("tab", &FriendsPopup::m_Tab)
        .Field("without", &FriendsPopup::m_Without)
        .Field("linkButton", &FriendsPopup::m_LinkButton)
        .Field("tabs", &FriendsPopup::m_Tabs)
        .Field("rows", &FriendsPopup::m_Rows)
        .Field("row", &FriendsPopup::m_Row)
        .Field("cameRow", &FriendsPopup::m_CameRow)
        .Field("nobody", &FriendsPopup::m_Nobody)
        .Field("message", &FriendsPopup::m_Message)
        .Field("send", &FriendsPopup::m_Send)
        .Field("sendLabel", &FriendsPopup::m_SendLabel)
        .Call("ShowTab", &FriendsPopup::ShowTab)
        .Call("Send", &FriendsPopup::Send)
        .Call("Link", &FriendsPopup::Link);
}

void FriendsPopup::Start()
{
    const SocialImpl& session = SocialImpl::Instance();
    m_LinkButton->SetActive(session.Method == eSocialEnvType::GuestImpl && session.GetUserVO().LinkedNetwork() != "google");
    auto& bus = Events::Instance();
    bus.AddListener(*this, &FriendsPopup::OnFriends);
    bus.AddListener(*this, &FriendsPopup::OnSent<SocialFriendInviteResponseEvent>);
    bus.AddListener(*this, &FriendsPopup::OnSent<SocialGiftInviteResponseEvent>);
    bus.AddListener(*this, &FriendsPopup::OnClaimed);
    ShowPage();
}

// A reward that waits comes first.
void FriendsPopup::ShowPage()
{
    bool friends = HasFriends(), came = !InviteRewards().empty();
    m_With->SetActive(friends || came);
    m_Without->SetActive(!friends && !came);
    auto tabs = m_Tabs->Toggles();
    for (int tab = 0; tab < int(tabs.size()); ++tab) tabs[std::size_t(tab)]->object().SetActive(tab == Came ? came : friends);
    int first = came ? Came : m_Tab == Came ? Invite : m_Tab;
    if (!friends && !came) return;
    if (m_Tabs->Chosen() == first) ShowTab(first);
    else m_Tabs->Choose(first);
}

void FriendsPopup::ShowTab(int tab)
{
    m_Tab = tab;
    m_Message->SetKey(Messages[tab]);
    m_Nobody->SetActive(false);
    for (Object* row : m_Rows->Children()) row->Destroy();
    m_Friends.clear();
    m_Send->object().SetActive(tab != Came);
    if (tab == Came) return ShowCame();
    m_SendLabel->SetKey(Buttons[tab]);
    ShowSend();
    if (tab == Invite) CallGetFriendInviteList();
    else CallGetGiftSendList();
}

void FriendsPopup::OnFriends(const SocialFriendListResponseEvent& event)
{
    int tab = event.isGiftCenterFriendsList ? Give : Invite; // the tab that has asked for this list
    if (m_Tab != tab || !m_Friends.empty()) return;
    for (const Friend& each : event.friendList) AddFriend(each);
    m_Nobody->SetActive(m_Friends.empty());
}

Object* FriendsPopup::AddRow(const TemplateRef& wanted, const Friend& who)
{
    Object* row = wanted.Create(m_Rows.Get(), who.FullName);
    if (!row) return nullptr;
    row->Part<Text>("Label").SetText(who.FullName);
    SocialImpl::Instance().GetUserPicture(who.ID, [image = Ref<Image>(&row->Part<Image>("Picture"))](const Sprite& picture) {
        if (image && picture) image->SetSprite(picture);
    });
    return row;
}

void FriendsPopup::AddFriend(const Friend& who)
{
    Object* row = AddRow(m_Row, who);
    if (!row) return;
    auto* tick = row->Get<Toggle>();
    tick->onChange.Add(*this, &FriendsPopup::ShowSend);
    m_Friends.push_back({who, Ref<Toggle>(tick)});
}

void FriendsPopup::ShowSend()
{
    m_Send->SetInteractable(std::ranges::any_of(m_Friends, [](const Row& row) { return row.tick->On(); }));
}

void FriendsPopup::Send()
{
    std::vector<Friend> chosen;
    for (const Row& row : m_Friends)
        if (row.tick->On()) chosen.push_back(row.who);
    if (m_Tab == Invite) CallInviteFriends(chosen);
    else CallSendGifts(chosen);
}

template<class E> void FriendsPopup::OnSent(const E& event)
{
    if (event.Status != SocialInviteResponseEvent::eStatus::Ok) return;
    if (event.CoinsGotten > 0) BurstCoins();
    ShowTab(m_Tab); // the list leaves out friends who have got theirs now
}

// Friends who came

void FriendsPopup::ShowCame()
{
    for (const InviteRewardVO& reward : InviteRewards()) {
        Object* row = AddRow(m_CameRow, {reward.InviteePlatformID(), reward.Name});
        if (!row) return;
        row->Part<Text>("Coins").SetText(Utils::FormatNumberWithCoinIcon(reward.RewardAmount));
        row->Part<Button>("Collect").onClick.Add(*this, [hash = reward.Hash] { CallClaimInviteReward(hash); });
    }
}

void FriendsPopup::OnClaimed(const SocialUserInviteRewardUpdateEvent&)
{
    BurstCoins();
    ShowPage();
}

void ShareButton::Register(ComponentTypes& types)
{
    types.Add<ShareButton>("ShareButton")
        .Field("label", &ShareButton::m_Label)
        .Field("coins", &ShareButton::m_Coins)
        .Call("Copy", &ShareButton::Copy);
}

void ShareButton::Start()
{
    object().SetActive(!ShareLink().empty());
    m_Coins->SetText(Localize("share_link_coins", {Utils::FormatNumberWithCoinIcon(ShareCoins())}));
}

void ShareButton::Copy()
{
    CopyText(ShareLink());
    m_Label->SetKey("share_link_copied");
    Invoke("Ask again", 2, [this] { m_Label->SetKey("share_link"); });
}

void FriendsPopup::Link()
{
    ClosePopup();
    SocialImpl::Instance().LinkAccount(eSocialEnvType::FacebookImpl);
}
