#include "slots/golden_goal/RegisterGoldenGoal.h"
#include "engine/ComponentTypes.h"
#include "slots/golden_goal/FootBall.h"
#include "slots/golden_goal/ShotGame.h"

void RegisterGoldenGoal(ComponentTypes& types)
{
    types.Add<FootBall, SlotMachine>("FootBall");
    types.Register<ShotGame>();
}
