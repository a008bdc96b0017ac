#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Particles.h"
#include "engine/RegisterEngine.h"
#include "engine/SpriteStrip.h"
#include "engine/Templates.h"

void RegisterMotion(ComponentTypes& types)
{
    types.Register<Animator>();
    types.Add<Animator>("Timeline", [](Animator& timeline) { timeline.m_PlayAtOnce = false; });
    types.Register<SpriteStrip, Particles>();
}
