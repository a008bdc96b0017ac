#include "ui/UIFloatLoading.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <numbers>

void UIFloatLoading::Register(ComponentTypes& types)
{
    types.Add<UIFloatLoading>("UIFloatLoading")
        .Field("fill", &UIFloatLoading::m_FillIcon)
        .Field("label", &UIFloatLoading::m_TextProcess)
        .Field("rider", &UIFloatLoading::m_Rider);
}

void UIFloatLoading::MoveFloat(float percent, float duriation)
{
    m_Sequence.Kill();
    if (duriation <= 0) return Show(percent);
    m_Sequence = NumberTo(*this, m_Process, percent, duriation, [this](double process) { Show(process); });
}

void UIFloatLoading::Show(double process)
{
    m_Process = float(process);
    if (m_FillIcon) m_FillIcon->SetFill(m_Process);
    if (m_TextProcess) m_TextProcess->SetText(Utils::ConverToPercentage(process));
    if (!m_Rider || !m_FillIcon) return;
    float way = m_FillIcon->object().Size().x * m_Process, radius = m_Rider->Size().x / 2;
    m_Rider->SetPosition({way, m_Rider->Position().y});
    m_Rider->SetRotation(-way / radius * 180 / std::numbers::pi_v<float>);
}
