#include "bingo/themes/flamingo_revue/RegisterFlamingoRevue.h"
#include "bingo/themes/flamingo_revue/BonusBingo.h"
#include "bingo/themes/flamingo_revue/ZAVBonusBalls.h"
#include "bingo/themes/flamingo_revue/ZAVCardManager.h"
#include "engine/ComponentTypes.h"

void RegisterFlamingoRevue(ComponentTypes& types)
{
    types.Add<BonusBingo, BingoMachine>("BonusBingo").Field("letters", &BonusBingo::m_Letters).Field("luckySign", &BonusBingo::m_LuckySign);
    types.Add<ZAVCardManager, CardManager>("ZAVCardManager").Field("applause", &ZAVCardManager::m_Applause).Field("goldApplause", &ZAVCardManager::m_GoldApplause);
    types.Add<ZAVBingoCard, BasicBingoCard>("ZAVBingoCard").Field("gold", &ZAVBingoCard::m_Gold).Field("factor", &ZAVBingoCard::m_MultiplierText);
    types.Add<ZAVBonusBalls>("ZAVBonusBalls")
        .Field("letters", &ZAVBonusBalls::m_LetterObjects).Field("rounds", &ZAVBonusBalls::m_Rounds).Field("gold", &ZAVBonusBalls::m_Gold).Field("show", &ZAVBonusBalls::m_Show);
}
