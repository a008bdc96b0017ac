#include "slots/football/RegisterFootball.h"
#include "engine/ComponentTypes.h"
#include "slots/football/FootBall.h"
#include "slots/football/ShotGame.h"

void RegisterFootball(ComponentTypes& types)
{
    types.Add<FootBall, SlotMachine>("FootBall");
    types.Add<ShotGame, BonusGame>("ShotGame")
        .Field("ball", &ShotGame::m_Ball).Field("goal", &ShotGame::m_Goal).Field("keepers", &ShotGame::m_Keepers).Field("marks", &ShotGame::m_Marks).Field("prize", &ShotGame::m_Prize)
        .Field("kickSound", &ShotGame::m_KickSound).Field("goalSound", &ShotGame::m_GoalSound).Field("missSound", &ShotGame::m_MissSound).Field("crossing", &ShotGame::m_Crossing)
        .Call("Kick", &ShotGame::Kick);
}
