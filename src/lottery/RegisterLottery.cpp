#include "lottery/RegisterLottery.h"
#include "engine/ComponentTypes.h"
#include "lottery/DrawShow.h"
#include "lottery/Pages.h"
#include "ui/RollingAmount.h"

void RegisterLottery(ComponentTypes& types)
{
    types.Register<JogoDoBicho, TicketsPage, GamesPage, LevelsPage, LotteryCard, LotteryBar, BetPage, WheelPage, DrawRow, ResultsPage,
        DrawShow>();
}
