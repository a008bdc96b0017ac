#include "multibingo/paris/RegisterParis.h"
#include "engine/ComponentTypes.h"
#include "multibingo/paris/Paris.h"

void RegisterParis(ComponentTypes& types)
{
    types.Add<ParisCardTile, CardTile>("ParisCardTile");
    types.Register<ParisCard, ParisPowerUp, ParisPowerUpsManager, ParisBingoUsersView, ParisMiniGameController, Paris, ParisBasket,
        ParisFinale>();
}
