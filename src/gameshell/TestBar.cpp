#include "gameshell/TestBar.h"
#include "backend/LevelEvents.h"
#include "core/RegisterCore.h"
#include "core/UIManager.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/RegisterGameShell.h"
#include "ui/RegisterUI.h"

TestBar::TestBar(const char* bar, std::string login) : template_(bar)
{
    RegisterCore(app.types);
    RegisterUI(app.types);
    RegisterGameShell(app.types);
    backend.SignIn(login);
    SocialImpl::Instance().MachineID = 39;
}

void TestBar::Bind(IGame& game)
{
    auto isFor = [this](const char* games) { return template_.find(games) != std::string::npos; };
    UIManager::Instance().CurrentMode = isFor("Slots") ? eUIState::SlotsGame : isFor("Poker") ? eUIState::PokerGame : eUIState::Game;
    Object* shown = app.templates.Create(template_, &app.scene.Root());
    bar = shown->GetBelow<GameUIController>(Inactive::Include);
    OpenGame::Set(game);
    app.Step();
    Tell<events::SocialMachineBetStepsUpdate>();
}

void TestBar::Tap(const std::string& button)
{
    app.Tap(button);
    app.Step();
}

void TestBar::RoundOver(double win, std::function<void(events::ServerRoundOverResponseEvent&)> more)
{
    Tell<events::ServerRoundOverResponseEvent>([&](auto& event) {
        event.totalWin = win;
        if (more) more(event);
    });
}

void TestBar::Hold(TestMachine& machine, const char* choice)
{
    machine.status.phase = Phase::Held;
    machine.status.choice = choice;
    app.Step();
}

void TestBar::Offer(TestMachine& machine, GameStatus::Ball ball, double price)
{
    using enum GameStatus::Ball;
    machine.status = {.phase = ball == None ? Phase::Closing : Phase::Offered, .ball = ball, .price = price};
    if (ball == None) Tell<events::GPNoExtraBallExpected>();
    else if (ball == Extra) Tell<events::GPExtraBallExpected>();
    else Tell<events::GPMegaBallExpected>();
}
