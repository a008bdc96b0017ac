#include "engine/Layout.h"
#include "engine/Object.h"

Vec2 SizeFitter::Arrange(Vec2 room, bool)
{
    const auto* graphic = object().Get<Graphic>();
    return graphic ? graphic->PreferredSize() : room;
}
