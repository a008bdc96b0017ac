#include "clubs/ClubSystem.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubFinder.h"
#include "clubs/ClubSeason.h"
#include "clubs/ClubShop.h"
#include "clubs/ClubWidgets.h"
#include "clubs/chat/UIClubChatView.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/EffectManager.h"
#include "core/Localization.h"
#include "core/SoundManager.h"
#include "core/UIManager.h"
#include "core/events/Line.h"
#include "engine/ComponentTypes.h"
#include "gameserver/ReplyKeys.h"
#include "gameserver/ServerLine.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

using namespace events;

namespace {

constexpr float PartyAfter = 1; // seconds, until the loading bar has gone
constexpr float LongestSilence = 20;

}

void ClubSystem::Register(ComponentTypes& types)
{
    types.Add<ClubSystem>("ClubSystem")
        .Field("loading", &ClubSystem::m_ClubLoading)
        .Field("pages", &ClubSystem::m_Pages)
        .Field("room", &ClubSystem::m_Room)
        .Field("party", &ClubSystem::m_Party)
        .Field("cheer", &ClubSystem::m_Cheer)
        .Call("Open", &ClubSystem::Open)
        .Call("ShowSelf", &ClubSystem::ShowSelf)
        .Call("OnClickExitBtn", &ClubSystem::OnClickExitBtn);
}

void ClubSystem::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ClubSystem::OnLogin);
    bus.AddListener(*this, &ClubSystem::OnServerJoinZone);
    bus.AddListener(*this, &ClubSystem::OnServerJoinRoom);
    bus.AddListener(*this, &ClubSystem::OnError);
    bus.AddListener(*this, &ClubSystem::OnPresence<UserEnterRoom>);
    bus.AddListener(*this, &ClubSystem::OnPresence<UserExitRoom>);
}

void ClubSystem::Start()
{
    EffectManager::Instance().removeByName("effect_club_loading");
    UIManager::Instance().DestoryurrentBar();
    if (!ClubModel::Get()) return;
    SoundManager::Instance().StopMusic(); // the clubs' view has no music
    StartLoad();
    SettingsVO settings;
    m_Server = &object().GetOrAdd<ServerLine>().Open(std::make_unique<SFSClub>(), settings.SFSClubAdress, settings.SFSClubPort);
}

// Waiting, and errors

void ClubSystem::StartLoad()
{
    if (m_ClubLoading) m_ClubLoading->StartLoad();
}
void ClubSystem::OnLoaded()
{
    if (m_ClubLoading) m_ClubLoading->OnLoaded();
}

bool ClubSystem::IsLoading() const { return m_ClubLoading && m_ClubLoading->object().ActiveSelf(); }

void ClubSystem::ShowErrorPopup(const std::string& message)
{
    auto* box = PopupManager::Instance().Open<TextPopup>({.popup = "popup_text", .name = "club_error", .force = true});
    if (!box) return;
    const ClubModel* model = ClubModel::Get();
    const std::string why = Localization::Instance().Has(message) ? message : "purchase_error_text";
    box->SetupBox("ERROR", Localize(why, {model ? model->JoinClubLevelLimit : 0}), Localize("bonus_link_error_button"));
    box->OnClickButton([box] { box->ClosePopup(); });
}

void ClubSystem::OnError(const ServerClubErrorEvent& event)
{
    OnLoaded();
    auto* finder = object().Get<ClubFinder>();
    if (!(m_Room && m_Room->object().ActiveSelf()) && !(finder && finder->IsOpen())) ReturnToLobby(); // nothing of the clubs is open yet
    ShowErrorPopup(event.message);
}

// Coming in

// After the login the server leads the player to the clubs or into his own. If it is silent, the connection counts as lost.
void ClubSystem::OnLogin(const ServerLoginEvent&)
{
    Invoke("Silence", LongestSilence, [] { Events::Instance().Raise(ServerConnectionLostEvent(true, "no clubs")); });
}

void ClubSystem::OnServerJoinZone(const ServerZoneJoinEvent& event)
{
    ClubModel* model = ClubModel::Get();
    if (!model) return;
    const Value& reply = event.reply;
    model->ChatMessages.clear(); // from an earlier visit
    model->ClubLevelVOs = ReadRecords<ClubLevelVO>(reply["club_level_setting"]);
    model->ClubIconSettingData.Read(reply["club_icon_price_setting"], reply["purchased_icons"]["club_icon"]);
    m_GuardDays = Ints(reply, "create_club_guard_days_collections");
    m_CameAlone = reply["roomName"].TextView().empty();
    if (!m_CameAlone) return;
    CancelInvoke("Silence");
    model->SetCurrentClub(nullptr);
    if (auto* finder = object().Get<ClubFinder>()) finder->Begin(reply["create_club_coins_required"].Int());
}

void ClubSystem::OnServerJoinRoom(const ServerRoomJoinEvent& event)
{
    ClubModel* model = ClubModel::Get();
    auto entry = m_Server ? m_Server->ReadEntry(event.reply) : std::nullopt;
    if (!model || !entry || !m_Room) return;
    const Value& icons = event.reply["purchased_icons"];
    CancelInvoke("Silence");
    CallGetClubSeasonData(); // ClubShop hides the loading bar when the answer is there
    object().Get<ClubShop>()->AwaitSeason();
    model->SetCurrentClub(entry->club);
    model->SetChatMessage(std::move(entry->messages));
    model->ClubIconSettingData.Read({}, icons["club_icon"]);
    model->ClubEmotionSettingData.Read(event.reply["smile_icon_price_setting"], icons["smile_icon"]);
    model->Events = std::move(entry->events);
    model->CoinsToPointsRate = entry->coinsToPoints;
    model->LevelCoinsMulti = event.reply["level_coins_multi"].Number(1);
    if (auto* finder = object().Get<ClubFinder>()) finder->End();
    m_Room->object().SetActive(true);
    m_Room->Show();
    if (std::exchange(m_CameAlone, false))
        Invoke("Party", PartyAfter, [this] {
            if (m_Party) m_Party->SetActive(true);
            SoundManager::Instance().PlaySound(m_Cheer);
        });
}

template<class E> void ClubSystem::OnPresence(const E& event)
{
    ClubModel* model = ClubModel::Get();
    auto member = model && model->CurrentClub ? model->CurrentClub->GetClubMemberInfo(event.userID) : nullptr;
    if (!member) return;
    member->IsOnline = std::is_same_v<E, UserEnterRoom>;
    if (m_Room) m_Room->UpdateMember(member->user_id);
}

// Pages, and the way back

void ClubSystem::Open(std::string page)
{
    if (Object* found = m_Pages ? m_Pages->Child(page) : nullptr) found->SetActive(true);
}

void ClubSystem::ShowSelf()
{
    if (m_Room) m_Room->ShowSelf();
}

Object* ClubSystem::TopPage() const
{
    Object* top = nullptr;
    if (!m_Pages) return top;
    for (Object* page : m_Pages->Children())
        if (page->ActiveSelf()) top = page;
    return top;
}

bool ClubSystem::IsOnTop(const Object* part) const
{
    const Object* top = TopPage();
    return part && part->Active() && (!top || part == top || part->IsBelow(*top));
}

bool ClubSystem::ClosePage()
{
    if (!m_Pages) return false;
    if (auto* guide = object().GetBelow<UIClubTutorial>()) {
        guide->Finish();
        return true;
    }
    if (Object* page = TopPage()) {
        page->SetActive(false);
        return true;
    }
    auto* finder = object().Get<ClubFinder>();
    return (m_Room && m_Room->CloseOnTop()) || (finder && finder->Back());
}

void ClubSystem::OnClickExitBtn()
{
    ClubModel* model = ClubModel::Get();
    m_Question = ShowMessage(model && model->IsAdmin() ? "close_club" : "exit_club", [me = Ref<ClubSystem>(this)] {
        if (me && me->m_Server) me->m_Server->ExitClub();
    });
}

void ClubSystem::CloseVisit()
{
    if (m_Question) m_Question->ClosePopup();
    if (ClubModel* model = ClubModel::Get()) model->SetCurrentClub(nullptr);
    ReturnToLobby();
}

void ClubSystem::ReturnToLobby() { SocialEngine::Instance().loadView(SocialEngine::VIEW_LOBBY); }
