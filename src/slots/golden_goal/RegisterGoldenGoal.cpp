#include "slots/golden_goal/RegisterGoldenGoal.h"
#include "engine/ComponentTypes.h"
#include "slots/golden_goal/FootBall.h"
#include "slots/golden_goal/ShotGame.h"

void RegisterGoldenGoal(ComponentTypes& types)
{
    types.Add<FootBall, SlotMachine>("FootBall");
    types.Add<ShotGame, BonusGame>("ShotGame")
        .Field("ball", &ShotGame::m_Ball).Field("goal", &ShotGame::m_Goal).Field("keepers", &ShotGame::m_Keepers).Field("marks", &ShotGame::m_Marks).Field("prize", &ShotGame::m_Prize)
        .Field("kickSound", &ShotGame::m_KickSound).Field("goalSound", &ShotGame::m_GoalSound).Field("missSound", &ShotGame::m_MissSound).Field("crossing", &ShotGame::m_Crossing)
        .Call("Kick", &ShotGame::Kick);
}
