#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Particles.h"
#include "engine/RegisterEngine.h"
#include "engine/SpriteStrip.h"
#include "engine/Templates.h"

void RegisterMotion(ComponentTypes& types)
{
    types.Add<Animator>("Animator")
        .Field("animation", &Animator::SetAnimation).Field("speed", &Animator::m_Speed).Field("playAtOnce", &Animator::m_PlayAtOnce)
        .Call("Play", static_cast<void (Animator::*)(const std::string&)>(&Animator::Play)).Call("Stop", &Animator::Stop)
        .Call("Pause", &Animator::Pause).Call("Resume", &Animator::Resume).Call("SetTrigger", &Animator::SetTrigger);
    types.Add<Animator>("Timeline", [](Animator& timeline) { timeline.m_PlayAtOnce = false; });
    types.Add<SpriteStrip>("SpriteStrip")
        .Field("rate", &SpriteStrip::m_Rate).Field("first", &SpriteStrip::m_First).Field("last", &SpriteStrip::m_Last)
        .Field("loop", &SpriteStrip::m_Loop).Field("playAtOnce", &SpriteStrip::m_PlayAtOnce).Field("call", &SpriteStrip::m_Calls)
        .Field("onEnd", &SpriteStrip::onEnd).Call("Play", &SpriteStrip::Play).Call("Stop", &SpriteStrip::Stop);
    types.Add<Particles, Graphic>("Particles")
        .Field("sprite", &Particles::m_Sprite).Field("count", &Particles::m_Count).Field("rate", &Particles::m_Rate)
        .Field("life", &Particles::m_Life).Field("speed", &Particles::m_Speed).Field("angle", &Particles::m_Angle)
        .Field("spread", &Particles::m_Spread).Field("gravity", &Particles::m_Gravity).Field("drag", &Particles::m_Drag)
        .Field("size", &Particles::m_Size).Field("spin", &Particles::m_Spin).Field("frameRate", &Particles::m_FrameRate).Field("area", &Particles::m_Area)
        .Field("colors", &Particles::m_Colors).Field("sizeOverLife", &Particles::m_SizeOverLife)
        .Field("alphaOverLife", &Particles::m_AlphaOverLife).Field("onEnd", &Particles::onEnd)
        .Call("Burst", &Particles::Burst).Call("SetStreaming", &Particles::SetStreaming);
}
