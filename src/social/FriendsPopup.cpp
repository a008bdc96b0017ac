#include "social/FriendsPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "engine/Graphic.h"
#include <algorithm>

using namespace events;

namespace {
constexpr const char *Messages[]{"friends_invite_text", "friends_gift_text"}, *Buttons[]{"friends_invite", "friends_gift"};
}

void FriendsPopup::Start()
{
    const SocialImpl& session = SocialImpl::Instance();
    m_With->SetActive(session.HasFriends());
    m_Without->SetActive(!session.HasFriends());
    m_LinkButton->SetActive(session.Method == eSocialEnvType::GuestImpl && session.GetUserVO().LinkedNetwork() != "google");
    if (!session.HasFriends()) return;
    auto& bus = Events::Instance();
    bus.AddListener(*this, &FriendsPopup::OnFriends);
    bus.AddListener(*this, &FriendsPopup::OnSent<SocialFriendInviteResponseEvent>);
    bus.AddListener(*this, &FriendsPopup::OnSent<SocialGiftInviteResponseEvent>);
    ShowTab(m_Tab);
}

void FriendsPopup::ShowTab(int tab)
{
    m_Tab = tab;
    m_Message->SetKey(Messages[tab]);
    m_SendLabel->SetKey(Buttons[tab]);
    m_Nobody->SetActive(false);
    for (const Row& row : m_Friends) row.tick->object().Destroy();
    m_Friends.clear();
    ShowSend();
    if (tab == 0) SocialImpl::Instance().CallGetFriendInviteList();
    else SocialImpl::Instance().CallGetGiftSendList();
}

void FriendsPopup::OnFriends(const SocialFriendListResponseEvent& event)
{
    if (event["isGiftCenterFriendsList"].Bool() != (m_Tab == 1) || !m_Friends.empty()) return;
    const Value& friends = event["friendList"];
    for (std::size_t i = 0; i < friends.Size(); ++i) AddFriend(friends[i]);
    m_Nobody->SetActive(m_Friends.empty());
}

void FriendsPopup::AddFriend(const Value& person)
{
    Friend who{person["id"].Text(), person["name"].Text()};
    Object* row = m_Row.Create(m_Rows.Get(), who.FullName);
    if (!row) return;
    row->Child("Label")->Get<Text>()->SetText(who.FullName);
    SocialImpl::Instance().GetUserPicture(who.ID, [image = Ref<Image>(row->Child("Picture")->Get<Image>())](const Sprite& picture) {
        if (image && picture) image->SetSprite(picture);
    });
    auto* tick = row->Get<Toggle>();
    tick->onChange.Add(*this, &FriendsPopup::ShowSend);
    m_Friends.push_back({std::move(who), Ref<Toggle>(tick)});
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
    if (m_Tab == 0) SocialImpl::Instance().CallInviteFriends(chosen);
    else SocialImpl::Instance().CallSendGifts(chosen);
}

template<class E> void FriendsPopup::OnSent(const E& event)
{
    if (event.Status != SocialInviteResponseEvent::eStatus::Ok) return;
    if (event.CoinsGotten > 0) EffectManager::Instance().Add("effect_popup_coins", EffectManager::eEffectLayer::PopupEffect);
    ShowTab(m_Tab);                                            // without those who have theirs now
}

void FriendsPopup::Link()
{
    ClosePopup();
    SocialImpl::Instance().LinkAccount(eSocialEnvType::FacebookImpl);
}
