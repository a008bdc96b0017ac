#include "clubs/chat/UIClubChatView.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubModel.h"
#include "clubs/ClubPictures.h"
#include "clubs/ClubSeason.h"
#include "clubs/ClubSystem.h"
#include "clubs/ClubWidgets.h"
#include "clubs/UIClubBtn.h"
#include "clubs/UIClubMember.h"
#include "clubs/chat/ClubChatList.h"
#include "clubs/pages/UIClubEventPage.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "engine/ScrollView.h"
#include "social/SettingsEvents.h"
#include <algorithm>

using namespace events;
using Guide = TutorialManager::ClubTutorial;

namespace {

constexpr float FoldSeconds = 0.3f, OpenedAfter = 0.5f;
constexpr float NextSeasonAfter = 200; // seconds between requests for the next season
constexpr float Margin = 24;
constexpr std::size_t RowsInSight = 6;

}

void UIClubChatView::Register(ComponentTypes& types)
{
    types.Add<UIClubChatView>("UIClubChatView")
        .Field("level", &UIClubChatView::m_ClubLevel)
        .Field("title", &UIClubChatView::m_ClubName)
        .Field("joinType", &UIClubChatView::m_InviteType)
        .Field("donated", &UIClubChatView::m_TextDonateCoins)
        .Field("points", &UIClubChatView::m_TextLeaguePoints)
        .Field("online", &UIClubChatView::m_Online)
        .Field("bar", &UIClubChatView::m_LevelBar)
        .Field("shield", &UIClubChatView::m_ClubIcon)
        .Field("league", &UIClubChatView::m_ClubCategoryIcon)
        .Field("membersPanel", &UIClubChatView::m_MembersPanel)
        .Field("chatPanel", &UIClubChatView::m_ChatPanel)
        .Field("drawer", &UIClubChatView::m_Drawer)
        .Field("foldArrow", &UIClubChatView::m_FoldArrow)
        .Field("members", &UIClubChatView::m_Members)
        .Field("membersScroll", &UIClubChatView::m_MembersScroll)
        .Field("messages", &UIClubChatView::m_Messages)
        .Field("input", &UIClubChatView::m_ChatInputField)
        .Field("events", &UIClubChatView::m_OpenEventButton)
        .Field("donate", &UIClubChatView::m_OpenDonationButton)
        .Field("season", &UIClubChatView::m_SeasonBtn)
        .Field("noSeason", &UIClubChatView::m_SeasonEndBtn)
        .Field("seasonTimer", &UIClubChatView::m_SeasonTimer)
        .Field("settings", &UIClubChatView::m_SettingBtn)
        .Field("leave", &UIClubChatView::m_ExitBtn)
        .Field("leaveLabel", &UIClubChatView::m_ExitText)
        .Field("tips", &UIClubChatView::m_Tips)
        .Call("ClickToSendMessage", &UIClubChatView::ClickToSendMessage)
        .Call("SendPresetMessage", &UIClubChatView::SendPresetMessage)
        .Call("OnClickMemberFoldBtn", &UIClubChatView::OnClickMemberFoldBtn)
        .Call("OnClickChatInputCBtn", &UIClubChatView::OnClickChatInputCBtn)
        .Call("FitChat", &UIClubChatView::FitChat)
        .Call("ShowTips", &UIClubChatView::ShowTips)
        .Call("OnSeasonEnded", &UIClubChatView::OnSeasonEnded)
        .Call("UpdateSeason", &UIClubChatView::UpdateSeason);
}

void UIClubChatView::Awake()
{
    Events::Instance().AddListener(*this, &UIClubChatView::OnServerRoomUpdate);
    Events::Instance().AddListener(*this, &UIClubChatView::OnReceiveChatMessage);
}

void UIClubChatView::Show()
{
    ClubModel& model = *ClubModel::Get();
    m_ClubName->SetText(model.CurrentClub->name);
    UpdateInfo();
    ShowMembers();
    UpdateSeason();
    FitChat();
    m_Messages->Begin();
    ShowSelf();
    Invoke("Opened", OpenedAfter, [] { Events::Instance().Raise(UIOnOpenClubChatView()); });
    TryToOpenASpecificPage();
}

// Opens the page for which the player has come, unless the host explains the room first.
void UIClubChatView::TryToOpenASpecificPage()
{
    ClubModel& model = *ClubModel::Get();
    std::string page = std::exchange(model.m_DirectOpenPage, {});
    const auto& guides = TutorialManager::Instance();
    if (page != "EventPage" || model.Events.empty() || !guides.IsLocalTutorialFinished(Guide::club_league_point) ||
        !guides.IsLocalTutorialFinished(Guide::club_season))
        return;
    if (auto* view = object().GetAbove<ClubSystem>()) view->Open("Events");
}

// The club

void UIClubChatView::UpdateInfo()
{
    const ClubModel& model = *ClubModel::Get();
    const ClubVO& club = *model.CurrentClub;
    m_ClubLevel->SetText(Localize("club_chat_view_level") + " " + std::to_string(club.level));
    m_LevelBar->SetFill(model.Progress(club));
    m_TextDonateCoins->SetText(Utils::FormatLongNumber(double(club.donation)));
    m_TextLeaguePoints->SetText(Utils::FormatLongNumber(double(club.league_points)));
    m_InviteType->SetText(GetInviteTypeText(club.type));
    m_ClubIcon->SetSprite(ClubPictures::Shield(club.symbol_id));
    m_ClubCategoryIcon->SetSprite(ClubPictures::League(club.category_id));
    m_OpenDonationButton->SetInteractable(model.NextLevelVO());
    m_OpenEventButton->SetInteractable(!model.Events.empty());
    ShowButtons();
}

// Only the owner changes the settings. He can't leave while the club has other members.
void UIClubChatView::ShowButtons()
{
    const ClubModel& model = *ClubModel::Get();
    bool owner = model.IsAdmin(), alone = model.CurrentClub->Members.size() <= 1;
    m_SettingBtn->Forbid(owner ? "" : Localize("club_chatview_tips_nopermission_setting"));
    m_ExitBtn->Forbid(owner && !alone ? Localize("clubOwnerStays") : "");
    m_ExitText->SetText(Localize(owner ? "Club_Close" : "Club_Leave"));
    auto online = std::ranges::count(model.CurrentClub->Members, true, [](const auto& member) { return member->IsOnline; });
    m_Online->SetText(std::to_string(model.CurrentClub->Members.size()) + "/" + std::to_string(model.CurrentClub->max_members) +
        "  <color=go>•</color> " + std::to_string(online));
}

void UIClubChatView::OnServerRoomUpdate(const ServerRoomUpdateEvent& event)
{
    ClubModel* model = ClubModel::Get();
    if (!model || !model->CurrentClub) return;
    ClubVO& club = *model->CurrentClub;
    club.donation = event.donation.value_or(club.donation);
    club.league_points = event.league_points.value_or(club.league_points);
    club.level = event.level.value_or(club.level);
    club.max_members = event.max_members.value_or(club.max_members);
    club.category_id = event.category_id.value_or(club.category_id);
    event.settings.ApplyTo(club);
    if (event.event_list) model->Events = *event.event_list;
    for (ClubEventVO& each : model->Events)
        if (auto now = event.events.find(each.id); now != event.events.end()) each.current_league_points = now->second;
    UpdateInfo();
    auto* view = object().GetAbove<ClubSystem>();
    if (auto* page = view ? view->object().GetBelow<UIClubEventPage>() : nullptr) page->UpdateEvents();
}

// Members

void UIClubChatView::ShowMembers()
{
    m_Members->Fill<UIClubMember>(ClubModel::Get()->CurrentClub->Members,
        [](UIClubMember& row, const std::shared_ptr<ClubMemberVO>& member) { row.ShowMember(member); });
    ShowButtons();
}

void UIClubChatView::UpdateMember(std::string_view userID)
{
    for (UIClubMember* row : m_Members->Rows<UIClubMember>())
        if (row->Member() && row->Member()->user_id == userID) row->ShowMember(row->Member());
    ShowButtons();
}

void UIClubChatView::ShowSelf()
{
    Fold(false);
    auto rows = m_Members->Rows<UIClubMember>();
    auto own =
        std::ranges::find_if(rows, [](const UIClubMember* row) { return row->Member()->user_id == Storage::Instance().UserID.Get(); });
    if (own == rows.end()) return;
    ScrollToRow(*m_MembersScroll, std::size_t(own - rows.begin()), rows.size(), RowsInSight);
    if (UIClubTutorial::Begin(*this, Guide::club_league_point, {&(*own)->object()})) return;
    (*own)->HightLight([me = Ref<UIClubChatView>(this)] {
        if (me && !me->viewIsFold) me->Fold(true);
    });
}

// The members are ranked anew when their list opens.
void UIClubChatView::OnClickMemberFoldBtn()
{
    if (viewIsFold) {
        ClubModel::Get()->CurrentClub->InitRank();
        ShowMembers();
    }
    Fold(!viewIsFold);
}

void UIClubChatView::Fold(bool fold)
{
    if (std::exchange(viewIsFold, fold) == fold) return;
    // The list of members slides over the chat, which is never smaller than the room beside the list.
    Tween slide = MoveXTo(*m_MembersPanel, fold ? -m_MembersPanel->Size().x : Margin, FoldSeconds);
    if (fold) FitChat();
    else slide.OnComplete([this] { FitChat(); });
    m_FoldArrow->SetScale({fold ? 1.f : -1.f, 1});
}

// The chat

// The chat takes the place that the list of members leaves.
void UIClubChatView::FitChat()
{
    float room = m_ChatPanel->Parent()->Size().x - m_FoldArrow->Parent()->Size().x - 2 * Margin;
    m_ChatPanel->SetSize({viewIsFold ? room : room - m_MembersPanel->Size().x, m_ChatPanel->Size().y});
}

void UIClubChatView::OnClickChatInputCBtn() { ShowDrawer(!m_Drawer->ActiveSelf()); }

void UIClubChatView::ShowDrawer(bool show)
{
    m_Drawer->SetActive(show);
    m_Messages->GiveWay(show ? m_Drawer->Size().y : 0);
}

void UIClubChatView::AddMessageList(const ClubMessages& added)
{
    if (!added.empty()) m_Messages->Add(ClubModel::Get()->ChatMessages.size() - added.size());
}

void UIClubChatView::OnReceiveChatMessage(const ReceiveChatMessage& event)
{
    ClubModel* model = ClubModel::Get();
    if (!model || !model->CurrentClub) return;
    auto line = ClubChatMessageVO::Line(event.user["userID"].Text(), event.message);
    if (auto member = model->CurrentClub->GetClubMemberInfo(line->FromUserId)) line->FromUserName = member->name;
    AddMessageList(model->AddChatMessage({line}));
}

void UIClubChatView::ClickToSendMessage()
{
    std::string text = m_ChatInputField->GetText();
    if (text.empty()) return;
    m_ChatInputField->SetText({});
    Events::Instance().Raise(SendChatMessage(text));
}

void UIClubChatView::SendPresetMessage(std::string kind)
{
    auto keys = Localization::Instance().GetContainsKeys("club_chat_preset_msg_" + kind);
    if (keys.empty()) return QA::LogError("SendPresetMessage not find type " + kind);
    Events::Instance().Raise(SendChatMessage(Localize(app().random.Pick(keys))));
}

void UIClubChatView::ShowTips(std::string about)
{
    auto what = EnumValue<UIClubChatInfoTips::About>(about);
    const Component* asked[] = {m_ClubIcon.Get(), m_ClubCategoryIcon.Get(), m_TextDonateCoins.Get(), m_TextLeaguePoints.Get()};
    if (what) m_Tips->Show(*what, asked[int(*what)]->object());
}

bool UIClubChatView::CloseOnTop()
{
    if (m_Tips->object().Active()) m_Tips->object().SetActive(false);
    else if (m_Drawer->Active()) ShowDrawer(false);
    else return false;
    return true;
}

// The season

void UIClubChatView::UpdateSeason()
{
    const ClubModel& model = *ClubModel::Get();
    bool runs = model.ClubSeasonData && !model.IsOutdate();
    m_SeasonBtn->SetActive(runs);
    m_SeasonEndBtn->SetActive(!runs);
    CancelInvoke("Season");
    if (!runs) return Invoke("Season", NextSeasonAfter, [] { CallGetClubSeasonData(); });
    m_SeasonTimer->Run(model.SeasonEndTime);
    if (TutorialManager::Instance().IsLocalTutorialFinished(Guide::club_league_point))
        UIClubTutorial::Begin(*this, Guide::club_season, {m_SeasonBtn.Get()});
}

void UIClubChatView::OnSeasonEnded()
{
    ShowTip(Localize("club_chatview_tips_season_notactive"));
    TryUpdateSeasonInfo();
}
