#include "multibingo/RegisterMultibingo.h"
#include "engine/ComponentTypes.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/MiniGameTabs.h"
#include "multibingo/PatternCycler.h"

void RegisterMultibingo(ComponentTypes& types)
{
    types.Add<CardTile>("CardTile")
        .Field("mark", &CardTile::m_Mask).Field("background", &CardTile::m_Background).Field("number", &CardTile::m_Number).Field("tip", &CardTile::m_BingoTip).Field("bonus", &CardTile::m_Bonus)
        .Field("ink", &CardTile::m_Ink).Field("missing", &CardTile::m_Missing).Field("passed", &CardTile::m_Passed).Call("OnClick", &CardTile::OnClick);
    types.Add<RoomCard>("RoomCard")
        .Field("won", &RoomCard::m_Animation).Field("prize", &RoomCard::m_Prize).Field("winName", &RoomCard::m_WinName).Field("outline", &RoomCard::m_Outline)
        .Field("hand", &RoomCard::m_Hand).Field("bingo", &RoomCard::m_BingoButton).Field("free", &RoomCard::m_FreeIcon).Call("Claim", &RoomCard::Claim);
    types.Add<CardRow>("CardRow").Field("card", &CardRow::m_Template).Field("mostScale", &CardRow::m_MostScale).Field("gap", &CardRow::m_Gap);
    types.Add<BallRail>("BallRail")
        .Field("places", &BallRail::m_Places).Field("path", &BallRail::m_Path).Field("ball", &BallRail::m_Ball).Field("newest", &BallRail::m_ScaleRatio)
        .Field("seconds", &BallRail::m_AnimationTime).Field("ease", &BallRail::m_Ease);
    types.Add<BuyCardButton>("BuyCardButton")
        .Field("amount", &BuyCardButton::m_Amount).Field("price", &BuyCardButton::m_Price).Field("free", &BuyCardButton::m_Free).Field("chosen", &BuyCardButton::m_Mark)
        .Call("OnClick", &BuyCardButton::OnClick);
    types.Add<BuyPanel>("BuyPanel")
        .Field("tip", &BuyPanel::m_Tip).Field("timer", &BuyPanel::m_Timer).Field("prize", &BuyPanel::m_Prize).Field("freeCount", &BuyPanel::m_FreeCount)
        .Field("selling", &BuyPanel::m_Selling).Field("waiting", &BuyPanel::m_Waiting).Field("freeMark", &BuyPanel::m_FreeMark).Field("freeHere", &BuyPanel::m_FreeHere)
        .Field("less", &BuyPanel::m_Less).Field("more", &BuyPanel::m_More).Field("cancel", &BuyPanel::m_Cancel).Field("marks", &BuyPanel::m_Marks)
        .Call("OnLess", &BuyPanel::OnLess).Call("OnMore", &BuyPanel::OnMore).Call("OnCancel", &BuyPanel::OnCancel);
    types.Add<PatternCycler>("PatternCycler")
        .Field("markers", &PatternCycler::m_Markers).Field("name", &PatternCycler::m_Name).Field("prize", &PatternCycler::m_PrizeText).Field("left", &PatternCycler::m_BingoCountText)
        .Field("fade", &PatternCycler::m_AnimationTime).Field("every", &PatternCycler::m_SwitchInterval).Field("reduced", &PatternCycler::m_Reduced);
    types.Add<BingoRoom>("BingoRoom")
        .Field("game", &BingoRoom::m_GameID).Field("columns", &BingoRoom::m_CardWidth).Field("rows", &BingoRoom::m_CardHeight).Field("zone", &BingoRoom::m_ZoneName)
        .Field("help", &BingoRoom::m_Help).Field("patience", &BingoRoom::m_TimeOut).Field("longestPause", &BingoRoom::m_MaxDuration).Field("sendsMarks", &BingoRoom::m_SendsMarks)
        .Field("sounds", &BingoRoom::m_SoundDictionary).Field("music", &BingoRoom::m_Music).Field("balls", &BingoRoom::m_BallsView).Field("buy", &BingoRoom::m_BuyCardView)
        .Field("cards", &BingoRoom::m_Cards).Field("cardArea", &BingoRoom::m_CardArea).Field("chat", &BingoRoom::m_TipsParent).Field("users", &BingoRoom::m_UsersView)
        .Field("total", &BingoRoom::m_TotalInfo).Field("ballCount", &BingoRoom::m_BallAmount).Field("countDown", &BingoRoom::m_CountDown)
        .Field("over", &BingoRoom::m_RoundOver).Field("shouts", &BingoRoom::m_Shouts).Field("shout", &BingoRoom::m_ShoutPrefab).Field("welcome", &BingoRoom::m_WelcomePrefab).Field("enters", &BingoRoom::m_EnterRoomPrefab)
        .Field("roundStarts", &BingoRoom::m_RoundStartPrefab).Field("roundOver", &BingoRoom::m_RoundOverPrefab).Field("bingo", &BingoRoom::m_BingoPrefab);
    types.Add<MiniVideoBingoCardWinEffect>("MiniVideoBingoCardWinEffect").Field("prize", &MiniVideoBingoCardWinEffect::m_PrizeText).Field("grows", &MiniVideoBingoCardWinEffect::Destination).Field("seconds", &MiniVideoBingoCardWinEffect::Duration);
    types.Add<MiniGameTabs>("MultiplayerMiniR90Button")
        .Field("chat", &MiniGameTabs::m_ChatView).Field("machine", &MiniGameTabs::GameMachine).Field("chatButton", &MiniGameTabs::m_ChatButton).Field("gameButton", &MiniGameTabs::m_GameButton)
        .Call("ShowChat", &MiniGameTabs::ShowChat).Call("ShowGame", &MiniGameTabs::ShowGame);
}
