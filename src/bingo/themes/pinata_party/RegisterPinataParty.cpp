#include "bingo/themes/pinata_party/RegisterPinataParty.h"
#include "bingo/themes/pinata_party/HorseNode.h"
#include "bingo/themes/pinata_party/ZazizaDevid.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "ui/RollingAmount.h"

void RegisterPinataParty(ComponentTypes& types)
{
    types.Add<ZazizaDevid, BingoMachine>("ZazizaDevid");
    types.Register<HorseNode, ZazizaDevidPowerSlider>();
}
