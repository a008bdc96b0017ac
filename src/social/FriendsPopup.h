#pragma once
#include "backend/AccountClient.h"
#include "backend/FriendEvents.h"
#include "engine/Button.h"
#include "engine/Templates.h"
#include "engine/Toggle.h"
#include "ui/BasicPopup.h"
#include <vector>

class Text;

// Copies the player's own link, which brings him coins for each new player. It isn't there for players without one.
class ShareButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Copy();

    Ref<Text> m_Label, m_Coins;
};

// The player's friends of the social network: those who don't play yet can be invited, the others get a gift a day. For each friend
// who came through an invitation there is a reward.
class FriendsPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void ShowTab(int tab); // 0: invitations, 1: gifts, 2: friends who came
    void Send();           // to the friends that are ticked
    void Link();           // links a guest's account

    void Start() override;

    Ref<Object> m_With, m_Without, m_LinkButton; // m_Without shows for players without friends here
    Ref<ToggleGroup> m_Tabs;
    Ref<Object> m_Rows, m_Nobody;
    TemplateRef m_Row, m_CameRow;
    Ref<Text> m_Message, m_SendLabel;
    Ref<Button> m_Send;
    int m_Tab = 0; // the tab that opens first

private:
    void OnFriends(const events::SocialFriendListResponseEvent& event);
    template<class E> void OnSent(const E& event);
    void OnClaimed(const events::SocialUserInviteRewardUpdateEvent&);
    void ShowPage();
    Object* AddRow(const TemplateRef& row, const Friend& who);
    void AddFriend(const Friend& who);
    void ShowCame();
    void ShowSend();

    struct Row {
        Friend who;
        Ref<Toggle> tick;
    };
    std::vector<Row> m_Friends;
};
