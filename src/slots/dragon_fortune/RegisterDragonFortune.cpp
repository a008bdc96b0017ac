#include "slots/dragon_fortune/RegisterDragonFortune.h"
#include "engine/ComponentTypes.h"
#include "slots/dragon_fortune/CoinGame.h"
#include "slots/dragon_fortune/DeVaViSlotsMachine.h"

void RegisterDragonFortune(ComponentTypes& types)
{
    using Machine = DeVaViSlotsMachine;
    types.Add<Machine, SlotMachine>("DeVaViSlotsMachine")
        .Field("covers", &Machine::m_Covers).Field("envelopes", &Machine::m_Envelopes).Field("banner", &Machine::m_Banner).Field("fu", &Machine::m_Fu)
        .Field("turnSound", &Machine::m_TurnSound).Field("fuSound", &Machine::m_FuSound).Field("envelopeSound", &Machine::m_EnvelopeSound);
    types.Add<CoinGame, BonusGame>("CoinGame")
        .Field("jackpots", &CoinGame::m_Jackpots).Field("coins", &CoinGame::m_Coins).Field("coinSound", &CoinGame::m_CoinSound).Field("winSound", &CoinGame::m_WinSound)
        .Call("Pick", &CoinGame::Pick);
}
