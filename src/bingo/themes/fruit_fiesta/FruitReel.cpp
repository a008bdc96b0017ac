#include "bingo/themes/fruit_fiesta/FruitReel.h"
#include "core/MachineSounds.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Random.h"
#include "engine/Tween.h"

void FruitReel::Register(ComponentTypes& types)
{
    types.Add<FruitReel>("FruitReel")
        .Field("cells", &FruitReel::m_Cells)
        .Field("faces", &FruitReel::m_Faces)
        .Field("step", &FruitReel::m_Step)
        .Field("speed", &FruitReel::m_Speed);
}

Sprite FruitReel::FaceOf(int icon) const { return std::size_t(icon) < m_Faces.size() ? m_Faces[std::size_t(icon)] : Sprite(); }

void FruitReel::Put(std::size_t cell, const Sprite& face)
{
    m_Cells[cell]->SetSprite(face);
    m_Cells[cell]->SetAlpha(face ? 1 : 0);
}

void FruitReel::Show(int icon)
{
    Put(1, FaceOf(icon));
    m_Turning = false;
    m_At = 0;
    Place();
}

void FruitReel::Spin()
{
    m_Turning = true;
    m_Stop.reset();
}

void FruitReel::Stop(int icon)
{
    m_Stop = icon;
    m_Left = int(m_Cells.size()) - 1;
}

void FruitReel::Update()
{
    if (!m_Turning) return;
    for (m_At += app().clock.Delta() * m_Speed; m_At >= 1; --m_At) {
        for (std::size_t i = m_Cells.size() - 1; i > 0; --i) Put(i, m_Cells[i - 1]->GetSprite());
        bool isStop = m_Stop && m_Left == int(m_Cells.size()) - 1;
        Put(0, isStop ? FaceOf(*m_Stop) : app().random.Pick(m_Faces));
        if (!m_Stop || --m_Left > 0) continue;
        Show(*m_Stop);
        MachineSounds::Play("reel_stops");
        PunchPosition(m_Cells[1]->object(), {0, -26}, 0.3f, 3);
        return;
    }
    Place();
}

void FruitReel::Place()
{
    for (std::size_t i = 0; i < m_Cells.size(); ++i) m_Cells[i]->object().SetPosition({0, m_Step * (1 - float(i) - float(m_At))});
}
