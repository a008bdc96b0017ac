#include "bingo/themes/pizza_bella/RuziWheelController.h"
#include "bingo/themes/pizza_bella/BingoRuzi.h"
#include "core/MachineSounds.h"
#include "engine/ComponentTypes.h"

void RuziWheelController::Register(ComponentTypes& types)
{
    types.Add<RuziWheelController>("RuziWheelController")
        .Field("block", &RuziWheelController::m_Block)
        .Field("parent", &RuziWheelController::m_WheelParent)
        .Field("wheel", &RuziWheelController::m_Wheel)
        .Field("twice", &RuziWheelController::m_X2Overlay)
        .Field("stops", &RuziWheelController::m_StopPostions);
}

void RuziWheelController::Start()
{
    m_StartPos = m_WheelParent->Position();
    m_StartScale = m_WheelParent->Scale().x;
    m_Block->SetActive(false);
    m_Wheel->onStop.Add(*this, &RuziWheelController::OnStopped);
    reset();
}

void RuziWheelController::reset()
{
    if (m_X2Overlay) m_X2Overlay->SetActive(false);
}

// For an unknown wedge it stops at "nothing", so that the round goes on.
void RuziWheelController::startAndStop(int wedge)
{
    m_DestinationValue = wedge;
    m_Block->SetActive(true);
    Sequence(*this)
        .Append(MoveTo(*m_WheelParent, {}, 0.5f).SetEase(Ease::OutCubic))
        .Join(ScaleTo(*m_WheelParent, 1, 0.5f).SetEase(Ease::OutBack))
        .AppendInterval(0.3f)
        .AppendCall([this] {
        m_Wheel->Spin(m_StopPostions[std::size_t(m_DestinationValue) < m_StopPostions.size() ? std::size_t(m_DestinationValue) : 0]);
    });
}

void RuziWheelController::OnStopped()
{
    bool twice = m_DestinationValue == BingoRuzi::DoublePrize;
    MachineSounds::Play(m_DestinationValue == BingoRuzi::Nothing ? "no_bonus" : "win_medium");
    if (twice && m_X2Overlay) m_X2Overlay->SetActive(true);
    Invoke("Back", twice ? 2 : 1.2f, [this] { resetPosition(); });
}

void RuziWheelController::resetPosition()
{
    Sequence(*this).Append(MoveTo(*m_WheelParent, m_StartPos, 0.5f)).Join(ScaleTo(*m_WheelParent, m_StartScale, 0.5f)).AppendCall([this] {
        m_Block->SetActive(false);
        if (auto* machine = object().GetAbove<BingoRuzi>()) machine->NotifyWheelStop();
    });
}
