#include "ui/effects/RegisterEffects.h"
#include "engine/ComponentTypes.h"
#include "ui/effects/CheckPoints.h"
#include "ui/effects/SyncedEffects.h"

void RegisterEffects(ComponentTypes& types)
{
    types.Add<CheckPoints>("CheckPoints")
        .Field("pathType", &CheckPoints::PathType).Field("path", &CheckPoints::m_CheckPoints).Field("extraPath", &CheckPoints::m_EBCheckPoints);
    types.Add<SyncedBlinkEffect>("SyncedBlinkEffect")
        .Field("toBlink", &SyncedBlinkEffect::m_ToBlink).Field("tag", &SyncedBlinkEffect::m_Tag).Field("speed", &SyncedBlinkEffect::m_Speed);
    types.Add<SyncedTweenEffect>("SyncedTweenEffect").Field("object", &SyncedTweenEffect::m_SyncedObject).Field("tag", &SyncedTweenEffect::m_Tag);
    types.Add<IndependentBlinkEffect>("IndependentBlinkEffect").Field("toBlink", &IndependentBlinkEffect::m_ToBlink)
        .Call("turnOn", &IndependentBlinkEffect::turnOn).Call("turnOff", &IndependentBlinkEffect::turnOff);
}
