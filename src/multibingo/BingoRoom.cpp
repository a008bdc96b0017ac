#include "multibingo/BingoRoom.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/Localization.h"
#include "core/MusicMixer.h"
#include "core/SocialEngine.h"
#include "core/SoundManager.h"
#include "core/StoredValue.h"
#include "core/UIManager.h"
#include "core/events/Features.h"
#include "core/events/GamePlay.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "ui/PopupManager.h"
#include <algorithm>

using namespace events;

namespace {

constexpr float ShoutTime = 2.4f, PrizeRises = 1.1f; // seconds
constexpr float BeforeBanner = 3, BannerFades = 1, BannerStays = 2;
constexpr int AskEvery = 20, LongestRound = 240; // seconds
constexpr int FinalSeconds = 5;                  // of the countdown, which are counted aloud

struct OpenRoom {
    Ref<BingoRoom> room;
};

void AskForWins(int times)
{
    if (times <= 0) return;
    SocialEngine::Instance().RunLater(float(AskEvery), [times] {
        if (BingoRoom::Open()) return; // he is back
        SocialImpl::Instance().HasRoundPending = true;
        SocialImpl::Instance().CallGetClaimBonuses();
        AskForWins(times - 1);
    });
}

}

void BingoRoom::Register(ComponentTypes& types)
{
    types.Add<BingoRoom>("BingoRoom")
        .Field("game", &BingoRoom::m_GameID)
        .Field("columns", &BingoRoom::m_CardWidth)
        .Field("rows", &BingoRoom::m_CardHeight)
        .Field("zone", &BingoRoom::m_ZoneName)
        .Field("help", &BingoRoom::m_Help)
        .Field("patience", &BingoRoom::m_TimeOut)
        .Field("longestPause", &BingoRoom::m_MaxDuration)
        .Field("sendsMarks", &BingoRoom::m_SendsMarks)
        .Field("sounds", &BingoRoom::m_SoundDictionary)
        .Field("music", &BingoRoom::m_Music)
        .Field("balls", &BingoRoom::m_BallsView)
        .Field("buy", &BingoRoom::m_BuyCardView)
        .Field("cards", &BingoRoom::m_Cards)
        .Field("cardArea", &BingoRoom::m_CardArea)
        .Field("chat", &BingoRoom::m_TipsParent)
        .Field("users", &BingoRoom::m_UsersView)
        .Field("total", &BingoRoom::m_TotalInfo)
        .Field("ballCount", &BingoRoom::m_BallAmount)
        .Field("countDown", &BingoRoom::m_CountDown)
        .Field("over", &BingoRoom::m_RoundOver)
        .Field("shouts", &BingoRoom::m_Shouts)
        .Field("shout", &BingoRoom::m_ShoutPrefab)
        .Field("welcome", &BingoRoom::m_WelcomePrefab)
        .Field("enters", &BingoRoom::m_EnterRoomPrefab)
        .Field("roundStarts", &BingoRoom::m_RoundStartPrefab)
        .Field("roundOver", &BingoRoom::m_RoundOverPrefab)
        .Field("bingo", &BingoRoom::m_BingoPrefab);
}

BingoRoom* BingoRoom::Open() { return Service<OpenRoom>().room.Get(); }

// Coming in

void BingoRoom::Awake()
{
    Service<OpenRoom>().room = this;
    SocialImpl::Instance().MachineID = m_GameID;
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BingoRoom::OnRoomJoin);
    bus.AddListener(*this, &BingoRoom::OnGiveCard);
    bus.AddListener(*this, &BingoRoom::OnExistCard);
    bus.AddListener(*this, &BingoRoom::OnPrices);
    bus.AddListener(*this, &BingoRoom::OnStart);
    bus.AddListener(*this, &BingoRoom::OnOver);
    bus.AddListener(*this, &BingoRoom::OnPatterns);
    bus.AddListener(*this, &BingoRoom::OnBalls);
    bus.AddListener(*this, &BingoRoom::OnCountDown);
    bus.AddListener(*this, &BingoRoom::OnCounts);
    bus.AddListener(*this, &BingoRoom::OnGrid);
    bus.AddListener(*this, &BingoRoom::OnResponseBingo);
    bus.AddListener(*this, &BingoRoom::OnUserEnter);
    bus.AddListener(*this, &BingoRoom::OnChat);
    bus.AddListener(*this, &BingoRoom::OnEnterGame);
    bus.AddListener(*this, &BingoRoom::OnInfo);
    bus.AddListener(*this, &BingoRoom::OnFreeCards);
    bus.AddListener(*this, &BingoRoom::OnBuyCard);
    bus.AddListener(*this, &BingoRoom::OnBought);
    bus.AddListener(*this, &BingoRoom::OnCancel);
    bus.AddListener(*this, &BingoRoom::OnCancelled);
    bus.AddListener(*this, &BingoRoom::OnLeave);
    bus.AddListener(*this, &BingoRoom::OnMultiple);
}

void BingoRoom::Start()
{
    m_Voice = &object().GetOrAdd<VOSource>();
    if (m_CardArea) m_CardArea->SetActive(false);
    if (m_RoundOver) m_RoundOver->object().SetActive(false);
    UIManager::Instance().LoadState(eUIState::MultiplayerGame);
    m_Server = &object().GetOrAdd<ServerLine>().Open(std::make_unique<SFSMultiplayerServer>(m_GameID, m_ZoneName));
}

void BingoRoom::OnRoomJoin(const ServerRoomJoinEvent& event)
{
    if (event["machine_type"].TextView() != "Multiplayer" || !m_Server) return;
    m_Joined = true;
    m_Patterns = m_Server->InitGamePatterns();
    m_Detail = m_Server->GetRoomDetail();
    m_AutoPlay = m_AutoPlay || m_Detail.m_IsAuto;
    m_Balls = m_Server->IsPlaying() ? Called() : std::vector<int>();
    m_HeartTimer = 0; // a room that says nothing at all is as silent as one without balls
    if (m_UsersView) m_UsersView->LoadUsers(m_Server->GetUsers());
    m_BallsView->Show(m_Balls);
    if (m_BallAmount) m_BallAmount->SetText(std::to_string(m_Balls.size()));
    RefreshPrices();
    Tip(m_WelcomePrefab);
    OnJoined();
    Events::Instance().Raise(MultiplayerRoomInit(Table()));
    Resume();
}

void BingoRoom::OnEnterGame(const UIEnterGame& event)
{
    if (event["game_id"].Int() != m_GameID) return;
    m_Server->CheckTimePlan();
    if (m_State != GameState::Playing) Music(true);
    StoredValue<bool> known(object().Name() + "_tutorial_showed");
    if (known) return;
    known = true;
    ShowHelp();
}

void BingoRoom::ShowHelp()
{
    if (!m_Help.empty()) PopupManager::Instance().Open({.popup = m_Help});
}

// What it was doing while nobody looked is more than the screen could catch up with.
void BingoRoom::OnPause(bool paused, double secondsAway)
{
    if (!paused && m_MaxDuration > 0 && secondsAway > m_MaxDuration) SocialEngine::Instance().LoadGameView(object().Name(), m_GameID);
}

// The house plays his cards to their end; what they win waits in the lobby.
void BingoRoom::OnLeave(const ServerDisconnectEvent&)
{
    if (m_State == GameState::Wait || m_State == GameState::Playing) AskForWins(LongestRound / AskEvery);
}

// The round

bool BingoRoom::Enter(GameState state)
{
    using enum GameState;
    constexpr GameState After[]{Wait, Playing, WaitEnd, End, Ready};
    if (After[int(m_State)] != state && !(m_State == Playing && state == End)) return false;
    m_State = state;
    if (m_CardArea) m_CardArea->SetActive(state != Ready && state != End);
    if (state == Wait) m_Cards->Show(m_CardVOs);
    if (m_BuyCardView && state == Ready) m_BuyCardView->Show(m_Server->IsPlaying());
    if (m_BuyCardView && state == Wait) m_BuyCardView->Hide();
    OnEnter(state);
    return true;
}

void BingoRoom::OnGiveCard(const MultiplayerGiveCard& event)
{
    if (m_State != GameState::Ready) return;
    m_CardVOs = event.cards;
    for (rooms::CardVO& card : m_CardVOs) card.Init(m_CardHeight, m_CardWidth);
    m_CurrentMultiple = event.multiplier;
    Enter(GameState::Wait);
    Resume();
}

// Back in a round that runs, whichever came last: the room or the cards. All balls are there and marked, and nobody is told of it.
void BingoRoom::Resume()
{
    if (!m_Joined || m_State != GameState::Wait || !m_Server->IsPlaying()) return;
    Enter(GameState::Playing);
    for (const auto& card : m_Cards->Cards()) {
        Replay(*card);
        if (card->Card().bingo) card->SetBingo(false);
        OnReplayed(*card);
    }
}

void BingoRoom::Replay(RoomCard& card)
{
    for (int ball : m_Balls) card.Replay(card.Card().GetIndex(ball));
}

void BingoRoom::OnStart(const MultiplayerRoundStart&)
{
    m_Balls.clear();
    m_BingoUsers.clear();
    m_BallsView->Clear();
    m_HeartTimer = -1;
    if (m_BallAmount) m_BallAmount->SetText("0");
    if (m_CountDown) m_CountDown->object().SetActive(false);
    if (m_UsersView) m_UsersView->ClearExitUser();
    m_Patterns = m_Server->InitGamePatterns();
    Tip(m_RoundStartPrefab);
    Sound("round_start");
    Music(false);
    if (!Enter(GameState::Playing) && m_BuyCardView) m_BuyCardView->RoundStarts();
    OnRoundStart();
}

void BingoRoom::OnOver(const MultiplayerRoundOver&)
{
    Tip(m_RoundOverPrefab);
    m_BallsView->RollAway();
    if (Enter(GameState::End)) Sound("round_over");
    Music(true);
}

// The next round may be about something else.
void BingoRoom::OnPatterns(const GamePatternUpdate&)
{
    if (!m_Joined || m_State == GameState::Playing) return;
    m_Patterns = m_Server->InitGamePatterns();
    OnJoined();
}

void BingoRoom::ShowPassed(int place, int number)
{
    if (m_State != GameState::Playing || place > 2) return;
    for (const auto& card : m_Cards->Cards()) {
        int cell = card->Card().IsBingo ? -1 : card->Card().GetIndex(number);
        CardTile* tile = card->Tile(cell);
        if (!tile || tile->Selected()) continue;
        if (place == 1) tile->PassedTip();
        else card->SetHandTip(cell);
    }
}

void BingoRoom::ShowRoundOver()
{
    Sequence shows(*this);
    shows.AppendInterval(BeforeBanner);
    if (m_RoundOver) {
        shows.AppendCall([this] {
            m_RoundOver->object().SetActive(true);
            m_RoundOver->SetAlpha(0);
        });
        shows.Append(FadeTo(*m_RoundOver, 1, BannerFades)).AppendInterval(BannerStays).Append(FadeTo(*m_RoundOver, 0, BannerFades));
        shows.AppendCall([this] { m_RoundOver->object().SetActive(false); });
    }
    shows.AppendCall([this] { Ready(); });
}

void BingoRoom::OnBalls(const MultiplayerSpinBall& event)
{
    if (!m_Joined) return; // the room itself will tell of those before he came
    m_HeartTimer = 0;
    AddBalls(event.balls);
}

void BingoRoom::AddBalls(const std::vector<int>& balls)
{
    for (int number : balls) {
        if (std::ranges::count(m_Balls, number)) continue;
        m_Balls.push_back(number);
        m_BallsView->Add(number);
        if (m_BallAmount) m_BallAmount->SetText(std::to_string(m_Balls.size()));
        if (m_Voice) m_Voice->PlayOneShotVO(Clip(Localize("room_calls") + std::to_string(number)), true);
        if (m_State == GameState::Playing) SpinBall(number);
        OnBall(number, int(m_Balls.size()));
    }
}

void BingoRoom::SpinBall(int number)
{
    for (const auto& card : m_Cards->Cards()) {
        int cell = card->Card().GetIndex(number);
        if (cell < 0 || card->Card().IsBingo) continue;
        card->SetSpinBall(cell);
        if (m_AutoPlay) card->Tile(cell)->OnClick();
    }
}

void BingoRoom::SetAutoPlay(bool on)
{
    m_AutoPlay = on || m_Detail.m_IsAuto;
    if (!on || m_State != GameState::Playing) return;
    for (const auto& card : m_Cards->Cards())
        for (const auto& tile : card->Tiles())
            if (tile->Spined() && !card->Card().IsBingo) tile->OnClick();
}

void BingoRoom::OnGrid(const UIClickGrid& event)
{
    RoomCard* card = m_Cards->Find(event.uuid);
    if (!card || card->Card().IsBingo || !card->Card().SelectNumber(event.index)) return;
    if (Clip mark = m_SoundDictionary ? Clip("sounds/mark") : Clip()) card->Voice().PlayVO(mark);
    if (m_SendsMarks) m_Server->SelectNumber(event.uuid, event.index);
    OnMark(*card, event.index);
}

void BingoRoom::OnResponseBingo(const MultiplayerResponseBingo& event)
{
    if (int id = event.user["id"].Int(); !std::ranges::count(m_BingoUsers, id)) m_BingoUsers.push_back(id);
    RoomCard* own = event.isMe ? m_Cards->Find(event.cardID) : nullptr;
    if (!own) Shout(event.user, event.patternName);
    OnBingo(event, Tip(m_BingoPrefab, event.user), own);
}

// Somebody else was quicker: everybody sees it for a moment.
void BingoRoom::Shout(const Value& user, const std::string& pattern)
{
    if (!m_Shouts) return;
    for (Object* before : m_Shouts->Children()) before->Destroy();
    Object* shout = m_ShoutPrefab.Create(m_Shouts.Get());
    auto* entry = shout ? shout->GetBelow<ChatEntry>() : nullptr;
    if (!entry) return;
    entry->Show(user, Localize("room_" + pattern));
    ShowPicture(*this, user, entry->m_Picture.Get());
    shout->Destroy(ShoutTime);
}

// Buying

int BingoRoom::FreeCards(int level) const
{
    auto status = FreeGameManager::Instance().FreeCardData.GetGameSpinStatus(eUIState::MultiplayerGame, m_GameID, level);
    return status.isFree ? status.num : 0;
}

BuyPanel::Offer BingoRoom::Prices() const
{
    int levels = 0;
    for (const auto& price : m_CardPricesGroups) levels = std::max(levels, price.Level);
    return {m_CardPricesGroups, [this](int level) { return FreeCards(level); }, levels};
}

void BingoRoom::RefreshPrices()
{
    if (m_BuyCardView) m_BuyCardView->Init(Prices(), m_Server->IsPlaying());
}

void BingoRoom::OnPrices(const CardPricesUpdateEvent& event)
{
    m_CardPricesGroups = event.cardPrices;
    if (!m_BuyCardView) RefreshPrices();
    else if (m_Joined && m_State == GameState::Ready) m_BuyCardView->Refresh();
}

void BingoRoom::BuyCard(int amount, int level)
{
    BuyPanel::Offer offer = Prices();
    const rooms::CardPrice* price = rooms::FindPrice(offer.prices, level, amount);
    if (m_State != GameState::Ready || !price) return;
    double due = rooms::ToPay(price->Price, amount, FreeCards(level));
    const Storage& storage = Storage::Instance();
    bool chips = price->Type == rooms::CardPrice::chip;
    if ((chips ? storage.Chips : storage.Coins) < due) {
        Events::Instance().Raise(
            UILowBalanceSpinEvent(Table{{"action", "buyCard"}, {"type", chips ? "chip" : "coin"}, {"game_id", m_GameID}}));
        if (m_BuyCardView) m_BuyCardView->Bought(false);
        return;
    }
    Buy(amount, level);
}

void BingoRoom::Buy(int amount, int level)
{
    m_BuyCardView->Buying(amount);
    m_Server->BuyCard(amount, Multiple(level));
}

void BingoRoom::OnExistCard(const MultiplayerExistCard& event)
{
    if (m_State != GameState::Ready || !m_BuyCardView) return;
    int level = 1;
    while (level < Prices().levels && Multiple(level) != event.multiplier) ++level;
    m_BuyCardView->AlreadyBuyCard(event.amount, level);
}

// The clock, and who is there

void BingoRoom::OnCountDown(const MultiplayerCountDown& event)
{
    if (m_BuyCardView) m_BuyCardView->UpdateTimer(event.seconds);
    if (m_CountDown) {
        m_CountDown->object().SetActive(event.seconds > 0);
        m_CountDown->SetText(std::to_string(event.seconds));
        if (event.seconds <= FinalSeconds) PunchScale(m_CountDown->object(), {0.5f, 0.5f}, 0.5f, 3);
    }
    if (event.seconds > 0 && event.seconds <= FinalSeconds && m_Voice)
        m_Voice->PlayVO(Clip("sounds/one_missing_" + std::to_string(FinalSeconds + 1 - event.seconds)), {.force = true});
}

void BingoRoom::OnCounts(const MultiplayerCountCard& event)
{
    if (m_TotalInfo) m_TotalInfo->SetText(Localize("total_info", {event.users, event.cards}));
}

// Between the rounds: the balls are called into silence.
void BingoRoom::Music(bool on)
{
    MusicMixer::Instance().RequestMusic(on ? MusicRequest::MusicOf(m_Music) : std::vector<Clip>());
    if (!on) SoundManager::Instance().StopMusic();
}

void BingoRoom::Update() { Watch(app().clock.Delta()); }

void BingoRoom::Watch(float seconds)
{
    if (m_TimeOut <= 0 || !AwaitsBalls() || !m_Joined || !m_Server->IsPlaying() || m_HeartTimer < 0 || m_HeartTimer >= m_TimeOut) return;
    m_HeartTimer += seconds;
    if (m_HeartTimer >= m_TimeOut)
        Events::Instance().Raise(ServerConnectionLostEvent(Table{{"error", "Time out"}, {"is_game_play", true}}));
}

void BingoRoom::ShowPrize(const TemplateRef& label, const Object& at, const std::string& prize)
{
    Object* shown = label.Create(&at.scene().Root());
    if (!shown) return;
    shown->SetWorldPosition(at.WorldPosition());
    shown->GetBelow<Text>()->SetText(prize);
    MoveYTo(*shown, shown->Position().y + shown->Size().y, PrizeRises).SetEase(Ease::OutQuad);
    shown->Destroy(PrizeRises);
}

void BingoRoom::Sound(std::string_view key, bool force)
{
    if (!m_SoundDictionary || !m_Voice) return;
    auto found = std::ranges::find(m_SoundDictionary->sounds, key, &BingoMachineSounds::Sound::key);
    if (found != m_SoundDictionary->sounds.end()) m_Voice->PlayVO(found->clip, {.force = force});
}
