#include "bingo/themes/ring_champion/RegisterRingChampion.h"
#include "bingo/themes/ring_champion/ChampionMeter.h"
#include "bingo/themes/ring_champion/FilipinoBingo.h"
#include "bingo/themes/ring_champion/FilipinoBingoBonusRound.h"
#include "engine/ComponentTypes.h"

void RegisterRingChampion(ComponentTypes& types)
{
    types.Add<FilipinoBingo, BingoMachine>("FilipinoBingo")
        .Field("champion", &FilipinoBingo::m_BonusRound).Field("enterSound", &FilipinoBingo::m_BonusRoundEnterAC).Field("panels", &FilipinoBingo::m_PanelParent);
    types.Add<ChampionMeter>("ChampionMeter")
        .Field("fill", &ChampionMeter::m_SterySliderImage).Field("percent", &ChampionMeter::m_SterySliderText).Field("ripe", &ChampionMeter::m_Ripe)
        .Field("seconds", &ChampionMeter::m_SterySpeed).Field("low", &ChampionMeter::m_RedColor).Field("green", &ChampionMeter::m_GreenColor);
    types.Add<FilipinoBingoBonusRound>("FilipinoBingoBonusRound")
        .Field("boss", &FilipinoBingoBonusRound::m_Boss).Field("announced", &FilipinoBingoBonusRound::m_StartPopup).Field("game", &FilipinoBingoBonusRound::m_MiniGame)
        .Field("fast", &FilipinoBingoBonusRound::m_FastBtn).Field("won", &FilipinoBingoBonusRound::m_ValueObj).Field("lost", &FilipinoBingoBonusRound::m_NotWinObj)
        .Field("prize", &FilipinoBingoBonusRound::m_ValueText).Field("countdown", &FilipinoBingoBonusRound::m_CountdownText)
        .Field("ball", &FilipinoBingoBonusRound::m_Ball).Field("balls", &FilipinoBingoBonusRound::m_BallParent).Field("from", &FilipinoBingoBonusRound::m_FireBallPoint)
        .Field("numbers", &FilipinoBingoBonusRound::m_Numbers).Field("floor", &FilipinoBingoBonusRound::m_BallPoints)
        .Field("popupFor", &FilipinoBingoBonusRound::m_PopupDuration).Field("countFrom", &FilipinoBingoBonusRound::m_StartGameDuration)
        .Field("flight", &FilipinoBingoBonusRound::m_MoveTime).Field("between", &FilipinoBingoBonusRound::m_IntervalTime).Field("endFor", &FilipinoBingoBonusRound::m_BackGameDuration)
        .Call("FireBall", &FilipinoBingoBonusRound::FireBall).Call("Hurry", &FilipinoBingoBonusRound::Hurry);
}
