#include "multibingo/mexico/RegisterMexico.h"
#include "engine/ComponentTypes.h"
#include "multibingo/mexico/Zirevu.h"

void RegisterMexico(ComponentTypes& types) { types.Register<ZirevuCardTile, ZirevuPattern, Zirevu>(); }
