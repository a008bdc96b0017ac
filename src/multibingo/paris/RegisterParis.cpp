#include "multibingo/paris/RegisterParis.h"
#include "engine/ComponentTypes.h"
#include "multibingo/paris/Paris.h"

void RegisterParis(ComponentTypes& types)
{
    types.Add<ParisCardTile, CardTile>("ParisCardTile");
    types.Add<ParisCard>("ParisCard")
        .Field("effects", &ParisCard::m_EffectLayer).Field("choose", &ParisCard::m_RefreshButton).Field("closed", &ParisCard::m_CardClosedMask).Field("sandwich", &ParisCard::m_SandwichIcon)
        .Field("picking", &ParisCard::m_Picking).Field("effect", &ParisCard::m_Effect).Field("cheese", &ParisCard::m_Cheese).Field("treasure", &ParisCard::m_TreasureHuntMask)
        .Call("OnChoose", &ParisCard::OnChoose);
    types.Add<ParisPowerUp>("ParisPowerUp")
        .Field("icon", &ParisPowerUp::m_Icon).Field("price", &ParisPowerUp::m_UIPrice).Field("bought", &ParisPowerUp::m_UsedMask).Field("closed", &ParisPowerUp::m_DisabledMask)
        .Field("chosen", &ParisPowerUp::m_Chosen).Call("OnClick", &ParisPowerUp::OnClick);
    types.Add<ParisPowerUpsManager>("ParisPowerUpsManager")
        .Field("powerUps", &ParisPowerUpsManager::m_PowerUpDatas).Field("grid", &ParisPowerUpsManager::m_Grid).Field("item", &ParisPowerUpsManager::m_PowerUpPrefab).Field("bar", &ParisPowerUpsManager::m_Bar)
        .Field("wares", &ParisPowerUpsManager::m_Wares).Field("notice", &ParisPowerUpsManager::m_Notice)
        .Field("icon", &ParisPowerUpsManager::m_InfoIcon).Field("name", &ParisPowerUpsManager::m_InfoName).Field("text", &ParisPowerUpsManager::m_Info).Field("rule", &ParisPowerUpsManager::m_Rule)
        .Field("price", &ParisPowerUpsManager::m_BuyPrice).Field("buy", &ParisPowerUpsManager::m_BuyButton).Field("cancel", &ParisPowerUpsManager::m_CancelButton)
        .Call("OnBuy", &ParisPowerUpsManager::OnBuy).Call("OnCancel", &ParisPowerUpsManager::OnCancel);
    types.Add<ParisBingoUsersView>("ParisBingoUsersView").Field("places", &ParisBingoUsersView::m_UserPlaceHolders).Field("factors", &ParisBingoUsersView::m_Factors);
    types.Add<ParisMiniGameController>("ParisMiniGameController")
        .Field("balls", &ParisMiniGameController::m_Balls).Field("picked", &ParisMiniGameController::m_Picked).Field("drawn", &ParisMiniGameController::m_Drawn)
        .Field("result", &ParisMiniGameController::m_ResultText).Field("prize", &ParisMiniGameController::m_Prize).Call("Pick", &ParisMiniGameController::onSelectNumber);
    types.Add<Paris, BingoRoom>("Paris").Field("info", &Paris::m_InfoView).Field("winners", &Paris::m_BingoUsersView).Field("treasure", &Paris::m_TreasureHuntPrizeText);
    types.Add<ParisBasket>("ParisBasket")
        .Field("shop", &ParisBasket::m_PowerUpView).Field("host", &ParisBasket::m_Host).Field("prize", &ParisBasket::m_CellPrize).Field("ball", &ParisBasket::m_Ball).Field("powerUps", &ParisBasket::m_PowerUpDatas);
    types.Add<ParisFinale>("ParisFinale")
        .Field("info", &ParisFinale::m_InfoView).Field("luckyNumbers", &ParisFinale::m_MiniGameController).Field("hunt", &ParisFinale::m_TreasureHuntView).Field("finder", &ParisFinale::m_Winner)
        .Field("fogs", &ParisFinale::m_Fogs).Field("fog", &ParisFinale::m_Fog).Field("found", &ParisFinale::m_TreasureHuntWin);
}
