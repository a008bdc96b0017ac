#pragma once
#include "backend/TestBackend.h"
#include "core/Events.h"
#include "core/events/LowBalance.h"
#include "core/events/Rounds.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "gameshell/GameUIController.h"
#include "gameshell/IMachine.h"
#include "gameshell/OpenGame.h"
#include "gameshell/Presses.h"
#include <concepts>
#include <functional>
#include <string>
#include <vector>

// A game without a server: notes what its bar asks of it, and goes on when it hears what a server would say.
template<class Game> class TestGame : public Game, public Tracked {
public:
    TestGame()
    {
        auto& bus = Events::Instance();
        bus.AddListener(*this, &TestGame::onBet);
        bus.AddListener(*this, &TestGame::onJackpot);
        bus.AddListener(*this, &TestGame::Enter<events::ServerSpinEvent, Phase::Playing>);
        bus.AddListener(*this, &TestGame::Enter<events::ServerEBEvent, Phase::Playing>);
        bus.AddListener(*this, &TestGame::Enter<events::ServerRoundOverResponseEvent, Phase::Idle>);
        bus.AddListener(*this, &TestGame::Enter<events::ServerInternalError, Phase::Idle>);
    }

    int GameID() const override { return 39; }
    const GameStatus& Status() const override { return status; }
    int CurrentBet() const override { return bet; }
    bool AutoMode() const override { return autoMode; }
    void SetAutoMode(bool on) override
    {
        if (on) Events::Instance().Raise(events::GBAutoPlay());
        autoMode = on;
    }
    bool CallSpin() override { return status.phase == Phase::Idle && Note("spin"); }
    void PlayOn() override { m_Asked.push_back("play on"); }
    double GetTotalPrize() const override { return prize; }

    GameStatus status;
    int bet = 1, units = 4;
    double prize = 0;
    bool autoMode = false, affords = true;
    std::vector<std::string> Asked() { return std::exchange(m_Asked, {}); } // what the bar has asked for since the last time

protected:
    bool Note(const char* what)
    {
        if (affords) {
            m_Asked.push_back(what);
            status.phase = Phase::Asked;
        } else Events::Instance().Raise(events::UILowBalanceSpinEvent("coin", what, GameID()));
        return affords;
    }

private:
    template<class Event, Phase Next> void Enter(const Event&) { status.phase = Next; }
    void onBet(const events::GBBetChangeEvent& event) { bet = event.bet; }
    void onJackpot(const events::ServerJackpotWinEvent& event) { status.jackpot = event.jackpotWinAmount; }
    std::vector<std::string> m_Asked;
};

class TestReels final : public TestGame<IGame> {
public:
    int Units() const override { return units; }
};

class TestMachine final : public TestGame<IMachine> {
public:
    int Units() const override { return units; }
    bool CallExtraBall() override { return status.phase == Phase::Offered && Note("extra ball"); }
    bool CallMegaBall() override { return status.phase == Phase::Offered && Note("mega ball"); }
    void CallEBWithSavings() override { Note("savings"); }
    void OnUIEBCollect() override
    {
        if (status.phase == Phase::Offered) Note("collect");
    }
    void OnUIChangeNumber() override { Note("numbers"); }
    double GetTotalPossible() const override { return possible; }
    std::vector<CardWin> CardWins() const override { return wins; }

    double possible = 0;
    std::vector<CardWin> wins;
};

// A signed-in player at a game with its bar.
struct TestBar {
    explicit TestBar(const char* bar = "gameshell/GameUserBar", std::string login = {});
    void Bind(IGame& game);           // shows the bar with this game; its bet steps have come
    template<class Event> void Tell() // raises the event, and lets a frame pass
    {
        Events::Instance().Raise(Event());
        app.Step();
    }
    void Tell(const GameEvent& event)
    {
        Events::Instance().Raise(event);
        app.Step();
    }
    template<class Event, std::invocable<Event&> Fill> void Tell(Fill fill)
    {
        Event event;
        fill(event);
        Events::Instance().Raise(event);
        app.Step();
    }
    void Tap(const std::string& button); // taps a button, and lets a frame pass
    void RoundOver(double win = 0, std::function<void(events::ServerRoundOverResponseEvent&)> more = {});
    void Hold(TestMachine& machine, const char* choice); // the player must choose something before the round goes on
    // The last ball has landed, and the player may buy one more.
    void Offer(TestMachine& machine, GameStatus::Ball ball, double price = 100);

    TestApp app;
    TestBackend backend;
    std::string template_;
    Ref<GameUIController> bar;
};
