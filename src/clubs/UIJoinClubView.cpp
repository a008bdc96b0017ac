#include "clubs/UIJoinClubView.h"
#include "clubs/ClubModel.h"
#include "clubs/ClubPictures.h"
#include "clubs/ClubWidgets.h"
#include "clubs/UIClubBtn.h"
#include "clubs/UIClubMember.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include <algorithm>

namespace {

const StoredValue<std::vector<int>> RecentRequestJoinClubs{"requseted_clubs"};
const StoredValue<int> RequestJoinClubDay{"requseted_clubs_day"};

int DayOfYear(double date) { return int((date - *DateOf({.year = PartsOf(date).year})) / 86400) + 1; }

}

void UIJoinClubView::Register(ComponentTypes& types)
{
    types.Add<UIJoinClubView>("UIJoinClubView")
        .Field("level", &UIJoinClubView::m_ClubLevel)
        .Field("title", &UIJoinClubView::m_ClubName)
        .Field("about", &UIJoinClubView::m_TextDesc)
        .Field("joinType", &UIJoinClubView::m_InviteType)
        .Field("donated", &UIJoinClubView::m_TextDonateCoins)
        .Field("points", &UIJoinClubView::m_TextLeaguePoints)
        .Field("days", &UIJoinClubView::m_GuardDays)
        .Field("count", &UIJoinClubView::m_MemberAcount)
        .Field("bar", &UIJoinClubView::m_LevelBar)
        .Field("shield", &UIJoinClubView::m_ClubIcon)
        .Field("league", &UIJoinClubView::m_League)
        .Field("join", &UIJoinClubView::m_JoinBtn)
        .Field("full", &UIJoinClubView::m_FullBtn)
        .Field("request", &UIJoinClubView::m_RequestBtn)
        .Field("requestLabel", &UIJoinClubView::m_RequestBtnText)
        .Field("members", &UIJoinClubView::m_ClubMembers)
        .Call("OnFull", &UIJoinClubView::OnFull);
}

void UIJoinClubView::Show(const std::shared_ptr<ClubVO>& club)
{
    m_ClubVO = club;
    m_ClubLevel->SetText(Localize("club_chat_view_level") + " " + std::to_string(club->level));
    m_ClubName->SetText(club->name);
    m_TextDesc->SetText(club->des);
    m_InviteType->SetText(GetInviteTypeText(club->type));
    m_TextDonateCoins->SetText(Utils::FormatLongNumber(double(club->donation)));
    m_TextLeaguePoints->SetText(Utils::FormatLongNumber(double(club->league_points)));
    m_GuardDays->SetText(CountDays(club->guard_days));
    m_MemberAcount->SetText(std::to_string(club->CurrentMemberAmount()) + "/" + std::to_string(club->max_members));
    m_LevelBar->SetFill(ClubModel::Get()->Progress(*club));
    m_ClubIcon->SetSprite(ClubPictures::Shield(club->symbol_id));
    m_League->SetSprite(ClubPictures::League(club->category_id));
    m_ClubMembers->Fill<UIClubMember>(
        club->Members, [](UIClubMember& row, const std::shared_ptr<ClubMemberVO>& member) { row.ShowMember(member); });

    bool asks = club->type == ClubVO::Invite;
    m_FullBtn->SetActive(club->IsFull());
    m_JoinBtn->SetActive(!club->IsFull() && !asks);
    m_RequestBtn->object().SetActive(!club->IsFull() && asks);
    if (club->IsFull()) return;
    m_RequestBtn->SetInteractable(true);
    m_RequestBtnText->SetText(Localize("request"));
    if (IsRequested(club->id)) OnRequestFinished();
    if (asks) UIClubTutorial::Begin(*this, TutorialManager::ClubTutorial::club_request, {&m_RequestBtn->object()});
    else UIClubTutorial::Begin(*this, TutorialManager::ClubTutorial::club_join, {m_JoinBtn.Get()});
}

void UIJoinClubView::OnFull() { ShowTip(Localize("club_joinclubview_tips_joinbuttonfull")); }

bool UIJoinClubView::IsRequested(std::int64_t club) const
{
    int today = DayOfYear(app().clock.Date());
    if (RequestJoinClubDay == today) return std::ranges::count(RecentRequestJoinClubs.Get(), int(club)) > 0;
    RequestJoinClubDay = today;
    RecentRequestJoinClubs = std::vector<int>();
    return false;
}

void UIJoinClubView::OnRequestFinished()
{
    if (!m_ClubVO) return;
    m_RequestBtn->SetInteractable(false);
    m_RequestBtnText->SetText(Localize("pending"));
    if (IsRequested(m_ClubVO->id)) return;
    auto asked = RecentRequestJoinClubs.Get();
    asked.push_back(int(m_ClubVO->id));
    RecentRequestJoinClubs = asked;
}
