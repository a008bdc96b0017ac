#include "airplane/RegisterAirplane.h"
#include "airplane/AirPlaneMachine.h"
#include "airplane/AirplaneTutorial.h"
#include "airplane/BetRecord.h"
#include "engine/ComponentTypes.h"
#include "engine/PolyLine.h"
#include "engine/TextField.h"

void RegisterAirplane(ComponentTypes& types)
{
    types.Register<AirPlaneMachine, PlaneFlight, FlightBar, CrashRow, BetRecord, AirplaneTutorial>();
}
