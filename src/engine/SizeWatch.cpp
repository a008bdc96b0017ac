#include "engine/SizeWatch.h"
#include "engine/Object.h"
#include <utility>

void SizeWatch::LateUpdate()
{
    if (Vec2 now = object().Size(); std::exchange(m_Size, now) != now) onChange.Tell(*this);
}
