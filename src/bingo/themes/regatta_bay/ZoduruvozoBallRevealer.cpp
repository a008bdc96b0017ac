#include "bingo/themes/regatta_bay/ZoduruvozoBallRevealer.h"
#include "core/MachineSounds.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

namespace {
constexpr float LiftSeconds = 1.6f;
}

void ZoduruvozoBallRevealer::Register(ComponentTypes& types)
{
    types.Add<ZoduruvozoBallRevealer>("ZoduruvozoBallRevealer")
        .Field("mask", &ZoduruvozoBallRevealer::m_Mask)
        .Field("curtain", &ZoduruvozoBallRevealer::m_Curtain)
        .Field("roll", &ZoduruvozoBallRevealer::m_CurtainRoll)
        .Field("rod", &ZoduruvozoBallRevealer::m_CurtainRod)
        .Field("steps", &ZoduruvozoBallRevealer::m_RevealArray);
}

void ZoduruvozoBallRevealer::Start()
{
    m_StartingPos = m_Curtain->Position();
    m_StartingSize = m_CurtainRoll->Size();
    m_Mask->SetActive(false);
}

void ZoduruvozoBallRevealer::Initialize()
{
    m_PlayingTween.Kill();
    m_Next = 0;
    m_Mask->SetActive(true);
    m_CurtainRod->SetActive(true);
    m_Curtain->SetPosition(m_StartingPos);
    m_CurtainRoll->SetSize(m_StartingSize);
}

bool ZoduruvozoBallRevealer::Lift(float part)
{
    MachineSounds::Play("curtain_lift");
    SizeTo(*m_CurtainRoll, {m_StartingSize.x, m_StartingSize.y * (1 + part)}, LiftSeconds);
    m_PlayingTween =
        MoveYTo(*m_Curtain, m_StartingPos.y + m_Curtain->Size().y * part, LiftSeconds).SetOwner(*this).OnComplete([this, part] {
        m_Mask->SetActive(part < 1);
        m_CurtainRod->SetActive(part < 1);
    });
    return part >= 1;
}

bool ZoduruvozoBallRevealer::Reveal()
{
    m_PlayingTween.Complete();
    return m_Next >= m_RevealArray.size() || Lift(m_RevealArray[m_Next++]);
}

void ZoduruvozoBallRevealer::FullReveal()
{
    m_PlayingTween.Kill();
    Lift(1);
}
