#include "multibingo/RegisterMultibingo.h"
#include "engine/ComponentTypes.h"
#include "multibingo/AwayWins.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/MiniGameTabs.h"
#include "multibingo/PatternCycler.h"
#include "ui/LobbyEntry.h"

void RegisterMultibingo(ComponentTypes& types)
{
    types.Register<CardTile, RoomCard, CardRow, BallRail, BuyCardButton, BuyPanel, PatternCycler, RoomTill, RoomBalls, RoomNews, RoundEnd,
        BingoRoom, MiniVideoBingoCardWinEffect, MiniGameTabs>();
    LobbyEntry::Instance().Set("wins of live rooms", AwayWins::Resume);
}
