#include "bonuses/wheel/PrizeWheel.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Random.h"
#include "ui/effects/SliceWheel.h"
#include <algorithm>
#include <cmath>
#include <numbers>

namespace {
constexpr float Dark = 0.45f, DarkensFor = 0.5f;
}

void PrizeWheel::Register(ComponentTypes& types)
{
    types.Add<PrizeWheel>("PrizeWheel")
        .Field("wedge", &PrizeWheel::m_Wedge)
        .Field("colors", &PrizeWheel::m_Colors)
        .Field("short", &PrizeWheel::m_Short)
        .Field("onStop", &PrizeWheel::onStop);
}

SliceWheel& PrizeWheel::Slices() const { return *object().Get<SliceWheel>(); }
bool PrizeWheel::Turning() const { return Slices().Turning(); }

void PrizeWheel::Awake()
{
    Slices().onStop.Add(*this, [this] {
        Crown();
        onStop.Tell(*this);
    });
}

void PrizeWheel::Show(Wheel wheel)
{
    for (const auto& wedge : m_Wedges)
        if (wedge) wedge->Destroy();
    m_Wedges.clear();
    m_Wheel = std::move(wheel);
    float radius = object().Size().x / 2, width = 2 * radius * std::sin(m_Wheel.AnglePerSlice() / 360 * std::numbers::pi_v<float>);
    for (int i = 0; i < int(m_Wheel.Coins.size()); ++i) {
        Object* wedge = m_Wedge.Create(&object(), "Wedge " + std::to_string(i));
        if (!wedge) return;
        wedge->SetSize({width, radius});
        wedge->SetRotation(-m_Wheel.AngleOf(i));
        if (!m_Colors.empty()) wedge->Part<Image>("Slice").SetColor(m_Colors[std::size_t(i) % m_Colors.size()]);
        wedge->Part("Black").SetActive(std::ranges::count(m_Wheel.BlackWedgeIndex, i) > 0);
        m_Wedges.push_back(wedge);
        Write(i, m_Wheel.Coins[std::size_t(i)]);
    }
    Slices().SetPegs(int(m_Wheel.Coins.size()), m_Wheel.AngleOf(0) - m_Wheel.AnglePerSlice() / 2);
    Slices().SetAngle(m_Wheel.AngleOf(std::max(m_Wheel.MaxCoinsIndex, 0)));
}

void PrizeWheel::Write(int wedge, std::int64_t value)
{
    m_Wedges[std::size_t(wedge)]->Part<Text>("Label").SetText(
        m_Short ? Utils::FormatLongNumber(double(value)) : Utils::FormatBalance(double(value)));
}

void PrizeWheel::Turn(std::int64_t value)
{
    m_Won = m_Wheel.WedgeOf(value);
    if (m_Won < 0) {
        m_Won = int(app().random.Below(std::int64_t(m_Wheel.Coins.size())));
        Write(m_Won, value);
    }
    Slices().Spin(m_Wheel.AngleOf(m_Won));
}

void PrizeWheel::Crown()
{
    for (int i = 0; i < int(m_Wedges.size()); ++i) {
        Object& wedge = *m_Wedges[std::size_t(i)];
        wedge.Part("Won").SetActive(i == m_Won);
        if (i == m_Won) wedge.MoveLast();
        else
            for (auto* picture : wedge.GetAllBelow<Graphic>())
                ColorTo(*picture, picture->GetColor() * Color{Dark, Dark, Dark, 1}, DarkensFor);
    }
}
