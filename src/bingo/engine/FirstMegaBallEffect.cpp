#include "bingo/engine/FirstMegaBallEffect.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoMachine.h"
#include "engine/ComponentTypes.h"
#include "engine/Tween.h"

void FirstMegaBallEffect::Register(ComponentTypes& types)
{
    types.Add<FirstMegaBallEffect, BasicPopup>("FirstMegaBallEffect")
        .Field("ball", &FirstMegaBallEffect::m_BallTransform)
        .Call("Fly", &FirstMegaBallEffect::Fly);
}

void FirstMegaBallEffect::Fly()
{
    constexpr float Seconds = 1, SizeThere = 0.36f;
    auto* machine = BingoMachine::GetInstance();
    auto* balls = machine ? machine->Board().Balls() : nullptr;
    if (!balls || !m_BallTransform) return;
    MoveWorldTo(*m_BallTransform, balls->NextExtraPlace(), Seconds);
    ScaleTo(*m_BallTransform, SizeThere, Seconds);
}
