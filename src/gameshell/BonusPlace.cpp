#include "gameshell/BonusPlace.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BarCommands.h"

void BonusPlace::Register(ComponentTypes& types) { types.Add<BonusPlace>("BonusPlace"); }

void BonusPlace::OnEnable() { Events::Instance().Raise(events::UIBonusGame(true)); }
void BonusPlace::OnDisable() { Events::Instance().Raise(events::UIBonusGame(false)); }
