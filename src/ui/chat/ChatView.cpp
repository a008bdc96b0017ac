#include "ui/chat/ChatView.h"
#include "core/QA.h"
#include "engine/ComponentTypes.h"
#include "engine/ScrollView.h"
#include "engine/TextField.h"
#include <algorithm>

namespace {

constexpr std::size_t MAX_COUNT = 20;
constexpr float Near = 60; // closer to the end than this, the player is reading the newest entries
constexpr float FadeTime = 1;

}

void ShowPicture(const Component& list, const Value& user, UIUserImage* image)
{
    if (!image) return;
    image->ResetUserImage();
    list.object().GetOrAdd<SocialUserPictureQueue>().Queue(
        user["platformId"].Text(), user["platform"].Text(), image->Awaited(), user["pic"].Text());
}

void ChatEntry::Register(ComponentTypes& types)
{
    types.Add<ChatEntry>("ChatEntry")
        .Field("name", &ChatEntry::m_UserName)
        .Field("message", &ChatEntry::m_Message)
        .Field("picture", &ChatEntry::m_Picture)
        .Field("least", &ChatEntry::m_MinHeight);
}

void ChatEntry::Show(const Value& user, const std::string& message)
{
    if (m_UserName) m_UserName->SetText(user["name"].Text());
    if (m_Message && !message.empty()) m_Message->SetText(message);
    if (!m_Message || m_MinHeight <= 0) return;
    float around = object().Size().y - m_Message->object().Size().y;
    object().SetSize({object().Size().x, std::max(m_MinHeight, m_Message->PreferredSize().y + around)});
}

// The chat

void ChatView::Register(ComponentTypes& types)
{
    types.Add<ChatView>("ChatView")
        .Field("input", &ChatView::m_Input)
        .Field("entries", &ChatView::m_MessageParent)
        .Field("scroll", &ChatView::m_Scroll)
        .Field("others", &ChatView::m_MessagePrefab)
        .Field("own", &ChatView::m_MeMessagePrefab)
        .Call("OnEndEdit", &ChatView::OnEndEdit);
}

void ChatView::Awake() { Events::Instance().AddListener(*this, &ChatView::OnMessage); }

Object* ChatView::Add(const TemplateRef& entry)
{
    if (!entry || !m_MessageParent) return nullptr;
    bool follows = !m_Scroll || m_Scroll->Hidden().y - m_Scroll->Scrolled().y < Near;
    Object* added = entry.Create(m_MessageParent.Get());
    while (m_MessageParent->Children().size() > MAX_COUNT) m_MessageParent->Children().front()->Destroy();
    if (follows && m_Scroll) m_Scroll->SetNormalised({0, 0});
    return added;
}

Object* ChatView::Add(const TemplateRef& entry, const Value& user, const std::string& message)
{
    Object* added = Add(entry);
    if (auto* line = added ? added->GetBelow<ChatEntry>() : nullptr) {
        line->Show(user, message);
        ShowPicture(*this, user, line->m_Picture.Get());
        if (m_Scroll && m_Scroll->Hidden().y - m_Scroll->Scrolled().y < added->Size().y + Near) m_Scroll->SetNormalised({0, 0});
    }
    return added;
}

void ChatView::OnMessage(const events::ReceiveChatMessage& event)
{
    bool own = event.user["isMe"].Bool();
    Add(own && m_MeMessagePrefab ? m_MeMessagePrefab : m_MessagePrefab, event.user, event.message);
    if (own && m_Scroll) m_Scroll->SetNormalised({0, 0});
}

void ChatView::OnEndEdit()
{
    if (!m_Input || m_Input->GetText().empty()) return;
    std::string message = m_Input->GetText();
    m_Input->SetText({});
    Events::Instance().Raise(events::SendChatMessage(message));
}

void ChatView::Clear()
{
    for (Object* entry : m_MessageParent->Children()) entry->Destroy();
}

// Players in the room

void UserList::Register(ComponentTypes& types) { types.Add<UserList>("UserList").Field("picture", &UserList::m_Picture); }

void UserList::Awake()
{
    Events::Instance().AddListener(*this, &UserList::OnEnter);
    Events::Instance().AddListener(*this, &UserList::OnExit);
}

void UserList::LoadUsers(const std::vector<Table>& users)
{
    for (auto& [id, picture] : std::exchange(m_UserImages, {}))
        if (picture) picture->Destroy();
    for (const Table& user : users) LoadUser(user);
}

void UserList::LoadUser(const Value& user)
{
    if (!user["id"]) return QA::LogError("a user without id");
    Object* picture = m_Picture.Create(&object());
    if (!picture) return;
    Ref<Object>& place = m_UserImages[user["id"].Int()];
    if (place) place->Destroy();
    place = picture;
    auto* image = picture->GetBelow<UIUserImage>(Inactive::Include);
    ShowPicture(*this, user, image);
    if (!image || !image->m_UserIcon) return;
    image->m_UserIcon->SetAlpha(0);
    FadeTo(*image->m_UserIcon, 1, FadeTime);
}

void UserList::OnExit(const events::MultiplayerUserExitGame& event)
{
    if (auto found = m_UserImages.find(event.id); found != m_UserImages.end() && found->second) found->second->SetActive(false);
}

void UserList::ClearExitUser()
{
    std::erase_if(m_UserImages, [](auto& each) {
        if (each.second && each.second->ActiveSelf()) return false;
        if (each.second) each.second->Destroy();
        return true;
    });
}

UIUserImage* UserList::Find(int id) const
{
    auto found = m_UserImages.find(id);
    return found == m_UserImages.end() || !found->second ? nullptr : found->second->GetBelow<UIUserImage>(Inactive::Include);
}
