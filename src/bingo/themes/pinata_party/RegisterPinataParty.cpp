#include "bingo/themes/pinata_party/RegisterPinataParty.h"
#include "bingo/themes/pinata_party/HorseNode.h"
#include "bingo/themes/pinata_party/ZazizaDevid.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "ui/RollingAmount.h"

void RegisterPinataParty(ComponentTypes& types)
{
    types.Add<ZazizaDevid, BingoMachine>("ZazizaDevid");
    types.Add<HorseNode, PatternGame>("HorseNode")
        .Field("power", &HorseNode::m_PowerSlider).Field("animator", &HorseNode::m_Animator).Field("bat", &HorseNode::m_Bat).Field("hint", &HorseNode::m_Hint)
        .Field("sweets", &HorseNode::m_Sweets).Field("candy", &HorseNode::m_Candy).Field("candies", &HorseNode::m_CandySprites).Field("sum", &HorseNode::m_Sum)
        .Field("end", &HorseNode::m_End).Field("total", &HorseNode::m_Total).Field("roundWin", &HorseNode::m_RoundWin).Field("stays", &HorseNode::m_Stays).Call("Hit", &HorseNode::Hit);
    types.Add<ZazizaDevidPowerSlider>("ZazizaDevidPowerSlider")
        .Field("cubes", &ZazizaDevidPowerSlider::m_PowerCude).Field("rate", &ZazizaDevidPowerSlider::m_Rate).Field("leastRate", &ZazizaDevidPowerSlider::m_MinRate).Field("speed", &ZazizaDevidPowerSlider::m_Speed);
}
