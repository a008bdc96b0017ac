#include "bingo/themes/flamingo_revue/RegisterFlamingoRevue.h"
#include "bingo/themes/flamingo_revue/BonusBingo.h"
#include "bingo/themes/flamingo_revue/ZAVBonusBalls.h"
#include "bingo/themes/flamingo_revue/ZAVCardManager.h"
#include "engine/ComponentTypes.h"

void RegisterFlamingoRevue(ComponentTypes& types) { types.Register<BonusBingo, ZAVCardManager, ZAVBingoCard, ZAVBonusBalls>(); }
