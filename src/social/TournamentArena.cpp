#include "social/TournamentArena.h"
#include "account/PendingRoundPopup.h"
#include "backend/SocialImpl.h"
#include "core/CurrencySigns.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/SocialEngine.h"
#include "core/Utils.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Toggle.h"
#include "gameshell/GameMachine.h"
#include "gameshell/LevelEvents.h"
#include "gameshell/OpenGame.h"
#include "lobby/LobbyEvents.h"
#include "models/LobbyModel.h"
#include "models/TutorialManager.h"
#include "social/TournamentManager.h"
#include "ui/Countdown.h"
#include "ui/TimeAgo.h"
#include "ui/chat/ChatView.h"
#include "ui/widgets/RowList.h"
#include "ui/widgets/UIUserImage.h"
#include <algorithm>

using namespace events;

namespace {

constexpr int Avatars = 8;
constexpr float ListChanges = 2; // seconds after the moment that it tells

const LobbyButtonVO* FirstGame(const std::vector<int>& ids, bool open)
{
    for (int id : ids)
        if (const LobbyButtonVO* game = LobbyModel::Find(id); game && (!open || game->IsOpen())) return game;
    return nullptr;
}

void ShowGame(const Ref<Image>& image, const LobbyButtonVO* game)
{
    image->object().SetActive(game != nullptr);
    if (game) image->SetSprite(game->Sprite());
}

}

// The sign in the bar

void TournamentBoard::Register(ComponentTypes& types)
{
    types.Add<TournamentBoard>("TournamentBoard")
        .Field("sign", &TournamentBoard::m_Sign)
        .Field("place", &TournamentBoard::m_Place)
        .Field("time", &TournamentBoard::m_Time)
        .Call("Open", &TournamentBoard::Open);
}

void TournamentBoard::Awake() { TournamentManager::Instance().onChange.Add(*this, &TournamentBoard::Show); }
void TournamentBoard::Start() { Show(); }
void TournamentBoard::Open() { Events::Instance().Raise(UILoadTournamentArena(TournamentArena::Race)); }

void TournamentBoard::Show()
{
    const auto* race = TournamentManager::Instance().Current();
    m_Sign->SetActive(race && TutorialManager::Instance().IsFinish(TutorialManager::tournament_system));
    if (!race) return;
    const auto me = race->Me();
    m_Place->SetText(me && me->Rank > 0
            ? Utils::FormatAddOrdinal(me->Rank)
            : Localize(race->CanJoin()        ? "tournament_join"
                      : race->data->IsRunning ? "tournament_now"
                                              : "tournament_soon"));
    m_Time->Run(race->moment);
}

// The popup

void TournamentArena::Register(ComponentTypes& types)
{
    types.Add<TournamentArena, BasicPopup>("TournamentArena")
        .Field("tabs", &TournamentArena::m_Tabs)
        .Field("raceTab", &TournamentArena::m_RaceTab)
        .Field("racePage", &TournamentArena::m_RacePage)
        .Field("allPage", &TournamentArena::m_AllPage)
        .Field("minePage", &TournamentArena::m_MinePage)
        .Field("nothing", &TournamentArena::m_Nothing)
        .Field("wait", &TournamentArena::m_Wait)
        .Field("podium", &TournamentArena::m_Podium)
        .Field("ranks", &TournamentArena::m_Ranks)
        .Field("own", &TournamentArena::m_Own)
        .Field("tournaments", &TournamentArena::m_Tournaments)
        .Field("results", &TournamentArena::m_Results)
        .Field("hint", &TournamentArena::m_Hint)
        .Field("prize", &TournamentArena::m_Prize)
        .Field("price", &TournamentArena::m_Price)
        .Field("time", &TournamentArena::m_Time)
        .Field("join", &TournamentArena::m_Join)
        .Call("ShowTab", &TournamentArena::ShowTab)
        .Call("Join", &TournamentArena::Join);
}

void TournamentArena::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &TournamentArena::OnList);
    bus.AddListener(*this, &TournamentArena::OnHistory);
    bus.AddListener(*this, &TournamentArena::OnJoined);
    bus.AddListener(*this, &TournamentArena::OnRefused<UILowBalanceSpinEvent>);
    bus.AddListener(*this, &TournamentArena::OnRefused<ServerRefusedAsideEvent>);
    Ask();
    bus.AddListener(*this, &TournamentArena::OnDisconnect); // only now, as asking may first have ended a line that was broken
    auto& manager = TournamentManager::Instance();
    manager.onChange.Add(*this, &TournamentArena::ShowRace);
    bool races = manager.Current() && OpenGame::Game();
    m_RaceTab->SetActive(races);
    int first = m_Tab < 0 ? Race : m_Tab;
    m_Tabs->Choose(first == Race && !races ? All : first);
}

bool TournamentArena::HasList()
{
    return dynamic_cast<GameMachine*>(OpenGame::Game()) || SocialEngine::Instance().getCurrentViewName() == SocialEngine::VIEW_LOBBY;
}

void TournamentArena::Ask()
{
    if (auto* machine = dynamic_cast<GameMachine*>(OpenGame::Game())) machine->CallTournamentArena();
    else Events::Instance().Raise(UIGetTournamentArenaData());
}

void TournamentArena::AskSoon()
{
    if (!IsInvoking("Ask")) Invoke("Ask", ListChanges, [this] { Ask(); });
}

void TournamentArena::ShowTab(int tab)
{
    m_Tab = tab;
    m_RacePage->SetActive(tab == Race);
    m_AllPage->SetActive(tab == All);
    m_MinePage->SetActive(tab == Mine);
    m_Nothing->SetActive(false);
    m_Wait->SetActive(tab == Mine || (tab == All && m_Tournaments->Shown().empty()));
    if (tab == Race) ShowRace();
    if (tab == Mine) CallTournamentHistory();
}

void TournamentArena::ShowRace()
{
    const auto* shown = TournamentManager::Instance().Current();
    if (m_Tab != Race) return;
    m_RaceTab->SetActive(shown != nullptr);
    if (!shown) return m_Tabs->Choose(All); // it has ended meanwhile
    const TournamentData& race = *shown->data;
    m_Time->m_Prefix = race.IsRunning ? "end_in" : "tournament_starts";
    m_Time->Run(shown->moment);
    m_Prize->SetText(Utils::FormatBalance(double(race.Prize + race.GoldenPrize)));
    m_Join->object().SetActive(shown->CanJoin());
    const bool chips = race.CostsChips();
    m_Price->SetText(
        (chips ? ChipSign : CoinSign) + (" " + Utils::FormatBalance(chips ? double(race.OptInChip) : double(race.OptInCoins))));
    m_Hint->SetText(shown->CanJoin()   ? Localize("tournament_hint_join")
            : shown->ToStake() > 0     ? Localize("tournament_hint_stake", {Utils::FormatBalance(shown->ToStake())})
            : race.GetPrizeRank() == 1 ? Localize("tournament_hint_first")
                                       : Localize("tournament_hint_win", {race.GetPrizeRank()}));
    ShowRanking(race);
    m_Own->object().SetActive(!shown->CanJoin());
    m_Own->Show(race.Me().value_or(TournamentData::Player{.UID = Storage::Instance().UserID.Get()})); // perhaps no place yet
}

// Each of the best stands on the step of his rank. Whom the server gives no rank follows those before him.
void TournamentArena::ShowRanking(const TournamentData& race)
{
    for (const auto& step : m_Podium) step->object().SetActive(false);
    std::vector<TournamentData::Player> others;
    std::size_t place = 0;
    for (const auto& player : race.Ranking()) {
        place = std::max(place + 1, std::size_t(std::max(player.Rank, 0)));
        if (place <= m_Podium.size()) {
            m_Podium[place - 1]->object().SetActive(true);
            m_Podium[place - 1]->Show(player);
        } else if (!player.IsMe()) others.push_back(player); // the player has a row of his own below the list
    }
    m_Ranks->Fill<TournamentRank>(others, [](TournamentRank& row, const TournamentData::Player& player) { row.Show(player); });
}

void TournamentArena::Join()
{
    const auto* race = TournamentManager::Instance().Current();
    if (!race || !race->CanJoin()) return;
    m_Join->SetInteractable(false); // until the server has answered, or the player can't pay
    Events::Instance().Raise(UIClickJoinTournament(race->data));
}

void TournamentArena::OnJoined(const ServerJoinTournament& event)
{
    FreeJoin();
    if (!event.result) m_Hint->SetText(Localize(event.message));
}

void TournamentArena::FreeJoin() { m_Join->SetInteractable(true); }

void TournamentArena::OnList(const ServerResponseTournamentArena& event)
{
    std::vector<TournamentInfo> list = event.tournaments;
    std::ranges::stable_sort(list, {}, [](const TournamentInfo& each) { return std::pair(!each.IsRunning, each.StartSeconds); });
    m_Tournaments->Fill<TournamentItem>(list, [](TournamentItem& row, const TournamentInfo& info) { row.Show(info); });
    if (m_Tab != All) return;
    m_Wait->SetActive(false);
    m_Nothing->SetActive(list.empty());
}

// No other popup tells that the connection of the lobby is lost, so a player who waits for the list is told here.
void TournamentArena::OnDisconnect(const ServerDisconnectEvent& event)
{
    FreeJoin();
    if (!event.isLobby || m_Tab != All || !m_Wait->ActiveSelf()) return;
    ClosePopup();
    SocialImpl::TellFailure();
}

void TournamentArena::OnHistory(const SocialTournamentHistoryEvent& event)
{
    const auto& past = event.histories;
    m_Results->Fill<TournamentResult>(past, [](TournamentResult& row, const TournamentHistory& each) { row.Show(each); });
    if (m_Tab != Mine) return;
    m_Wait->SetActive(false);
    m_Nothing->SetActive(past.empty());
}

// Its rows

void TournamentRank::Register(ComponentTypes& types)
{
    types.Add<TournamentRank>("TournamentRank")
        .Field("place", &TournamentRank::m_Place)
        .Field("name", &TournamentRank::m_Name)
        .Field("won", &TournamentRank::m_Won)
        .Field("prize", &TournamentRank::m_Prize)
        .Field("picture", &TournamentRank::m_Picture)
        .Field("mine", &TournamentRank::m_Mine);
}

void TournamentRank::Show(const TournamentData::Player& player)
{
    m_Place->SetText(player.Rank > 0 ? std::to_string(player.Rank) : "-");
    m_Name->SetText(player.IsMe() ? Localize("tournament_you") : player.Name);
    m_Won->SetText(Utils::FormatBalance(double(player.CoinsEarn)));
    m_Prize->SetText(player.Prize > 0 ? Utils::FormatBalance(double(player.Prize)) : "");
    m_Mine->SetActive(player.IsMe());
    const TournamentData::Network account = player.Networks.empty() ? TournamentData::Network() : player.Networks.front();
    ShowPicture(*this, Table{{"platform", account.Type}, {"platformId", account.ID}, {"pic", account.ID}}, m_Picture.Get());
    std::size_t face = player.IsMe() ? 1 : 1 + std::hash<std::string>()(player.UID) % Avatars;
    if (!m_Picture->HasPicture()) m_Picture->SetPicture(Sprite("icons/avatar_" + std::to_string(face)));
    if (player.IsMe()) SocialImpl::Instance().GetUserPicture("me", m_Picture->Awaited());
}

void TournamentItem::Register(ComponentTypes& types)
{
    types.Add<TournamentItem>("TournamentItem")
        .Field("name", &TournamentItem::m_Name)
        .Field("prize", &TournamentItem::m_Prize)
        .Field("people", &TournamentItem::m_People)
        .Field("players", &TournamentItem::m_Players)
        .Field("game", &TournamentItem::m_Game)
        .Field("time", &TournamentItem::m_Time)
        .Field("play", &TournamentItem::m_Play)
        .Field("remind", &TournamentItem::m_Remind)
        .Call("Play", &TournamentItem::Play);
}

void TournamentItem::Show(const TournamentInfo& info)
{
    const LobbyButtonVO* game = FirstGame(info.GameIDs, true);
    m_GameID = game ? game->id : 0;
    m_Name->SetText(info.Name);
    m_Prize->SetText(Utils::FormatBalance(info.Prize));
    m_Players->SetText(std::to_string(info.UserCount));
    ShowGame(m_Game, game ? game : FirstGame(info.GameIDs, false));
    const double left = info.IsRunning ? double(info.Duration) : double(info.StartSeconds);
    m_Time->m_Prefix = info.IsRunning ? "end_in" : "tournament_starts";
    m_Time->onEnd.Clear();
    if (left > 0)
        m_Time->onEnd.Add(*this, [this] {
            if (auto* popup = object().GetAbove<TournamentArena>()) popup->AskSoon();
        });
    m_Time->Run(Storage::Instance().ServerTime + left);
    m_Play->object().SetActive(game && !OpenGame::Game());

    const TournamentReminder reminder{info.Name, m_GameID, float(app().clock.Real() + double(info.StartSeconds)), info.GameIDs};
    auto& manager = TournamentManager::Instance();
    const bool early = game && !info.IsRunning && info.StartSeconds > TournamentManager::RemindAhead;
    m_People->SetActive(!early);
    m_Remind->object().SetActive(early);
    m_Remind->onChange.Clear();
    m_Remind->SetOn(manager.IsMarked(reminder));
    m_Remind->onChange.Add(*this, [reminder](bool on) { TournamentManager::Instance().Mark(reminder, on); });
}

void TournamentItem::Play()
{
    const LobbyButtonVO* game = LobbyModel::Find(m_GameID);
    if (!game) return;
    Events::Instance().Raise(UILobbyButtonClicked(*game));
    if (auto* popup = object().GetAbove<TournamentArena>()) popup->ClosePopup();
}

void TournamentResult::Register(ComponentTypes& types)
{
    types.Add<TournamentResult>("TournamentResult")
        .Field("name", &TournamentResult::m_Name)
        .Field("when", &TournamentResult::m_When)
        .Field("place", &TournamentResult::m_Place)
        .Field("prize", &TournamentResult::m_Prize)
        .Field("game", &TournamentResult::m_Game)
        .Field("collect", &TournamentResult::m_Collect)
        .Field("paid", &TournamentResult::m_Paid)
        .Call("Collect", &TournamentResult::Collect);
}

void TournamentResult::Show(const TournamentHistory& past)
{
    m_Name->SetText(past.Name);
    m_Place->SetText(past.Rank > 0 ? Utils::FormatAddOrdinal(past.Rank) : "-");
    m_Prize->SetText(Utils::FormatBalance(past.Prize));
    m_When->SetText(past.Date > 0 ? TimeAgo(past.Date) : "");
    ShowGame(m_Game, FirstGame(past.GameIDs, false));
    m_PendingRound = past.PendingRoundID;
    m_Collect->object().SetActive(past.Waits());
    m_Paid->SetActive(past.Prize > 0 && past.IsGet);
    m_Collect->SetInteractable(true);
}

void TournamentResult::Collect()
{
    m_Collect->SetInteractable(false);
    TournamentManager::Instance().Forget(m_PendingRound);
    PendingRoundPopup::Collect(m_PendingRound).OnEnd(*this, [this](Request::Result result) {
        m_Collect->SetInteractable(result != Request::Result::Ok); // the list that comes now shows it as paid
        CallTournamentHistory();
    });
}

Request& CallTournamentHistory()
{
    return SocialImpl::Instance().Query("get_tournament_history").Ok([](Reply& reply) {
        QA::Log("OnApiTournamentHistory!");
        SocialTournamentHistoryEvent event;
        event.histories = ReadTournamentHistory(reply.data["tournaments_history"]);
        Events::Instance().Raise(event);
    });
}
