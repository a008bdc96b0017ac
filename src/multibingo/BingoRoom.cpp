#include "multibingo/BingoRoom.h"
#include "backend/SocialImpl.h"
#include "core/Curtain.h"
#include "core/MusicMixer.h"
#include "core/SocialEngine.h"
#include "core/SoundManager.h"
#include "core/UIManager.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "multibingo/AwayWins.h"
#include "ui/PopupManager.h"
#include "ui/Stage.h"
#include <algorithm>

using namespace events;

namespace {

constexpr int FinalSeconds = 5;       // of the countdown, which are counted aloud
constexpr float LongestSecond = 2.5f; // from one number of the countdown to the next

struct OpenRoom {
    Ref<BingoRoom> room;
};

}

void BingoRoom::Register(ComponentTypes& types)
{
    types.Add<BingoRoom>("BingoRoom")
        .Field("game", &BingoRoom::m_GameID)
        .Field("zone", &BingoRoom::m_ZoneName)
        .Field("columns", &BingoRoom::m_CardWidth)
        .Field("rows", &BingoRoom::m_CardHeight)
        .Field("sendsMarks", &BingoRoom::m_SendsMarks)
        .Field("longestPause", &BingoRoom::m_MaxDuration)
        .Field("help", &BingoRoom::m_Help)
        .Field("music", &BingoRoom::m_Music)
        .Field("sounds", &BingoRoom::m_SoundDictionary)
        .Field("cards", &BingoRoom::m_Cards)
        .Field("cardArea", &BingoRoom::m_CardArea)
        .Field("countDown", &BingoRoom::m_CountDown);
}

BingoRoom* BingoRoom::Open() { return Service<OpenRoom>().room.Get(); }

// Coming in

void BingoRoom::Awake()
{
    Service<OpenRoom>().room = this;
    SocialImpl::Instance().MachineID = m_GameID;
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BingoRoom::OnRoomJoin);
    bus.AddListener(*this, &BingoRoom::OnEnterGame);
    bus.AddListener(*this, &BingoRoom::OnGiveCard);
    bus.AddListener(*this, &BingoRoom::OnCountDown);
    bus.AddListener(*this, &BingoRoom::OnStart);
    bus.AddListener(*this, &BingoRoom::OnBalls);
    bus.AddListener(*this, &BingoRoom::OnGrid);
    bus.AddListener(*this, &BingoRoom::OnCall);
    bus.AddListener(*this, &BingoRoom::OnBuy);
    bus.AddListener(*this, &BingoRoom::OnResponseBingo);
    bus.AddListener(*this, &BingoRoom::OnOver);
    bus.AddListener(*this, &BingoRoom::OnPatterns);
    bus.AddListener(*this, &BingoRoom::OnChat);
    bus.AddListener(*this, &BingoRoom::OnInfo);
    bus.AddListener(*this, &BingoRoom::OnLeave);
    bus.AddListener(*this, &BingoRoom::OnLost);
    bus.AddListener(*this, &BingoRoom::OnMultiple);
    bus.AddListener(*this, &BingoRoom::OnOutOfStep);
}

void BingoRoom::Start()
{
    m_Voice = &object().GetOrAdd<VOSource>();
    if (m_CardArea) m_CardArea->SetActive(false);
    UIManager::Instance().LoadState(eUIState::MultiplayerGame);
    Balls().Rail().moved = [this](int place, int number) {
        if (PointsAtMissed()) Cards().PointAtMissed(number, place);
    };
    m_Server = &object().GetOrAdd<ServerLine>().Open(std::make_unique<SFSMultiplayerServer>(m_GameID, m_ZoneName));
}

void BingoRoom::OnRoomJoin(const ServerRoomJoinEvent& event)
{
    if (!event.reply || !m_Server) return; // a machine beside the room has opened
    m_Joined = true;
    m_BuysAhead = false;
    m_Patterns = m_Server->InitGamePatterns();
    m_Detail = m_Server->GetRoomDetail();
    m_AutoPlay = m_AutoPlay || m_Detail.m_IsAuto;
    Balls().Show(m_Server->IsPlaying() ? Called() : std::vector<int>());
    Till().Refresh();
    News().EnterRoom(m_Server->GetUsers());
    OnJoined();
    Events::Instance().Raise(MultiplayerRoomInit());
    ReturnToRound();
}

// Whoever comes in is told what the room is about. Cards that he still has are more urgent.
void BingoRoom::OnEnterGame(const UIEnterGame& event)
{
    if (event.game_id != m_GameID) return;
    m_Server->CheckTimePlan();
    if (m_State != GameState::Playing) Music(true);
    if (!IsExpected()) m_Greeting = ShowHelp();
}

BasicPopup* BingoRoom::ShowHelp() { return m_Help.empty() ? nullptr : PopupManager::Instance().Open({.popup = m_Help}); }

// After a long pause the room has done more than the screen could catch up with.
void BingoRoom::OnPause(bool paused, double secondsAway)
{
    if (!paused && m_MaxDuration > 0 && secondsAway > m_MaxDuration) EnterAnew();
}

// The player sees the room as he left it until it is there again.
void BingoRoom::EnterAnew() const
{
    SocialEngine::Instance().LoadGameView(object().Name(), m_GameID);
    Curtain::Instance().Hold();
}

bool BingoRoom::HasCards() const { return (m_State != GameState::Ready && m_State != GameState::End) || Till().HasCards(); }

void BingoRoom::ExpectWins() { AwayWins::Expect(); }

// The round

bool BingoRoom::Enter(GameState state)
{
    using enum GameState;
    constexpr GameState Next[]{Wait, Playing, WaitEnd, End, Ready}; // after each state
    if (Next[int(m_State)] != state && !(m_State == Playing && state == End)) return false;
    m_State = state;
    auto* end = object().Get<RoundEnd>(); // without one the room has an end of its own, in place of the cards
    if (m_CardArea) m_CardArea->SetActive(state != Ready && (state != End || end));
    switch (state) {
    case Wait:
        Stage::Instance().Enter(*this, Act::Round); // what would come now could still cover the first balls
        m_Cards->Show(m_CardVOs);
        Till().Close();
        break;
    case Playing:
    case WaitEnd: break;
    case End:
        for (const auto& card : m_Cards->Cards()) card->RoundOver();
        if (end) end->Show();
        break;
    case Ready:
        if (!m_Server->IsPlaying()) Balls().RollAway();
        Stage::Instance().Leave(*this); // the player has seen the end
        Till().Open();
        break;
    }
    OnEnter(state);
    return true;
}

void BingoRoom::OnBuy(const UIClickBuyCard&)
{
    if (m_State == GameState::Ready) m_BuysAhead = m_Server->IsPlaying() && !PlaysAtOnce();
}

void BingoRoom::OnGiveCard(const MultiplayerGiveCard& event)
{
    if (m_State == GameState::End) m_Dealt = event;
    if (m_State != GameState::Ready) return;
    m_CardVOs = event.cards;
    for (rooms::CardVO& card : m_CardVOs) card.Init(m_CardHeight, m_CardWidth);
    m_BoughtMultiple = event.multiplier;
    Enter(GameState::Wait);
    if (!m_BuysAhead) ReturnToRound();
}

void BingoRoom::Ready()
{
    Enter(GameState::Ready);
    if (auto dealt = std::exchange(m_Dealt, {})) OnGiveCard(*dealt);
}

// Back in a running round, once both the room and the cards are there. All balls are marked, and the server isn't told of it.
void BingoRoom::ReturnToRound()
{
    if (!m_Joined || m_State != GameState::Wait || !m_Server->IsPlaying()) return;
    Enter(GameState::Playing);
    if (m_Greeting) m_Greeting->ClosePopup(); // his cards have come after it
    for (const auto& card : m_Cards->Cards()) {
        Replay(*card);
        if (card->Card().bingo) card->SetBingo(false);
        OnReplayed(*card);
    }
    m_Server->Returned();
}

void BingoRoom::Replay(RoomCard& card)
{
    for (int ball : Balls().Drawn()) card.Replay(card.Card().GetIndex(ball));
}

void BingoRoom::OnCountDown(const MultiplayerCountDown& event)
{
    bool final = event.seconds <= FinalSeconds;
    if (m_CountDown) {
        m_CountDown->object().SetActive(event.seconds > 0 && m_State != GameState::End && !Till().HasCards());
        CancelInvoke("Count Down");
        Invoke("Count Down", LongestSecond, [this] { m_CountDown->object().SetActive(false); }); // the line may have broken
        m_CountDown->SetText(std::to_string(event.seconds));
        if (final) PunchScale(m_CountDown->object(), {0.5f, 0.5f}, 0.5f, 3);
    }
    if (final && event.seconds > 0 && m_Voice)
        m_Voice->PlayVO(Clip("sounds/one_missing_" + std::to_string(FinalSeconds + 1 - event.seconds)), {.force = true});
}

void BingoRoom::OnStart(const MultiplayerRoundStart&)
{
    m_BuysAhead = false;
    Balls().BeginRound();
    if (m_CountDown) m_CountDown->object().SetActive(false);
    m_Patterns = m_Server->InitGamePatterns();
    News().RoundStarts();
    Sound("round_start");
    Music(false);
    if (!Enter(GameState::Playing)) Till().RoundStarts();
    OnRoundStart();
}

void BingoRoom::OnOver(const MultiplayerRoundOver&)
{
    m_Dealt.reset();
    News().RoundEnds();
    if (Enter(GameState::End)) Sound("round_over");
    else Balls().RollAway();
    Music(true);
}

// The next round may be about something else.
void BingoRoom::OnPatterns(const GamePatternUpdate&)
{
    if (!m_Joined || m_State == GameState::Playing) return;
    m_Patterns = m_Server->InitGamePatterns();
    OnJoined();
}

void BingoRoom::OnBalls(const MultiplayerSpinBall& event)
{
    if (!m_Joined) return; // the room will tell of earlier balls
    Balls().StopWaiting();
    AddBalls(event.balls);
}

void BingoRoom::AddBalls(const std::vector<int>& balls)
{
    for (int number : balls) {
        if (!Balls().Add(number)) continue;
        if (m_State == GameState::Playing) SpinBall(number);
        OnBall(number, int(Balls().Drawn().size()));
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

// Marks and wins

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
    if (m_SoundDictionary) card->Voice().PlayVO(Clip("sounds/mark"));
    if (m_SendsMarks) m_Server->SelectNumber(event.uuid, event.index);
    OnMark(*card, event.index);
}

void BingoRoom::OnCall(const UIClickBingo& event)
{
    if (RoomCard* card = m_Cards->Find(event.uuid); card && card->Card().IsBingo) m_Server->Bingo(card->Card());
}

void BingoRoom::OnResponseBingo(const MultiplayerResponseBingo& event)
{
    RoomCard* own = event.isMe ? m_Cards->Find(event.cardID) : nullptr;
    Object* line = IsNews(event) ? News().Bingo(event, own != nullptr) : nullptr;
    OnBingo(event, line, own);
}

// What is heard

// The room is silent while balls are called.
void BingoRoom::Music(bool on)
{
    MusicMixer::Instance().RequestMusic(on ? MusicRequest::MusicOf(m_Music) : std::vector<Clip>());
    if (!on) SoundManager::Instance().StopMusic();
}

void BingoRoom::Sound(std::string_view key, bool force)
{
    if (!m_SoundDictionary || !m_Voice) return;
    auto found = std::ranges::find(m_SoundDictionary->sounds, key, &BingoMachineSounds::Sound::key);
    if (found != m_SoundDictionary->sounds.end()) m_Voice->PlayVO(found->clip, {.force = force});
}

void BingoRoom::Update()
{
    if (m_Joined && m_Server->IsPlaying() && AwaitsBalls()) Balls().Await(app().clock.Delta());
    if (bool has = HasCards(); !std::exchange(m_HadCards, has) && has) AwayWins::Remember();
}
