#include "clubs/ClubActions.h"
#include "clubs/ClubSystem.h"
#include "clubs/ClubWidgets.h"
#include "clubs/chat/UIClubChatView.h"
#include "clubs/pages/UIClubProfilePage.h"
#include "clubs/pages/UIClubSetting.h"
#include "clubs/pages/UIDonationPage.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "ui/TextPopup.h"

using namespace events;

namespace {

std::shared_ptr<ClubVO> Current()
{
    ClubModel* model = ClubModel::Get();
    return model ? model->CurrentClub : nullptr;
}

}

ClubSystem& ClubActions::View() const { return *object().Get<ClubSystem>(); }

void ClubActions::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ClubActions::OnJoinClub);
    bus.AddListener(*this, &ClubActions::OnServerCheckRequest);
    bus.AddListener(*this, &ClubActions::OnGone<ServerExitClubEvent>);
    bus.AddListener(*this, &ClubActions::OnGone<ServerKickMemberEvent>);
    bus.AddListener(*this, &ClubActions::OnChangeMind);
    bus.AddListener(*this, &ClubActions::OnServerDonation);
    bus.AddListener(*this, &ClubActions::OnServerUserUpdate);
    bus.AddListener(*this, &ClubActions::OnSendChatMessage);
    bus.AddListener(*this, &ClubActions::OnReceiveTimelyChatMessage);
    bus.AddListener(*this, &ClubActions::OnUpdateClubEvent);
}

// Members come and go

void ClubActions::Welcome(const std::shared_ptr<ClubMemberVO>& member)
{
    auto club = Current();
    if (!club || !member || member->user_id == Storage::Instance().UserID.Get()) return;
    auto room = View().Server()->GetRoom();
    member->IsOnline = room && room->Find(std::string_view(member->user_id)); // he may be in the room already
    club->AddMemebr(member);
    View().m_Room->ShowMembers();
}

void ClubActions::OnJoinClub(const ServerJoinClubEvent& event)
{
    if (event.result) Welcome(event.memberInfo);
}

void ClubActions::OnServerCheckRequest(const ServerCheckRequestEvent& event)
{
    View().OnLoaded();
    const std::string& why = event.message;
    if (event.result) Welcome(event.memberInfo);
    else if (ClubModel::Get()->IsAdmin() && (why == "alreadyJoinedClub" || why == "clubFull")) View().ShowErrorPopup(why);
}

template<class E> void ClubActions::OnGone(const E& event)
{
    View().OnLoaded();
    if (!event.result) return View().ShowErrorPopup(event.message);
    if (event.userID == Storage::Instance().UserID.Get()) {
        View().CloseVisit();
        if (std::is_same_v<E, ServerKickMemberEvent>) ShowMessage("club_removed");
        return;
    }
    auto club = Current();
    if (!club) return;
    club->RemoveMember(event.userID);
    View().m_Room->ShowMembers();
    auto* profile = View().object().template GetBelow<UIClubProfilePage>(Inactive::Include);
    if (profile && profile->IsOf(event.userID)) profile->Close();
}

void ClubActions::KickMember(const std::string& userID)
{
    auto club = Current();
    if (!club || !club->GetClubMemberInfo(userID)) return; // he has left while the player was asked
    View().StartLoad();
    View().Server()->KickMemeber(userID);
}

void ClubActions::ChangeMind(const std::string& mind)
{
    auto* server = View().Server();
    if (!server) return;
    server->CallChangeMind(mind);
    if (auto club = Current(); club && club->Self) club->Self->comment = mind; // he may open his profile again before the answer comes
}

void ClubActions::OnChangeMind(const ServerChangeMindEvent& event)
{
    auto club = Current();
    auto member = club && event.result ? club->GetClubMemberInfo(event.userID) : nullptr;
    if (member) member->comment = event.comment;
}

// Donations

bool ClubActions::Donate(int times)
{
    if (ClubModel::Get()->LowBalance(times)) {
        RunLowBalance("coin", "donation");
        return false;
    }
    View().StartLoad();
    View().Server()->Donation(times);
    return true;
}

void ClubActions::OnServerDonation(const ServerDonationEvent& event)
{
    View().OnLoaded();
    if (auto* page = View().object().GetBelow<UIDonationPage>(Inactive::Include)) page->Close();
    if (event.result) return;
    QA::Log("Donation result: False, message: " + event.message);
    View().ShowErrorPopup(event.message);
}

void ClubActions::OnServerUserUpdate(const ServerUserUpdateEvent& event)
{
    auto club = Current();
    auto member = club ? club->GetClubMemberInfo(event.userID) : nullptr;
    if (!member) return;
    if (event.donation) member->donation = *event.donation;
    if (event.today_donation) member->today_donation = *event.today_donation;
    if (event.league_points) member->league_points = *event.league_points;
    ClubModel::Get()->UpdateDonationTimes();
    View().m_Room->UpdateMember(member->user_id);
    if (auto* page = View().object().GetBelow<UIDonationPage>(); page && member == club->Self) page->UpdateLeft();
}

// Comments and chat

void ClubActions::OnSendChatMessage(const SendChatMessage& event)
{
    if (Current() && View().Server()) View().Server()->SendMessage(event.message);
}

void ClubActions::OnReceiveTimelyChatMessage(const ServerClubTimelyChatMessage& event)
{
    ClubMessages added = ClubModel::Get()->AddChatMessage(event.message);
    auto club = Current();
    if (!club) return;
    View().m_Room->AddMessageList(added);
    if (std::ranges::none_of(added, [](const auto& message) { return message->ContentType == EMessageType::SeasonEnded; })) return;
    for (const auto& member : club->Members)
        if (!member->IsOnline) member->league_points = 0; // members in the room tell their own points
    View().m_Room->ShowMembers();
}

// Settings

void ClubActions::UpdateClub(Table form)
{
    View().StartLoad();
    View().Server()->CallUpdateClub(std::move(form));
}

void ClubActions::OnUpdateClubEvent(const ServerUpdateClubEvent& event)
{
    View().OnLoaded();
    if (auto club = Current(); club && event.result) {
        event.settings.ApplyTo(*club);
        View().m_Room->UpdateInfo();
    }
    if (!event.result) {
        QA::Log("update club info failed: " + event.message);
        View().ShowErrorPopup(event.message);
    }
    if (auto* page = View().object().GetBelow<UIClubSetting>(Inactive::Include)) page->UpdateInfo(event.result);
}
