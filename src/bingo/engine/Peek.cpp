#include "bingo/engine/Peek.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

namespace {
constexpr float StepSeconds = 1.1f, AsGoodAsGone = 3;
}

void VerticalBallRevealer::Register(ComponentTypes& types)
{
    types.Add<VerticalBallRevealer>("VerticalBallRevealer")
        .Field("mask", &VerticalBallRevealer::m_Mask)
        .Field("upwards", &VerticalBallRevealer::RevelUpwards)
        .Field("steps", &VerticalBallRevealer::m_RevealArray);
}

void VerticalBallRevealer::Start()
{
    if (!m_Mask) return;
    m_StartingSize = m_Mask->Size().y;
    Vec2 pivot{0.5f, RevelUpwards ? 1.f : 0.f}, edge = m_Mask->ToWorld((pivot - m_Mask->Pivot()) * m_Mask->Size());
    m_Mask->SetPivot(pivot);
    m_Mask->SetWorldPosition(edge);
    for (Object* cover : m_Mask->Children()) { // it stays in its place while the mask shrinks
        Vec2 place = cover->WorldPosition();
        cover->SetAnchors(pivot, pivot);
        cover->SetWorldPosition(place);
    }
    SetHeight(0);
}

void VerticalBallRevealer::SetHeight(float height)
{
    m_Height = height;
    m_Mask->SetSize({m_Mask->Size().x, std::max(0.f, height)});
    m_Mask->SetActive(height > 0);
}

void VerticalBallRevealer::Initialize()
{
    if (!m_Mask) return;
    m_PlayingTween.Kill();
    m_Next = 0;
    SetHeight(m_StartingSize);
}

bool VerticalBallRevealer::Shrink(float part)
{
    m_PlayingTween.Complete();
    float to = m_Height - m_StartingSize * part;
    m_PlayingTween = NumberTo(*this, m_Height, to, StepSeconds, [this](double height) { SetHeight(float(height)); });
    return to < AsGoodAsGone;
}

bool VerticalBallRevealer::Reveal()
{
    if (!m_Mask || m_Next >= m_RevealArray.size()) return false;
    float part = m_RevealArray[m_Next++];
    return Shrink(m_Next == m_RevealArray.size() ? 1 : part);
}

void VerticalBallRevealer::FullReveal()
{
    m_PlayingTween.Kill();
    if (m_Mask) Shrink(1);
}
