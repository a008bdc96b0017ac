#include "engine/Layers.h"
#include <ranges>

namespace {
constexpr double WorthAPart = 48 * 48; // pixels that needn't be painted from the very back
}

std::vector<Layer> PartsOf(const Changes::Box& box, const std::vector<Layer>& opaque)
{
    std::vector<Layer> parts;
    std::vector<Changes::Box> open{box}, next;
    for (const Layer& layer : std::views::reverse(opaque)) {
        if (!layer.box.Meets(box)) continue;
        next.clear();
        for (const Changes::Box& whole : open) {
            Changes::Box hidden = whole.Within(layer.box);
            if (!layer.box.Meets(whole) || hidden.Area() < WorthAPart) {
                next.push_back(whole);
                continue;
            }
            parts.push_back({hidden, layer.quad});
            for (const Changes::Box& rest :
                {Changes::Box{whole.left, whole.top, whole.right, hidden.top}, {whole.left, hidden.bottom, whole.right, whole.bottom},
                    {whole.left, hidden.top, hidden.left, hidden.bottom}, {hidden.right, hidden.top, whole.right, hidden.bottom}})
                if (rest.left < rest.right && rest.top < rest.bottom) next.push_back(rest);
        }
        std::swap(open, next);
    }
    for (const Changes::Box& rest : open) parts.push_back({rest, 0});
    return parts;
}
