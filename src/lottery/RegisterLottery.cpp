#include "lottery/RegisterLottery.h"
#include "engine/ComponentTypes.h"
#include "lottery/DrawShow.h"
#include "lottery/Pages.h"
#include "ui/RollingAmount.h"

void RegisterLottery(ComponentTypes& types)
{
    types.Add<JogoDoBicho>("JogoDoBicho")
        .Field("pages", &JogoDoBicho::m_Views).Field("tabs", &JogoDoBicho::m_Tabs).Field("dot", &JogoDoBicho::m_RewardPoint).Field("clock", &JogoDoBicho::m_TimerRoot)
        .Field("time", &JogoDoBicho::m_Timer).Field("loading", &JogoDoBicho::m_Loading).Field("draw", &JogoDoBicho::m_DrawShow).Field("help", &JogoDoBicho::m_Help)
        .Call("OnTab", &JogoDoBicho::OnTab);
    types.Add<TicketsPage>("TicketsPage")
        .Field("held", &TicketsPage::m_TicketSliderValues).Field("stakes", &TicketsPage::m_Tickets).Field("dots", &TicketsPage::m_RedPoints).Field("clock", &TicketsPage::m_Time)
        .Field("time", &TicketsPage::m_TicketsTime).Field("video", &TicketsPage::m_AdBtnRoot).Field("videos", &TicketsPage::m_Times).Field("collect", &TicketsPage::m_GetTicketBtn)
        .Call("Choose", &TicketsPage::Choose).Call("CollectTicket", &TicketsPage::CollectTicket).Call("WatchVideo", &TicketsPage::WatchVideo);
    types.Add<GamesPage>("GamesPage").Field("wheel", &GamesPage::m_ClaimButton).Field("bet", &GamesPage::m_BetNowButton)
        .Call("OpenWheel", &GamesPage::OpenWheel).Call("OpenBets", &GamesPage::OpenBets).Call("Back", &GamesPage::Back);
    types.Add<LevelsPage>("LevelsPage").Field("prizes", &LevelsPage::m_Prizes)
        .Call("Animals", &LevelsPage::Animals).Call("Numbers", &LevelsPage::Numbers).Call("Back", &LevelsPage::Back);
    types.Add<LotteryCard>("LotteryCard").Field("icon", &LotteryCard::m_IconImage).Field("digit", &LotteryCard::m_NumberText).Field("hit", &LotteryCard::m_Hit).Field("animals", &LotteryCard::m_Animals);
    types.Add<LotteryBar>("LotteryBar").Field("cards", &LotteryBar::m_Cards).Field("light", &LotteryBar::m_LightBg);
    types.Add<BetPage>("BetPage")
        .Field("animals", &BetPage::m_AnimalCardGroup).Field("digits", &BetPage::m_NumberCardGroup).Field("bars", &BetPage::m_BetItemList)
        .Field("prize", &BetPage::m_PrizeNumberText).Field("bet", &BetPage::m_BetBtn)
        .Call("Pick", &BetPage::Pick).Call("Select", &BetPage::Select).Call("Clear", &BetPage::Clear).Call("DeleteLast", &BetPage::DeleteLast).Call("Random", &BetPage::Random)
        .Call("Bet", &BetPage::Bet).Call("Back", &BetPage::Back);
    types.Add<WheelPage>("WheelPage")
        .Field("arc", &WheelPage::m_WheelValue).Field("pointer", &WheelPage::m_PointNode).Field("score", &WheelPage::m_ScoreRoot).Field("lights", &WheelPage::m_Lights).Field("tickets", &WheelPage::m_Tickets)
        .Field("offer", &WheelPage::m_ExpectValue).Field("lost", &WheelPage::m_Result).Field("amount", &WheelPage::m_ScoreValue).Field("spin", &WheelPage::m_SpinButton)
        .Field("claim", &WheelPage::m_ClaimBtn).Field("close", &WheelPage::m_CloseBtn).Field("back", &WheelPage::m_BackBtn)
        .Field("winSound", &WheelPage::m_WinClip).Field("loseSound", &WheelPage::m_LoseClip).Field("tick", &WheelPage::m_TickClip)
        .Call("Spin", &WheelPage::Spin).Call("Claim", &WheelPage::Claim).Call("Close", &WheelPage::Close).Call("Back", &WheelPage::Back);
    types.Add<DrawRow>("DrawRow").Field("numbers", &DrawRow::m_NumberTextList).Field("winners", &DrawRow::m_UserAvatarList).Field("date", &DrawRow::m_DateText);
    types.Add<ResultsPage>("ResultsPage")
        .Field("won", &ResultsPage::m_WinResultsInfoObj).Field("state", &ResultsPage::m_NotWinResultsInfoObj).Field("bet", &ResultsPage::m_BetRoundInfoObj)
        .Field("noBet", &ResultsPage::m_NotBetRoundInfoObj).Field("prize", &ResultsPage::m_PrizeText).Field("stateText", &ResultsPage::m_StateLable)
        .Field("picture", &ResultsPage::m_StateImage).Field("pictures", &ResultsPage::m_StatePictures)
        .Field("next", &ResultsPage::m_BetTipsText).Field("collect", &ResultsPage::m_CollectButton).Field("bars", &ResultsPage::m_Bars).Field("history", &ResultsPage::m_RoundHistoryList)
        .Call("Collect", &ResultsPage::Collect);
    types.Add<DrawShow>("DrawShow")
        .Field("numbers", &DrawShow::m_Numbers).Field("bars", &DrawShow::m_Bars).Field("animals", &DrawShow::m_Animals).Field("prize", &DrawShow::m_Prize).Field("goOn", &DrawShow::m_GoOn).Field("words", &DrawShow::m_Words).Field("amount", &DrawShow::m_Amount)
        .Field("digitSound", &DrawShow::m_DigitClip).Field("winSound", &DrawShow::m_WinClip).Call("Close", &DrawShow::Close);
}
