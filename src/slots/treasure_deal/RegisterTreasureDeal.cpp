#include "slots/treasure_deal/RegisterTreasureDeal.h"
#include "engine/ComponentTypes.h"
#include "slots/treasure_deal/BoxGame.h"
#include "slots/treasure_deal/VuvuzivUredez.h"

void RegisterTreasureDeal(ComponentTypes& types)
{
    types.Add<VuvuzivUredez, SlotMachine>("VuvuzivUredez")
        .Field("steps", &VuvuzivUredez::m_Steps).Field("multiplier", &VuvuzivUredez::m_Multiplier).Field("payMarks", &VuvuzivUredez::m_PayMarks);
    types.Add<BoxGame, BonusGame>("BoxGame")
        .Field("boxes", &BoxGame::m_Boxes).Field("labels", &BoxGame::m_Labels).Field("offer", &BoxGame::m_Offer).Field("mean", &BoxGame::m_Mean).Field("hand", &BoxGame::m_Hand)
        .Field("openSound", &BoxGame::m_OpenSound).Field("offerSound", &BoxGame::m_OfferSound)
        .Call("Open", &BoxGame::Open).Call("Accept", &BoxGame::Accept).Call("Decline", &BoxGame::Decline);
}
