#pragma once
#include "core/SocialUserPictureQueue.h"
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "gameserver/RoomEvents.h"
#include "ui/widgets/UIUserImage.h"

class ScrollView;
class TextField;

// One line of a ChatView: who, and what he says or has done. What others wrote is shown as it stands.
class ChatEntry final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const Value& user, const std::string& message = {}); // a user of gameserver/RoomEvents.h

    Ref<Text> m_UserName, m_Message;
    Ref<UIUserImage> m_Picture;
    float m_MinHeight = 0; // it grows with the message; 0: it stays as it is
};

// The running list beside what many play or do together: their words, and what happens. The last twenty entries stay.
//
//   m_Chat->Add(m_BingoEntry, event.user);
class ChatView final : public Component {
public:
    static void Register(ComponentTypes& types);
    Object* Add(const TemplateRef& entry); // at the end; none without a template
    Object* Add(const TemplateRef& entry, const Value& user, const std::string& message = {});
    void OnEndEdit(); // the player has written something: raises SendChatMessage
    void Clear();

    void Awake() override;

    Ref<TextField> m_Input;
    Ref<Object> m_MessageParent;
    Ref<ScrollView> m_Scroll;                       // follows the newest, unless the player has scrolled back
    TemplateRef m_MessagePrefab, m_MeMessagePrefab; // what others say, what he says himself

private:
    void OnMessage(const events::ReceiveChatMessage& event);
};

// The pictures of those who are there, in a row or a grid. Who comes is shown at once; who goes stays, hidden, until
// ClearExitUser: a round may still want to show him.
class UserList final : public Component {
public:
    static void Register(ComponentTypes& types);
    void LoadUsers(const std::vector<Table>& users); // in place of all others
    void ClearExitUser();
    UIUserImage* Find(int id) const;
    const std::map<int, Ref<Object>>& UserImages() const { return m_UserImages; }

    void Awake() override;

    TemplateRef m_Picture;

private:
    void LoadUser(const Value& user);
    void OnEnter(const events::MultiplayerUserEnterGame& event) { LoadUser(event.param); }
    void OnExit(const events::MultiplayerUserExitGame& event);
    std::map<int, Ref<Object>> m_UserImages; // by the number that the game server gave them
};

// Puts the user's own picture there when it has come.
void ShowPicture(const Component& list, const Value& user, UIUserImage* image);
