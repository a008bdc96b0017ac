#include "clubs/chat/ClubChatList.h"
#include "clubs/ClubModel.h"
#include "clubs/chat/UIChatMessage.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "engine/ScrollView.h"
#include <algorithm>

namespace {

constexpr float Near = 160;            // this close to the end, the list follows new entries
constexpr std::size_t MostShown = 150; // older entries are removed while the list follows new ones

}

void ClubChatList::Register(ComponentTypes& types)
{
    types.Add<ClubChatList>("ClubChatList")
        .Field("scroll", &ClubChatList::m_Scroll)
        .Field("entries", &ClubChatList::m_MessageParent)
        .Field("atOnce", &ClubChatList::m_OnceLoadMessagesAmount);
}

void ClubChatList::Start()
{
    m_Scroll->onScroll.Add(*this, [this](Vec2 at) {
        if (at.y > 1 && m_First > 0) m_WantsOlder = true;
    });
}

void ClubChatList::Update()
{
    if (m_Loading || !m_WantsOlder || m_Scroll->Dragging()) return;
    m_WantsOlder = false;
    StartRoutine(LoadOlder());
}

void ClubChatList::Begin()
{
    StopAllRoutines();
    m_Loading = m_WantsOlder = false;
    for (Object* entry : m_MessageParent->Children()) entry->Destroy();
    m_First = int(ClubModel::Get()->ChatMessages.size());
    StartRoutine(LoadOlder());
}

bool ClubChatList::Follows() const { return m_Scroll->Hidden().y - m_Scroll->Scrolled().y < Near; }

// Adds one entry in each frame, so that the room stays smooth. Whoever leaves the club, or is removed, has no entries any more.
Routine ClubChatList::LoadOlder()
{
    m_Loading = true;
    auto there = [this] {
        const ClubModel* model = ClubModel::Get();
        return model && model->CurrentClub && m_First <= int(model->ChatMessages.size());
    };
    for (int last = std::max(0, m_First - m_OnceLoadMessagesAmount); m_First > last && there(); co_await EndOfFrame()) {
        bool follows = Follows();
        float hidden = m_Scroll->Hidden().y, at = m_Scroll->Scrolled().y;
        Make(--m_First, true);
        if (follows) m_Scroll->SetNormalised({0, 0});
        else m_Scroll->SetScrolled({0, at + m_Scroll->Hidden().y - hidden}); // the entries on the screen stay where they are
    }
    m_Loading = false;
}

void ClubChatList::Add(std::size_t first)
{
    for (std::size_t place = first; place < ClubModel::Get()->ChatMessages.size(); ++place) Make(int(place), false);
}

void ClubChatList::GiveWay(float height)
{
    const bool follows = Follows();
    const float more = height - std::exchange(m_GivenWay, height);
    Object& window = m_Scroll->object();
    window.SetSizeDelta(window.SizeDelta() - Vec2{0, more});
    window.SetPosition(window.Position() + Vec2{0, more / 2});
    if (follows) m_Scroll->SetNormalised({0, 0});
}

void ClubChatList::Make(int place, bool atTop)
{
    ClubModel& model = *ClubModel::Get();
    auto message = model.ChatMessages[std::size_t(place)];
    bool own = message->ContentType == EMessageType::Normal && message->FromUserId == Storage::Instance().UserID.Get();
    bool follows = !atTop && (own || Follows());
    UIChatMessage* entry = UIChatMessage::Make(message, place, *m_MessageParent);
    if (!entry) return;
    UIChatMessage* about = nullptr;
    if (message->ContentType == EMessageType::FirstJoinClub && model.CurrentClub->Self &&
        message->FromUserId == model.CurrentClub->Self->user_id) {
        about = UIChatMessage::Make(message, place, *m_MessageParent, true);
        const std::string& words = model.CurrentClub->des;
        if (about) about->Say(words.empty() ? Localize("club_chat_view_message_empty") : words);
    }
    if (atTop) {
        if (about) about->object().MoveFirst();
        entry->object().MoveFirst();
    } else if (follows) {
        Shorten();
        m_Scroll->SetNormalised({0, 0});
    }
}

void ClubChatList::Shorten()
{
    if (m_Loading) return;
    while (m_MessageParent->Children().size() > MostShown) {
        auto place = [&] { return m_MessageParent->Children().front()->Get<UIChatMessage>()->Place(); };
        for (int gone = place(); place() == gone;) m_MessageParent->Children().front()->Destroy();
        m_First = place();
    }
}
