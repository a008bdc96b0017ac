#include "bingo/engine/PatternGames.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "core/MachineSounds.h"
#include "core/MusicMixer.h"
#include "engine/App.h"
#include "engine/Button.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BarCommands.h"
#include "gameshell/Presses.h"

namespace {
constexpr const char* Name = "pattern game";            // holds the draw and the round
constexpr float UntilWordsFly = 0.1f, LongestWords = 8; // seconds
constexpr float CountsFor = 1;
}

void PatternGame::Register(ComponentTypes& types)
{
    types.Add<PatternGame>("PatternGame")
        .Field("key", &PatternGame::m_Key)
        .Field("pattern", &PatternGame::m_Pattern)
        .Field("afterLastBall", &PatternGame::m_AfterLastBall)
        .Field("announcement", &PatternGame::m_Announcement)
        .Field("onCard", &PatternGame::m_OnCard)
        .Field("announcementSeconds", &PatternGame::m_AnnouncementSeconds)
        .Field("announcementSound", &PatternGame::m_AnnouncementSound)
        .Field("music", &PatternGame::m_Music)
        .Field("hidesBar", &PatternGame::m_HidesBar)
        .Field("end", &PatternGame::m_End)
        .Field("total", &PatternGame::m_Total)
        .Field("before", &PatternGame::m_Before)
        .Field("roundWin", &PatternGame::m_RoundWin);
}

void PatternGame::ShowEnd(double won)
{
    if (m_End) m_End->SetActive(true);
    const auto* machine = BingoMachine::GetInstance();
    const double round = machine ? machine->GetTotalPrize() : won;
    if (m_Total) m_Total->RollFromZero(won, CountsFor);
    if (m_Before) m_Before->RollFromZero(round - won, CountsFor);
    if (m_RoundWin) m_RoundWin->RollFromZero(round, CountsFor);
}

void PatternGame::Finish()
{
    if (auto* games = object().GetAbove<PatternGames>()) games->Finished(*this);
}

// It must hear the server's events before the balls do, as these may land at once.
void PatternGames::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &PatternGames::onSpin);
    bus.AddListener(*this, &PatternGames::onBall);
    bus.AddListener(*this, &PatternGames::onNumber);
    bus.AddListener(*this, &PatternGames::onLastBall);
    bus.AddListener(*this, &PatternGames::onLogin);
}

void PatternGames::Start()
{
    m_Machine = object().Get<BingoMachine>();
    for (PatternGame* view : object().GetAllBelow<PatternGame>(Inactive::Include)) m_Games.push_back({view});
    if (auto* cards = m_Machine->Board().Cards()) cards->m_CardsMarked.Add(*this, &PatternGames::onMarked);
}

// What the server tells

void PatternGames::onSpin(const events::ServerSpinEvent& e)
{
    Reset();
    Read(e.reply);
}

void PatternGames::Read(const Value& reply)
{
    for (Game& game : m_Games) {
        const Value& told = reply[game.view->m_Key];
        const bool mayOpen = game.state == State::Quiet || (game.state == State::Over && told != game.told);
        auto worth = told && mayOpen ? game.view->Take(reply) : std::nullopt;
        if (!worth) continue;
        game.told = told;
        game.worth = *worth;
        game.state = State::Told;
        m_Machine->Gate().Hold(Name);
    }
}

// When they open

template<class If> void PatternGames::Win(If opens)
{
    bool any = false;
    for (Game& game : m_Games) {
        if (game.state != State::Told || !opens(game)) continue;
        game.state = State::Won;
        any = true;
    }
    if (!any) return;
    if (auto* balls = m_Machine->Board().Balls()) balls->Hold(Name);
    if (!Playing()) Next();
}

void PatternGames::onMarked()
{
    Win([this](const Game& game) { return !game.view->m_AfterLastBall && Complete(game); });
}

void PatternGames::onLastBall(const events::GPLastBallArrivedEvent&)
{
    Win([](const Game&) { return true; });
}

bool PatternGames::Complete(const Game& game) const { return m_Machine->Board().Cards()->Round().CardWith(game.view->m_Pattern) >= 0; }
bool PatternGames::Comes() const
{
    return std::ranges::any_of(m_Games, [this](const Game& game) {
        return game.state == State::Open || game.state == State::Won || (game.state == State::Told && Complete(game));
    });
}

void PatternGames::Next()
{
    auto won = std::ranges::find(m_Games, State::Won, &Game::state);
    if (won == m_Games.end()) {
        if (auto* balls = m_Machine->Board().Balls()) balls->Release(Name);
        if (!std::ranges::count(m_Games, State::Told, &Game::state)) m_Machine->Gate().Release(Name);
        return;
    }
    m_Open = int(won - m_Games.begin());
    won->state = State::Open;
    auto& bus = Events::Instance();
    bus.Raise(events::UIStopAutoClicked()); // he has something to do
    bus.Raise(events::UIStopBuyAllEBClicked());
    bus.Raise(events::SetBingoButtonsState(false));
    m_Opening = StartRoutine(Announce());
}

// The words for a great pattern have the screen first.
Routine PatternGames::Announce()
{
    co_await Seconds(UntilWordsFly);
    const double end = app().clock.Game() + LongestWords;
    co_await Until([this, end] { return !m_Machine->Board().WordsFly() || app().clock.Game() > end; });
    const PatternGame& view = *m_Games[std::size_t(m_Open)].view;
    MachineSounds::Say(*this, view.m_AnnouncementSound);
    Object* place = &object();
    CardManager& cards = *m_Machine->Board().Cards();
    if (int card = view.m_OnCard ? cards.Round().CardWith(view.m_Pattern) : -1; card >= 0) {
        bool large = !cards.Mirrors().empty() && cards.Mirrors()[0];
        if (large) cards.Enlarge(card);
        place = (large ? cards.Mirrors()[0] : cards.CardList()[std::size_t(card)])->m_EffectFrontLayer.Get();
    }
    m_Announcement = view.m_Announcement ? view.m_Announcement.Create(place ? place : &object()) : nullptr;
    if (auto* button = m_Announcement ? m_Announcement->GetBelow<Button>() : nullptr) button->onClick.Add(*this, &PatternGames::Open);
    co_await Seconds(view.m_AnnouncementSeconds);
    Open();
}

void PatternGames::EndAnnouncement()
{
    StopRoutine(m_Opening);
    if (m_Announcement) m_Announcement->Destroy();
    m_Announcement = nullptr;
}

void PatternGames::Open()
{
    EndAnnouncement();
    if (!Playing() || m_Games[std::size_t(m_Open)].view->object().ActiveSelf()) return;
    Game& game = m_Games[std::size_t(m_Open)];
    PatternGame& view = *game.view;
    m_Machine->Board().Cards()->Round().AddBonus(game.worth);
    game.worth = 0;
    if (view.m_HidesBar) Events::Instance().Raise(events::UIBonusGame(true));
    if (!view.m_Music.empty()) MusicRequest::PlayFor(*this, view.m_Music);
    view.object().SetActive(true);
    view.Play();
}

// When they are over

void PatternGames::Finished(PatternGame& view)
{
    if (!Playing() || m_Games[std::size_t(m_Open)].view.Get() != &view) return;
    Close();
    Events::Instance().Raise(events::UpdateTotalWin(m_Machine->GetTotalPrize(), 1));
    m_Machine->CallBonusOver();
    Next();
}

void PatternGames::Close()
{
    EndAnnouncement();
    if (!Playing()) return;
    Game& game = m_Games[std::size_t(std::exchange(m_Open, -1))];
    game.state = State::Over;
    if (!game.view) return;
    game.view->object().SetActive(false);
    if (game.view->m_HidesBar) Events::Instance().Raise(events::UIBonusGame(false));
    Events::Instance().Raise(events::SetBingoButtonsState(true));
    if (!game.view->m_Music.empty()) MusicRequest::PlayFor(*this);
}

void PatternGames::GiveUp()
{
    Close();
    for (Game& game : m_Games) {
        if (game.state == State::Quiet) continue;
        m_Machine->Board().Cards()->Round().AddBonus(std::exchange(game.worth, 0));
        game.state = State::Over;
    }
}

void PatternGames::Reset()
{
    Close();
    for (Game& game : m_Games) {
        game.state = State::Quiet;
        game.worth = 0;
    }
}
