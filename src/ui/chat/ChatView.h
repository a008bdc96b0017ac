#pragma once
#include "core/SocialUserPictureQueue.h"
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "gameserver/RoomEvents.h"
#include "ui/widgets/UIUserImage.h"

class ScrollView;
class TextField;

// One entry of a ChatView: a player, and what he has written or done. His words are shown as plain text.
class ChatEntry final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const Value& user, const std::string& message = {}); // user: as gameserver/RoomEvents.h describes it

    Ref<Text> m_UserName, m_Message;
    Ref<UIUserImage> m_Picture;
    float m_MinHeight = 0; // it grows from this height with its message; 0: it never grows
};

// The chat of a room or a club: what players write, and news about what they do. It keeps the last twenty entries.
//
//   m_Chat->Add(m_BingoEntry, event.user);
class ChatView final : public Component {
public:
    static void Register(ComponentTypes& types);
    Object* Add(const TemplateRef& entry); // at the end; null without a template
    Object* Add(const TemplateRef& entry, const Value& user, const std::string& message = {});
    void OnEndEdit(); // raises SendChatMessage with what the player has written
    void Clear();

    void Awake() override;

    Ref<TextField> m_Input;
    Ref<Object> m_MessageParent;
    Ref<ScrollView> m_Scroll; // follows new entries unless the player has scrolled back; his own lines it always shows
    TemplateRef m_MessagePrefab, m_MeMessagePrefab; // for the words of others, and for his own

private:
    void OnMessage(const events::ReceiveChatMessage& event);
};

// The pictures of the players in a room. A player who leaves is hidden but kept until ClearExitUser, as the round may still have to
// show him.
class UserList final : public Component {
public:
    static void Register(ComponentTypes& types);
    void LoadUsers(const std::vector<Table>& users); // replaces all others
    void ClearExitUser();
    UIUserImage* Find(int id) const;
    const std::map<int, Ref<Object>>& UserImages() const { return m_UserImages; }

    void Awake() override;

    TemplateRef m_Picture;

private:
    void LoadUser(const Value& user);
    void OnEnter(const events::MultiplayerUserEnterGame& event) { LoadUser(event.user); }
    void OnExit(const events::MultiplayerUserExitGame& event);
    std::map<int, Ref<Object>> m_UserImages; // by the number that the game server gave them
};

// Shows the user's own picture as soon as it has been downloaded.
void ShowPicture(const Component& list, const Value& user, UIUserImage* image);
