#include "multibingo/zirevu/RegisterZirevu.h"
#include "engine/ComponentTypes.h"
#include "multibingo/zirevu/Zirevu.h"

void RegisterZirevu(ComponentTypes& types)
{
    types.Add<ZirevuCardTile, CardTile>("ZirevuCardTile").Field("won", &ZirevuCardTile::m_Won).Field("near", &ZirevuCardTile::m_Near);
    types.Add<ZirevuPattern>("ZirevuPattern")
        .Field("name", &ZirevuPattern::m_PatternName).Field("count", &ZirevuPattern::m_Count).Field("reward", &ZirevuPattern::m_Reward).Field("limit", &ZirevuPattern::m_JackpotLimit)
        .Field("jackpot", &ZirevuPattern::m_JackpotReward).Field("bar", &ZirevuPattern::m_JackpotBar).Field("light", &ZirevuPattern::m_Light).Field("plate", &ZirevuPattern::m_Plate);
    types.Add<Zirevu, BingoRoom>("Zirevu")
        .Field("patterns", &Zirevu::m_UIPatterns).Field("looks", &Zirevu::m_PatternData).Field("jackpot", &Zirevu::m_JackpotPrefab);
}
