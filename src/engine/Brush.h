#pragma once
#include "engine/Changes.h"
#include <array>
#include <cstdint>
#include <span>
#include <vector>

struct Pixels { // premultiplied RGBA
    static constexpr std::uint32_t Opaque = 0xff000000;

    int width = 0, height = 0;
    std::vector<std::uint32_t> color;

    Pixels() = default;
    Pixels(int width, int height) : width(width), height(height), color(std::size_t(width) * std::size_t(height)) {}
    std::uint32_t* At(int x, int y) { return color.data() + std::size_t(y) * std::size_t(width) + x; }
    const std::uint32_t* At(int x, int y) const { return const_cast<Pixels*>(this)->At(x, y); }
};

// A quad that somebody can see, and the pixels that it touches.
struct Shape {
    std::uint32_t quad;
    Changes::Box place;
    const Pixels* texture;
    std::uint64_t look; // shapes that look different have different ones
};

// Lays shapes over a picture, row by row: fetches the texture's pixels, tints them and mixes them in. Each thread needs its own.
class Brush {
public:
    using Row = std::span<const std::uint32_t>;          // a single pixel stands for a row of one colour
    using Tint = float __attribute__((vector_size(16))); // premultiplied, 0 to 255

    void Paint(Pixels& target, const DrawList& list, const Changes::Box& box, std::span<const Shape> shapes);

private:
    struct Corner {
        Vec2 place, uv; // uv in pixels of the texture
        Tint tint;
    };

    void Draw(const std::array<Corner, 4>& corner);
    template<std::size_t N> std::pair<int, int> Across(const std::array<Corner, N>& corner, float y) const;
    template<std::size_t N> void Fill(const std::array<Corner, N>& corner);
    Row Fetch(Vec2 at, Vec2 step, int count);
    const std::uint32_t* Ahead(const std::uint32_t* row, int count) const;
    Row Along(int from, int to, int v, int count);
    Row Tinted(Row row, Tint tint, Tint step, int count);

    Pixels* m_Target = nullptr;
    Changes::Box m_Box{};
    const Pixels* m_Texture = nullptr;
    DrawList::Effect m_How;
    std::uint32_t m_Tint = 0;
    bool m_Shaded = false; // the corners have tints of their own
    std::vector<std::uint32_t> m_Row, m_Between;
};
