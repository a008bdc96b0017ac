#include "core/Manager.h"

Object& AddLayer(Object& below, std::string name)
{
    Object& layer = below.AddChild(std::move(name));
    layer.SetAnchors({0, 0}, {1, 1});
    layer.SetSizeDelta({0, 0});
    return layer;
}
