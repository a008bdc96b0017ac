#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/RegisterBingo.h"
#include "core/RegisterCore.h"
#include "core/events/Rounds.h"
#include "engine/TestApp.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/OpenGame.h"
#include "gameshell/Presses.h"
#include "gameshell/RegisterGameShell.h"
#include "ui/RegisterUI.h"
#include <gtest/gtest.h>

// Cards beside a game of another kind: no machine, no server, no bar.
TEST(BingoBoard, ShowsWinsWithoutAMachine)
{
    TestApp app;
    RegisterCore(app.types);
    RegisterUI(app.types);
    RegisterGameShell(app.types);
    RegisterBingoEngine(app.types);
    Object& cage = app.scene.Root().AddSleepingChild("Cage");
    auto& board = cage.Add<BingoBoard>();
    board.m_RulesID = 39;
    board.m_Bet = 20;
    Object& cards = cage.AddChild("Cards");
    auto& manager = cards.Add<CardManager>();
    app.templates.Create("bingo/engine/card", &cards);
    cage.Wake();
    app.Step();
    ASSERT_EQ(manager.CardList().size(), 1u);

    const bingo::Machine& rules = board.Rules();
    std::vector<int> numbers, drawn;
    for (int cell = 0; cell < rules.CellCount(); ++cell) numbers.push_back(cell + 1);
    const bingo::Pattern& line = rules.patterns[0];
    for (int number : numbers)
        if (line.cells.front().cells >> (number - 1) & 1) drawn.push_back(number);
    events::ServerLoginEvent login;
    login.cardNumbers = numbers;
    Events::Instance().Raise(login);
    events::ServerSpinEvent draw;
    draw.numbers = drawn;
    Events::Instance().Raise(draw);
    Events::Instance().Raise(events::UIStopClicked());
    EXPECT_EQ(manager.GetCardsTotalPrize(), 20 * line.prize);
    EXPECT_FALSE(OpenGame::Game());
}
