#include "multibingo/blackout/RegisterBlackout.h"
#include "engine/ComponentTypes.h"
#include "multibingo/blackout/Blackout.h"

void RegisterBlackout(ComponentTypes& types)
{
    types.Add<BlackoutCardTile, CardTile>("BlackoutCardTile");
    types.Add<BlackoutBall, BingoBall>("BlackoutBall").Field("timer", &BlackoutBall::m_Timer).Call("Choose", &BlackoutBall::Choose);
    types.Add<BallMarkUI>("BallMarkUI").Field("number", &BallMarkUI::m_Text).Field("mark", &BallMarkUI::m_Mark).Field("marked", &BallMarkUI::m_Marked);
    types.Add<PowerupButton>("PowerupButton").Field("icon", &PowerupButton::m_Icon).Field("button", &PowerupButton::m_Button).Call("OnClick", &PowerupButton::OnClick);
    types.Add<RaceClock>("RaceClock");
    types.Add<WaitUser>("WaitUser")
        .Field("user", &WaitUser::m_UserPanel).Field("waits", &WaitUser::m_WaitText).Field("name", &WaitUser::m_UserName).Field("picture", &WaitUser::m_UserImage)
        .Field("face", &WaitUser::m_WaitHeadUI).Field("faces", &WaitUser::m_WaitHeadIcons);
    types.Add<PartnerUI>("PartnerUI")
        .Field("name", &PartnerUI::m_UserName).Field("score", &PartnerUI::m_Score).Field("picture", &PartnerUI::m_UserImage).Field("actions", &PartnerUI::m_ActionPanel)
        .Field("action", &PartnerUI::m_Action).Field("timer", &PartnerUI::m_CountdownPanel).Field("clock", &PartnerUI::m_Countdown).Field("own", &PartnerUI::m_Own)
        .Field("car", &PartnerUI::m_Car).Field("road", &PartnerUI::m_Road);
    types.Add<BlackoutBuyCardButton>("BlackoutBuyCardButton")
        .Field("price", &BlackoutBuyCardButton::m_Price).Field("win", &BlackoutBuyCardButton::m_Win).Field("second", &BlackoutBuyCardButton::m_Second)
        .Field("racers", &BlackoutBuyCardButton::m_Racers).Field("cars", &BlackoutBuyCardButton::m_Cars).Field("free", &BlackoutBuyCardButton::m_FreeCardIcon).Field("freeCount", &BlackoutBuyCardButton::m_FreeCardText)
        .Call("OnClick", &BlackoutBuyCardButton::OnClick);
    types.Add<MessageUI>("MessageUI")
        .Field("age", &MessageUI::m_Timer).Field("reward", &MessageUI::m_Reward).Field("collect", &MessageUI::m_CollectBtn).Field("collected", &MessageUI::m_CollectedObj)
        .Field("waits", &MessageUI::m_Waits).Field("noWin", &MessageUI::m_NoWin).Call("Collect", &MessageUI::Collect);
    types.Add<BlackoutBuyView>("BlackoutBuyView")
        .Field("levels", &BlackoutBuyView::m_BuyCardButtons).Field("rounds", &BlackoutBuyView::m_MessageParent).Field("round", &BlackoutBuyView::m_Message).Field("nothing", &BlackoutBuyView::m_Nothing);
    types.Add<BlackoutRankUser>("BlackoutRankUser")
        .Field("rank", &BlackoutRankUser::m_Rank).Field("name", &BlackoutRankUser::m_UserName).Field("score", &BlackoutRankUser::m_Score).Field("reward", &BlackoutRankUser::m_Reward)
        .Field("picture", &BlackoutRankUser::m_HeadIcon).Field("won", &BlackoutRankUser::m_WinMark).Field("own", &BlackoutRankUser::m_Own);
    types.Add<BlackoutEndView>("BlackoutEndView")
        .Field("rows", &BlackoutEndView::m_Items).Field("marks", &BlackoutEndView::m_MarkNumber).Field("quick", &BlackoutEndView::m_FastMarkBinus).Field("bingos", &BlackoutEndView::m_Bingo)
        .Field("more", &BlackoutEndView::m_MultiBingo).Field("doubled", &BlackoutEndView::m_DoubleBonus).Field("penalties", &BlackoutEndView::m_Penalties).Field("total", &BlackoutEndView::m_Total)
        .Field("place", &BlackoutEndView::m_Place).Field("reward", &BlackoutEndView::m_TextReward).Field("collect", &BlackoutEndView::m_CollectBtn).Field("won", &BlackoutEndView::m_Won)
        .Call("Collect", &BlackoutEndView::Collect).Call("Close", &BlackoutEndView::Close);
    types.Add<Blackout, BingoRoom>("Blackout")
        .Field("till", &Blackout::m_BuyView).Field("seats", &Blackout::m_WaitUsers).Field("seeks", &Blackout::m_WaitView).Field("waitsForOthers", &Blackout::m_WaitEndView)
        .Field("end", &Blackout::m_EndScreen).Field("partners", &Blackout::m_Partners).Field("timer", &Blackout::m_Timer).Field("score", &Blackout::m_TextScore).Field("scoreChange", &Blackout::m_ScoreChange)
        .Field("bingoButton", &Blackout::m_BingoBtn).Field("bingoLight", &Blackout::m_BingoLight).Field("bingoMark", &Blackout::m_BingoIcon).Field("board", &Blackout::m_BallMarkView)
        .Field("numbers", &Blackout::m_BallMarks).Field("charge", &Blackout::m_ChargeBar).Field("chargeFull", &Blackout::m_ChargeFull).Field("powerUpPanel", &Blackout::m_PowerupPanel)
        .Field("powerUp", &Blackout::m_PowerupButton).Field("powerUps", &Blackout::m_PowerUpsData).Field("marker", &Blackout::m_Marker).Field("frost", &Blackout::m_Frost).Field("fire", &Blackout::m_Fire)
        .Field("gold", &Blackout::m_GoldView).Field("goldChoice", &Blackout::m_GoldSelectView).Field("goldBalls", &Blackout::m_GoldBalls).Field("goldBall", &Blackout::m_GoldBall)
        .Field("moreTime", &Blackout::m_TextAddTime).Field("stamp", &Blackout::m_Stamp)
        .Field("victory", &Blackout::m_Victory).Field("calm", &Blackout::m_Calm).Field("alarm", &Blackout::m_Alarm).Call("Bingo", &Blackout::Bingo).Call("SwitchBoard", &Blackout::SwitchBoard);
}
