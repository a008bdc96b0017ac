#include "bingo/themes/pizza_bella/RegisterPizzaBella.h"
#include "bingo/themes/pizza_bella/BingoRuzi.h"
#include "bingo/themes/pizza_bella/RuziCardManager.h"
#include "bingo/themes/pizza_bella/RuziMiniGameManager.h"
#include "bingo/themes/pizza_bella/RuziWheelController.h"
#include "engine/ComponentTypes.h"

void RegisterPizzaBella(ComponentTypes& types)
{
    types.Add<BingoRuzi, BingoMachine>("BingoRuzi")
        .Field("wheel", &BingoRuzi::m_WheelController).Field("bell", &BingoRuzi::m_CenterBell).Field("kitchen", &BingoRuzi::m_MiniGame)
        .Field("tomato", &BingoRuzi::m_Tomato).Field("panels", &BingoRuzi::m_PanelParent);
    types.Add<RuziCardManager, CardManager>("RuziCardManager").Field("bell", &RuziCardManager::m_Bell).Field("darkFor", &RuziCardManager::m_DarkSeconds);
    types.Add<RuziBingoCard, BasicBingoCard>("RuziBingoCard").Field("tile", &RuziBingoCard::m_Tile);
    types.Add<RuziWinCaller>("RuziWinCaller").Field("call", &RuziWinCaller::m_Calls).Field("sign", &RuziWinCaller::wineAnimation);
    types.Add<RuziWheelController>("RuziWheelController")
        .Field("block", &RuziWheelController::m_Block).Field("parent", &RuziWheelController::m_WheelParent).Field("wheel", &RuziWheelController::m_Wheel)
        .Field("twice", &RuziWheelController::m_X2Overlay).Field("stops", &RuziWheelController::m_StopPostions);
    types.Add<RuziMiniGameManager>("RuziMiniGameManager")
        .Field("platesPage", &RuziMiniGameManager::m_PlatesPage).Field("pizzaPage", &RuziMiniGameManager::m_PizzaPage).Field("end", &RuziMiniGameManager::m_End)
        .Field("plates", &RuziMiniGameManager::plates).Field("boxes", &RuziMiniGameManager::m_Boxes).Field("toppings", &RuziMiniGameManager::m_Toppings)
        .Field("layers", &RuziMiniGameManager::m_Layers).Field("row", &RuziMiniGameManager::m_Row).Field("belt", &RuziMiniGameManager::m_Belt)
        .Field("knife", &RuziMiniGameManager::m_Knife).Field("scissors", &RuziMiniGameManager::m_Scissors).Field("reminder", &RuziMiniGameManager::m_KnifeReminder)
        .Field("platesLeft", &RuziMiniGameManager::m_PlatesLeft).Field("rounds", &RuziMiniGameManager::m_Rounds).Field("prize", &RuziMiniGameManager::m_EndPrize)
        .Call("Plate", &RuziMiniGameManager::SelectPlate).Call("Box", &RuziMiniGameManager::selectBox)
        .Call("Knife", &RuziMiniGameManager::selectKnife).Call("Scissors", &RuziMiniGameManager::selectScissor);
}
