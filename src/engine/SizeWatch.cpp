#include "engine/SizeWatch.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <utility>

void SizeWatch::Register(ComponentTypes& types) { types.Add<SizeWatch>("SizeWatch").Field("onChange", &SizeWatch::onChange); }

void SizeWatch::LateUpdate()
{
    if (Vec2 now = object().Size(); std::exchange(m_Size, now) != now) onChange.Tell(*this);
}
