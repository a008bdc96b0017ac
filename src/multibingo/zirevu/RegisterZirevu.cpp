#include "multibingo/zirevu/RegisterZirevu.h"
#include "engine/ComponentTypes.h"
#include "multibingo/zirevu/Zirevu.h"

void RegisterZirevu(ComponentTypes& types) { types.Register<ZirevuCardTile, ZirevuPattern, Zirevu>(); }
