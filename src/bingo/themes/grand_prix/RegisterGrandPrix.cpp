#include "bingo/themes/grand_prix/RegisterGrandPrix.h"
#include "bingo/themes/grand_prix/BingoGoGo.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

void RegisterGrandPrix(ComponentTypes& types) { types.Register<BingoGoGo>(); }
