#include "bingo/themes/ring_champion/RegisterRingChampion.h"
#include "bingo/themes/ring_champion/ChampionMeter.h"
#include "bingo/themes/ring_champion/FilipinoBingo.h"
#include "bingo/themes/ring_champion/FilipinoBingoBonusRound.h"
#include "engine/ComponentTypes.h"

void RegisterRingChampion(ComponentTypes& types) { types.Register<FilipinoBingo, ChampionMeter, FilipinoBingoBonusRound>(); }
