#pragma once
#include "engine/Changes.h"
#include <vector>

// A place where a quad is opaque, so that nothing before it shows.
struct Layer {
    Changes::Box box;
    std::uint32_t quad;
};

// Cuts a box into parts, each with the first quad that has to be painted there. The opaque places come in the order of their quads.
std::vector<Layer> PartsOf(const Changes::Box& box, const std::vector<Layer>& opaque);

// A large part of an upright box of pixels for which `isOpaque(x, y)` holds; empty where there is none.
template<class F> Changes::Box OpaquePart(Changes::Box box, F isOpaque)
{
    // Round corners go first: the side that shines through most moves inwards.
    while (box.left < box.right && box.top < box.bottom && isOpaque((box.left + box.right) / 2, (box.top + box.bottom) / 2)) {
        int width = box.right - box.left, height = box.bottom - box.top;
        std::array<double, 4> clear{}; // shares of the left, top, right and bottom sides
        for (int y = box.top; y < box.bottom; ++y) {
            clear[0] += !isOpaque(box.left, y) / double(height);
            clear[2] += !isOpaque(box.right - 1, y) / double(height);
        }
        for (int x = box.left; x < box.right; ++x) {
            clear[1] += !isOpaque(x, box.top) / double(width);
            clear[3] += !isOpaque(x, box.bottom - 1) / double(width);
        }
        auto worst = std::ranges::max_element(clear);
        if (*worst > 0) {
            std::array<int*, 4> sides{&box.left, &box.top, &box.right, &box.bottom};
            auto side = worst - clear.begin();
            *sides[std::size_t(side)] += side < 2 ? 1 : -1;
            continue;
        }
        for (int y = box.top; y < box.bottom; ++y)
            for (int x = box.left; x < box.right; ++x)
                if (!isOpaque(x, y)) return {};
        return box;
    }
    return {};
}
