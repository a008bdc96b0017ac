#pragma once
#include "engine/Geometry.h"
#include "engine/Texture.h"
#include <array>
#include <cstdint>
#include <span>
#include <vector>

// Four corners of a shape; textures are measured in 1/65535 of their size, colours are RGBA bytes, not premultiplied.
struct Quad {
    std::array<float, 4> x, y;
    std::array<std::array<std::uint16_t, 2>, 4> uv;
    std::array<std::uint32_t, 4> color;
};

// The part of the screen that masks leave open: an upright rectangle, and the edges of those that are turned.
struct OpenArea {
    struct Edge {
        float a, b, c;
        float Inside(Vec2 p) const { return a * p.x + b * p.y + c; }
    };
    float left = 0, top = 0, right = 0, bottom = 0;
    std::vector<Edge> edges;

    static OpenArea Inside(const Transform& toScreen, const Rect& rect, const OpenArea* outer);
};

// What a frame draws: quads in pixels, y downwards, in few batches. Kept between frames so that nothing is allocated.
struct DrawList {
    static constexpr int TexturesPerBatch = 8; // what every device can do

    struct Effect {
        std::uint8_t grey = 0;        // 255: without colour
        std::uint8_t brightness = 64; // 64: as drawn
        std::uint8_t slot = 0;        // of the texture in its batch
        std::uint8_t coverage = 0;    // a sum: 1 for a texture of one channel, 2 for a graphic that adds its light
    };
    struct Batch {
        std::uint32_t first = 0, end = 0;
        int textures = 0;
        std::array<Texture*, TexturesPerBatch> texture{};
    };

    int width = 0, height = 0;
    Color background{0, 0, 0, 1};
    std::uint32_t quads = 0; // four corners each in the arrays below
    std::vector<Vec2> place;
    std::vector<std::array<std::uint16_t, 2>> uv;
    std::vector<std::uint32_t> color;
    std::vector<Effect> effect;
    std::vector<Batch> batches;

    void Clear()
    {
        quads = 0;
        batches.clear();
    }
    std::uint8_t Slot(Texture* texture); // of the batch that the next quads go to; begins one when it's full
    void Add(std::span<const Quad> from, const Transform& to, std::uint32_t tint, Effect how);
    void Cut(std::uint32_t first, const OpenArea& clip); // what was added since then, all to one batch

private:
    void Reserve(std::uint32_t more)
    {
        std::size_t corners = std::size_t(quads + more) * 4;
        if (place.size() >= corners) return;
        corners = corners * 3 / 2 + 4096;
        place.resize(corners);
        uv.resize(corners);
        color.resize(corners);
        effect.resize(corners);
    }

    std::uint32_t m_Batch = 0; // its number, unlike all before it
};
