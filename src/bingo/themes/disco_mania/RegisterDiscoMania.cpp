#include "bingo/themes/disco_mania/RegisterDiscoMania.h"
#include "bingo/themes/disco_mania/BonusRound.h"
#include "bingo/themes/disco_mania/Rudav30.h"
#include "engine/ComponentTypes.h"
#include "ui/RollingAmount.h"

void RegisterDiscoMania(ComponentTypes& types) { types.Register<Rudav30, Rudav30Card, BonusRound>(); }
