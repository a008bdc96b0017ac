#include "bonuses/wheel/WheelFace.h"
#include "core/Utils.h"
#include "engine/Graphic.h"
#include <algorithm>
#include <cmath>
#include <numbers>

namespace { constexpr float Dark = 0.45f, DarkensFor = 0.5f; }

void WheelFace::Show(const Wheel& wheel)
{
    for (const auto& wedge : m_Wedges) if (wedge) wedge->Destroy();
    m_Wedges.clear();
    float radius = object().Size().x / 2, width = 2 * radius * std::sin(wheel.AnglePerSlice() / 360 * std::numbers::pi_v<float>);
    for (int i = 0; i < int(wheel.Coins.size()); ++i) {
        Object* wedge = m_Wedge.Create(&object(), "Wedge " + std::to_string(i));
        if (!wedge) return;
        wedge->SetSize({width, radius});
        wedge->SetRotation(-wheel.AngleOf(i));
        if (!m_Colors.empty()) wedge->Child("Slice")->Get<Image>()->SetColor(m_Colors[std::size_t(i) % m_Colors.size()]);
        wedge->Child("Black")->SetActive(std::ranges::find(wheel.BlackWedgeIndex, i) != wheel.BlackWedgeIndex.end());
        m_Wedges.push_back(wedge);
        Rename(i, wheel.Coins[std::size_t(i)]);
    }
}

void WheelFace::Rename(int wedge, std::int64_t value) { m_Wedges[std::size_t(wedge)]->Child("Label")->Get<Text>()->SetText(Utils::FormatBalance(double(value))); }

void WheelFace::Crown(int won)
{
    for (int i = 0; i < int(m_Wedges.size()); ++i) {
        Object& wedge = *m_Wedges[std::size_t(i)];
        wedge.Child("Won")->SetActive(i == won);
        if (i == won) wedge.MoveLast();
        else for (auto* picture : wedge.GetAllBelow<Graphic>()) ColorTo(*picture, picture->GetColor() * Color{Dark, Dark, Dark, 1}, DarkensFor);
    }
}
