#include "clubs/pages/UIClubEventPage.h"
#include "clubs/ClubModel.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include <algorithm>
#include <cmath>

using namespace ClubChatConstant;

void UIClubEventNode::Register(ComponentTypes& types)
{
    types.Add<UIClubEventNode>("UIClubEventNode")
        .Field("coins", &UIClubEventNode::m_RewardCoins)
        .Field("points", &UIClubEventNode::m_RewardLeaguePoints)
        .Field("target", &UIClubEventNode::m_Target)
        .Field("mark", &UIClubEventNode::m_Mark);
}

void UIClubEventNode::Show(const wire::ClubGoal& goal, int index, bool finished)
{
    constexpr const char* names[] = {"club_chat_view_eventpage_first", "club_chat_view_eventpage_second", "club_chat_view_eventpage_third"};
    const std::string name = index < int(std::size(names)) ? Localize(names[index]) + "\n" : ""; // further ones go by their points
    m_Target->SetText(name + Localize("club_event_goal", {Utils::FormatLongNumber(goal.value)}));
    m_RewardCoins->SetText(
        "<sprite=\"po_coin\"> +" + Utils::FormatLongNumber(std::floor(ClubModel::Get()->LevelCoinsMulti * goal.user_reward_coins)));
    m_RewardLeaguePoints->SetText("<sprite=\"league_points\"> +" + Utils::FormatLongNumber(goal.club_reward_league_points));
    m_Mark->SetActive(finished);
}

float ProgressAlong(const std::vector<wire::ClubGoal>& goals, std::int64_t points)
{
    std::int64_t before = 0;
    for (std::size_t i = 0; i < goals.size(); ++i) {
        if (goals[i].value > points) return (float(i) + float(points - before) / float(goals[i].value - before)) / float(goals.size());
        before = goals[i].value;
    }
    return 1;
}

void UIClubEvent::Register(ComponentTypes& types)
{
    types.Add<UIClubEvent, ClubAccordion>("UIClubEvent")
        .Field("title", &UIClubEvent::m_Description)
        .Field("end", &UIClubEvent::m_EndTime)
        .Field("points", &UIClubEvent::m_Points)
        .Field("picture", &UIClubEvent::m_Game_Picture)
        .Field("bar", &UIClubEvent::m_ProcessBar)
        .Field("overviewBar", &UIClubEvent::m_OverviewProcessBar)
        .Field("overview", &UIClubEvent::m_Overview)
        .Field("timer", &UIClubEvent::m_Timer)
        .Field("goals", &UIClubEvent::m_Nodes)
        .Call("OnGame", &UIClubEvent::OnGame)
        .Call("OnEnd", &UIClubEvent::OnEnd);
}

void UIClubEvent::Show(const ClubEventVO& event)
{
    m_Game = event.game_id;
    ShowGame(m_Game, m_Game_Picture.Get());
    std::string title = Filled(Localize("Club_Event_Title"), KeyNumber, Utils::FormatLongNumber(double(event.target_league_points)));
    m_Description->SetText(
        Filled(Filled(title, KeyIcon, "<sprite=\"league_points\">"), KeyGameName, Utils::FormatGameIdToName(event.game_id)));
    if (auto end = ReadDate(event.end_time)) m_Timer->Run(*end);
    UpdateProgress(event);
}

void UIClubEvent::UpdateProgress(const ClubEventVO& event)
{
    std::int64_t now = event.current_league_points, all = event.target_league_points;
    int index = 0;
    m_Nodes->Fill<UIClubEventNode>(
        event.goals, [&](UIClubEventNode& node, const wire::ClubGoal& goal) { node.Show(goal, index++, goal.value <= now); });
    m_ProcessBar->SetFill(ProgressAlong(event.goals, now));
    m_OverviewProcessBar->SetFill(all > 0 ? std::clamp(float(now) / float(all), 0.f, 1.f) : 1);
    m_Points->SetText(Utils::FormatLongNumber(double(now)) + " / " + Utils::FormatLongNumber(double(all)));
    if (!std::ranges::all_of(event.goals, [&](const wire::ClubGoal& goal) { return goal.value <= now; })) return;
    m_Timer->Stop();
    m_EndTime->SetText(Localize("club_chat_view_eventpage_completed"));
}

void UIClubEvent::OnEnd() { m_EndTime->SetText(Localize("club_chat_view_eventpage_expired")); }

void UIClubEvent::Opened(bool open)
{
    m_Overview->SetActive(!open);
    if (open) UIClubTutorial::Begin(*this, TutorialManager::ClubTutorial::club_event_detail, {m_Detail.Get(), &m_Game_Picture->object()});
}

void UIClubEventPage::Register(ComponentTypes& types)
{
    types.Add<UIClubEventPage, ClubPage>("UIClubEventPage").Field("events", &UIClubEventPage::m_ClubEvents);
}

void UIClubEventPage::OnEnable()
{
    ClubPage::OnEnable();
    if (!ClubModel::Get()) return;
    UpdateEvents();
    UIClubTutorial::Begin(*this, TutorialManager::ClubTutorial::club_event, {m_ClubEvents->object().Parent()});
}

void UIClubEventPage::UpdateEvents()
{
    m_ClubEvents->Fill<UIClubEvent>(ClubModel::Get()->Events, [](UIClubEvent& card, const ClubEventVO& event) { card.Show(event); });
}
