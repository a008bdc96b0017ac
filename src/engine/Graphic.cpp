#include "engine/Graphic.h"
#include "engine/Mesh.h"
#include "engine/Object.h"

Graphic::Graphic() { m_Look = Look::Graphic; }
Graphic::~Graphic() = default;

void Graphic::Changed()
{
    m_Built = false;
    object().ContentChanged();
}

bool Graphic::HitBy(Vec2 local) const { return object().LocalRect().Contains(local); }
