#include "poker/RegisterPoker.h"
#include "engine/ComponentTypes.h"
#include "poker/PokerMachine.h"

void RegisterPoker(ComponentTypes& types)
{
    types.Add<PokerMachine, GameMachine>("PokerMachine")
        .Field("cards", &PokerMachine::m_PokerHoldManager).Field("rows", &PokerMachine::m_Rows).Field("buttons", &PokerMachine::m_BonusButtons)
        .Field("meter", &PokerMachine::m_BonusSlider).Field("doubleUp", &PokerMachine::m_BonusGame)
        .Call("TakePrize", &PokerMachine::TakePrize).Call("OnClickGamble", &PokerMachine::OnClickGamble).Call("BuyPokerLock", &PokerMachine::BuyPokerLock);
    types.Add<PokerCardCon>("PokerCardCon")
        .Field("turner", &PokerCardCon::m_Turner).Field("face", &PokerCardCon::m_Card).Field("back", &PokerCardCon::m_Back).Field("winBox", &PokerCardCon::m_WinBox)
        .Field("held", &PokerCardCon::m_HoldSign).Field("paid", &PokerCardCon::m_PaidSign).Call("OnClick", &PokerCardCon::OnClick);
    types.Add<PokerCards>("PokerCards").Field("cards", &PokerCards::m_PokerList);
    types.Add<PokerRows>("PokerRows").Field("row", &PokerRows::m_Row);
    types.Add<PokerExamples>("PokerExamples").Field("row", &PokerExamples::m_Row).Field("card", &PokerExamples::m_Card);
    types.Add<DealButtons>("DealButtons")
        .Field("gamble", &DealButtons::m_GamebleBtn).Field("take", &DealButtons::m_TakeBtn).Field("lock", &DealButtons::m_BuyLockBtn)
        .Field("price", &DealButtons::m_BuyLockPriceText).Field("deal", &DealButtons::m_LockRoundTipsText).Field("offer", &DealButtons::m_LockOffer);
    types.Add<BonusMeter>("BonusMeter").Field("points", &BonusMeter::m_PointList).Field("text", &BonusMeter::m_BonusText).Field("won", &BonusMeter::m_Won);
    types.Add<DoubleUp>("DoubleUp")
        .Field("content", &DoubleUp::m_Content).Field("card", &DoubleUp::m_BigPoker).Field("face", &DoubleUp::m_Face).Field("back", &DoubleUp::m_Back)
        .Field("history", &DoubleUp::m_PokerList).Field("stake", &DoubleUp::m_AssetsText).Field("next", &DoubleUp::m_VictoryText).Field("words", &DoubleUp::m_Result)
        .Field("red", &DoubleUp::m_RedBtn).Field("black", &DoubleUp::m_BlackBtn).Field("half", &DoubleUp::m_HalfTakeBtn).Field("take", &DoubleUp::m_TakeBtn)
        .Call("PickRed", &DoubleUp::PickRed).Call("PickBlack", &DoubleUp::PickBlack).Call("HalfTake", &DoubleUp::HalfTake).Call("Take", &DoubleUp::Take);
}
