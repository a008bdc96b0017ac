#pragma once
#include "engine/Geometry.h"
#include "engine/Texture.h"
#include <array>
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace pugi {
class xml_node;
}

// A vector picture: what of SVG our pictures use. Shapes, groups, clips, transforms, gradients, strokes; whatever else a file holds
// is refused, so that nobody wonders why it doesn't show.
class Svg {
public:
    explicit Svg(const pugi::xml_node& root);                              // throws a reason that a person understands
    Bitmap Draw(float scale, int width, int height, int border = 0) const; // premultiplied RGBA, clear pixels around it

    struct Gradient {
        bool radial = false;
        std::array<std::uint32_t, 256> colors{}; // premultiplied
        Transform toUnit;                        // from the picture's units: x runs from 0 to 1, or the distance from (0, 0)
    };
    struct Paint {
        std::uint32_t color = 0; // premultiplied RGBA bytes; nothing at all when 0
        std::shared_ptr<const Gradient> gradient;
        explicit operator bool() const { return color || gradient; }
    };
    // Lines and curves, as the character painter takes them: a curve's control points stand between its ends.
    struct Path {
        enum class Point : std::uint8_t { Corner = 1, Cubic = 2, Quadratic = 0 };
        std::vector<Vec2> points;
        std::vector<Point> kinds;
        struct Part {
            std::size_t end;
            bool closed;
        };
        std::vector<Part> parts;
    };
    struct Shape {
        Path path; // in the picture's units
        bool evenOdd = false;
        Paint fill, stroke;
        float width = 0;
        std::uint8_t cap = 0, join = 0; // as FreeType counts them
        int clip = -1;                  // shows only inside this one
    };
    struct Clip {
        Path path;
        bool evenOdd = false;
        int outer = -1; // a clip that stands before it, or none
    };

private:
    std::vector<Shape> m_Shapes;
    std::vector<Clip> m_Clips;
};
