#include "bingo/themes/pinata_party/ZazizaDevid.h"
#include "bingo/engine/OtherServers.h"

void ZazizaDevid::Awake()
{
    BingoMachine::Awake();
    Events::Instance().AddListener(*this, &ZazizaDevid::onHit);
}

bool ZazizaDevid::CallBonusSpin(int power)
{
    auto* line = static_cast<SFSZazizaDevidImpl*>(server);
    if (line->CallInProgress()) return false;
    line->callBonusGameSpin(power);
    return true;
}
