#include "gameshell/BonusPlace.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameshell/BarCommands.h"

void BonusPlace::Register(ComponentTypes& types) { types.Add<BonusPlace>("BonusPlace"); }

void BonusPlace::OnEnable() { Events::Instance().Raise(events::UIBonusGame(true)); }

// A game within another one leaves the screen to that.
void BonusPlace::OnDisable()
{
    const Object* around = object().Parent();
    if (!around || !around->GetAbove<BonusPlace>()) Events::Instance().Raise(events::UIBonusGame(false));
}
