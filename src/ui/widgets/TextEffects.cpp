#include "ui/widgets/TextEffects.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Tween.h"
#include <algorithm>
#include <cmath>
#include <numbers>

void CurveRichText::Register(ComponentTypes& types)
{
    types.Add<CurveRichText>("CurveRichText").Field("curve", &CurveRichText::VertexCurve).Field("scale", &CurveRichText::CurveScale);
}

void CurveRichText::Start()
{
    auto* text = object().Get<Text>();
    if (!text) return;
    text->SetPlacement([this, text](int, Vec2 foot) -> Text::Placed {
        constexpr float Near = 0.01f;
        float width = std::max(1.f, text->MeasuredSize().x), along = foot.x / width + 0.5f;
        float height = VertexCurve.At(along) * CurveScale, next = VertexCurve.At(along + Near) * CurveScale;
        return {{0, height}, std::atan2(next - height, width * Near) * 180 / std::numbers::pi_v<float>};
    });
}

void ScrollText::Register(ComponentTypes& types)
{
    types.Add<ScrollText>("ScrollText")
        .Field("up", &ScrollText::m_UpText)
        .Field("down", &ScrollText::m_DownText)
        .Field("rollTime", &ScrollText::m_RollTime)
        .Field("most", &ScrollText::m_MaxScrollTimes)
        .Call("InitValue", &ScrollText::InitValue)
        .Call("SetTarget", &ScrollText::SetTarget);
}

void ScrollText::InitValue(double value)
{
    currentValue = value;
    m_UpText->SetText(Utils::FormatBalance(value));
}

void ScrollText::SetTarget(double target)
{
    m_TatalScrollTimes = int(std::min(std::trunc(currentValue - target), double(m_MaxScrollTimes)));
    if (m_TatalScrollTimes < 1) return QA::LogError("TargetValue is Upper than CurrentValue");
    m_Top = m_UpText->object().Position().y;
    m_Height = m_Top - m_DownText->object().Position().y;
    m_CurrentScrollTimes = 0;
    m_Target = target;
    Roll();
}

void ScrollText::Roll()
{
    if (++m_CurrentScrollTimes > m_TatalScrollTimes) {
        currentValue = m_Target;
        return;
    }
    double part = double(m_CurrentScrollTimes) / m_TatalScrollTimes;
    m_DownText->SetText(Utils::FormatBalance(std::trunc(std::lerp(currentValue, m_Target, part))));
    MoveYTo(m_UpText->object(), m_Top + m_Height, m_RollTime).SetEase(Ease::Linear);
    MoveYTo(m_DownText->object(), m_Top, m_RollTime).SetEase(Ease::Linear).SetOwner(*this).OnComplete([this] {
        Object& gone = m_UpText->object();
        gone.SetPosition({gone.Position().x, m_Top - m_Height});
        std::swap(m_UpText, m_DownText);
        Roll();
    });
}
