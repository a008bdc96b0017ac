#include "bingo/themes/disco_mania/RegisterDiscoMania.h"
#include "bingo/themes/disco_mania/BonusRound.h"
#include "bingo/themes/disco_mania/Rudav30.h"
#include "engine/ComponentTypes.h"
#include "ui/RollingAmount.h"

void RegisterDiscoMania(ComponentTypes& types)
{
    types.Add<Rudav30, BingoMachine>("Rudav30").Field("extraBallPoint", &Rudav30::m_ExtraBallPoint).Field("tension", &Rudav30::m_TensionLights);
    types.Add<Rudav30Card, BasicBingoCard>("Rudav30Card").Field("reward", &Rudav30Card::m_Reward);
    types.Add<BonusRound, PatternGame>("BonusRound")
        .Field("wheel", &BonusRound::m_Wheel).Field("wedges", &BonusRound::m_WheelItemGroup).Field("button", &BonusRound::m_SpinBtn).Field("end", &BonusRound::m_TotalWinPopup)
        .Field("total", &BonusRound::m_TotalWinText).Field("lap", &BonusRound::m_LapTime).Field("stays", &BonusRound::m_Stays).Call("Turn", &BonusRound::Turn);
}
