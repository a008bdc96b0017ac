#include "clubs/ClubFinder.h"
#include "clubs/ClubSystem.h"
#include "clubs/ClubWidgets.h"
#include "clubs/UIClubBtn.h"
#include "clubs/UIJoinClubView.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Letters.h"
#include <algorithm>

using namespace events;

void ClubFinder::Register(ComponentTypes& types)
{
    types.Add<ClubFinder>("ClubFinder")
        .Field("outside", &ClubFinder::m_JoinOrCreateView)
        .Field("joinPage", &ClubFinder::m_JoinView)
        .Field("createPage", &ClubFinder::m_CreateView)
        .Field("nothing", &ClubFinder::m_NothingFound)
        .Field("rows", &ClubFinder::m_ClubRows)
        .Field("detail", &ClubFinder::m_UIJoinClubView)
        .Field("form", &ClubFinder::m_Form)
        .Field("createLabel", &ClubFinder::m_CreateClubText)
        .Call("ShowTab", &ClubFinder::ShowTab)
        .Call("ClickToSearch", &ClubFinder::ClickToSearch)
        .Call("JoinClub", &ClubFinder::JoinClub)
        .Call("CheckClubName", &ClubFinder::CheckClubName)
        .Call("CreateClub", &ClubFinder::CreateClub);
}

ClubSystem& ClubFinder::View() const { return *object().Get<ClubSystem>(); }

void ClubFinder::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ClubFinder::OnGetClubList);
    bus.AddListener(*this, &ClubFinder::OnSearchClub);
    bus.AddListener(*this, &ClubFinder::OnGetMembers);
    bus.AddListener(*this, &ClubFinder::OnJoinClub);
    bus.AddListener(*this, &ClubFinder::OnServerCreateClub);
    bus.AddListener(*this, &ClubFinder::OnServerConfirmRequest);
}

// The list

void ClubFinder::Begin(int createCost)
{
    m_CreateCost = createCost;
    ClubModel& model = *ClubModel::Get();
    if (model.AllClubs.empty()) View().Server()->CallGetClubList();
    else ShowList();
}

void ClubFinder::End()
{
    if (IsOpen()) View().ClosePage(); // he may look at shields while his request is accepted
    m_JoinOrCreateView->SetActive(false);
    m_UIJoinClubView->object().SetActive(false);
}

bool ClubFinder::IsOpen() const { return m_JoinOrCreateView->ActiveSelf() || m_UIJoinClubView->object().ActiveSelf(); }

void ClubFinder::OnGetClubList(const ServerGetClubList& event)
{
    ClubModel::Get()->AllClubs = event.clubList;
    ShowList();
}

void ClubFinder::ShowList()
{
    View().OnLoaded();
    m_JoinOrCreateView->SetActive(true);
    m_UIJoinClubView->object().SetActive(false);
    ShowTab(0);
    m_IsSearch = false;
    UpdateClubList(ClubModel::Get()->AllClubs);
    m_Form->Init(View().GuardDays());
    m_Form->Clear();
    m_CreateClubText->SetText(
        Filled(Localize("Club_CreateClubBtnText"), ClubChatConstant::KeyNumber, Utils::FormatLongNumber(m_CreateCost)));
    UIClubTutorial::Begin(*this, TutorialManager::ClubTutorial::club_welecome, {m_ClubRows->object().Parent()});
}

void ClubFinder::UpdateClubList(ClubVOs clubs)
{
    m_Shown = std::move(clubs);
    m_ClubRows->Fill<UIClubBtn>(m_Shown, [](UIClubBtn& row, const std::shared_ptr<ClubVO>& club) { row.ShowButton(club); });
    m_NothingFound->SetActive(m_Shown.empty());
}

void ClubFinder::ShowTab(int tab)
{
    m_JoinView->SetActive(tab == 0);
    m_CreateView->SetActive(tab == 1);
}

void ClubFinder::ClickToSearch(std::string name)
{
    std::size_t letters = CountLetters(name);
    if (letters == 0 && m_IsSearch) {
        m_IsSearch = false;
        return UpdateClubList(ClubModel::Get()->AllClubs);
    }
    if (letters < CLUB_NAME_MIN_LENGTH || letters > CLUB_NAME_MAX_LENGTH) return QA::Log("input string too short or too long!");
    View().StartLoad();
    View().Server()->SearchClub(name);
}

void ClubFinder::OnSearchClub(const ServerSearchClubEvent& event)
{
    View().OnLoaded();
    m_IsSearch = true;
    UpdateClubList(event.clubList);
}

void ClubFinder::Forget(std::int64_t club)
{
    auto isGone = [&](const std::shared_ptr<ClubVO>& each) { return each->id == club; };
    std::erase_if(ClubModel::Get()->AllClubs, isGone);
    std::erase_if(m_Shown, isGone);
    UpdateClubList(m_Shown);
}

// The page of a club

void ClubFinder::ShowClubDetail(const std::shared_ptr<ClubVO>& club)
{
    View().StartLoad();
    View().Server()->CallGetMembers(club->id);
}

void ClubFinder::OnGetMembers(const ServerGetMembersEvent& event)
{
    View().OnLoaded();
    auto club = std::ranges::find(m_Shown, event.club_id, &ClubVO::id);
    if (club == m_Shown.end()) return;
    if (event.members.empty() || !event.club) {
        Forget(event.club_id);
        return ShowTip(Localize("clubNotExist"));
    }
    std::shared_ptr<ClubVO> shown = *club;
    shown->UpdateData(*event.club);
    shown->SetMembers(event.members);
    UpdateClubList(m_Shown);
    m_JoinOrCreateView->SetActive(false);
    m_UIJoinClubView->object().SetActive(true);
    m_UIJoinClubView->Show(shown);
}

bool ClubFinder::Back()
{
    if (!m_UIJoinClubView || !m_UIJoinClubView->object().ActiveSelf()) return false;
    m_UIJoinClubView->object().SetActive(false);
    m_JoinOrCreateView->SetActive(true);
    return true;
}

void ClubFinder::JoinClub()
{
    const auto& club = m_UIJoinClubView->Club();
    if (!club) return;
    View().StartLoad();
    View().Server()->JoinClub(*club);
}

void ClubFinder::OnJoinClub(const ServerJoinClubEvent& event)
{
    if (event.result && !event.isRequest) return; // the player is led into the club's room now
    View().OnLoaded();
    if (event.result) return m_UIJoinClubView->OnRequestFinished();
    if (event.message == "clubNotExist") {
        Forget(event.club_id);
        Back();
    }
    View().ShowErrorPopup(event.message);
}

void ClubFinder::OnServerConfirmRequest(const ServerConfirmRequestEvent& event)
{
    if (!event.result) View().ShowErrorPopup(event.message);
    else View().StartLoad();
}

// Founding one

bool ClubFinder::IsNameRight() const
{
    std::size_t letters = CountLetters(m_Form->Name());
    return letters >= CLUB_NAME_MIN_LENGTH && letters <= CLUB_NAME_MAX_LENGTH;
}

void ClubFinder::CheckClubName()
{
    if (!IsNameRight()) ShowTip(Localize("clubNameWrong"));
}

void ClubFinder::CreateClub()
{
    if (Storage::Instance().Coins < m_CreateCost) return RunLowBalance("coin", "create_club");
    if (!IsNameRight()) return CheckClubName();
    View().StartLoad(); // so that he can't press twice
    View().Server()->CreateClub(m_Form->Read("type").With({{"name", m_Form->Name()}}));
}

void ClubFinder::OnServerCreateClub(const ServerCreateClubEvent& event)
{
    if (event.result) {
        ClubModel::Get()->AllClubs.clear(); // the list of clubs is out of date
        return;
    }
    View().OnLoaded();
    QA::LogError("OnServerCreateClub: " + event.message);
    View().ShowErrorPopup(event.message);
}
