#include "engine/Backdrop.h"
#include "engine/Brush.h"
#include "engine/Canvas.h"
#include "engine/Crew.h"
#include "engine/DrawList.h"
#include "engine/Layers.h"
#include "engine/Mesh.h"
#include <SDL.h>
#include <array>
#include <atomic>
#include <bit>
#include <cstring>
#include <unordered_map>

namespace {

struct Sheet : Pixels { // a texture
    using Pixels::Pixels;
    std::unordered_map<std::uint64_t, Changes::Box> opaque; // by the part that a quad shows
};

// Where an upright quad hides everything behind it; empty for all others.
Changes::Box OpaqueBox(const DrawList& list, std::uint32_t quad, Sheet& texture)
{
    std::size_t first = std::size_t(quad) * 4;
    const Vec2* place = &list.place[first];
    const std::uint32_t* color = &list.color[first];
    const auto* uv = &list.uv[first];
    if (list.effect[first].coverage || std::any_of(color, color + 4, [](std::uint32_t each) { return each < Pixels::Opaque; }) ||
        place[0].x != place[3].x || place[1].x != place[2].x || place[0].y != place[1].y || place[2].y != place[3].y ||
        uv[0][0] != uv[3][0] || uv[1][0] != uv[2][0] || uv[0][1] != uv[1][1] || uv[2][1] != uv[3][1])
        return {};

    Vec2 size = Vec2{float(texture.width - 1), float(texture.height - 1)} / 65535;
    Vec2 one = Vec2{float(uv[0][0]), float(uv[0][1])} * size, other = Vec2{float(uv[2][0]), float(uv[2][1])} * size;
    std::uint64_t key = 0;
    for (std::uint16_t part : {uv[0][0], uv[0][1], uv[2][0], uv[2][1]}) key = key << 16 | part;
    constexpr std::size_t Most = 1000; // pictures that scroll below an edge show another part in each frame
    if (texture.opaque.size() > Most) texture.opaque.clear();
    auto [known, isNew] = texture.opaque.try_emplace(key);
    if (isNew) {
        auto [left, right] = std::minmax(one.x, other.x);
        auto [top, bottom] = std::minmax(one.y, other.y);
        known->second = OpaquePart({std::max(0, int(left - 0.5f)), std::max(0, int(top - 0.5f)),
                                       std::min(texture.width, int(right + 0.5f) + 1), std::min(texture.height, int(bottom + 0.5f) + 1)},
            [&](int x, int y) { return *texture.At(x, y) >= Pixels::Opaque; });
    }
    const Changes::Box& opaque = known->second;
    if (opaque.left >= opaque.right) return {};

    // The pixels of the screen that lie between two opaque ones of the texture.
    auto between = [](float from, float to, float u, float uTo, int least, int end) {
        constexpr float Sure = 0.05f;
        auto [low, high] = std::minmax({from, to});
        if (u == uTo) {
            if (u - 0.5f < float(least) || u + 0.5f > float(end - 1)) return std::pair(0, 0);
        } else {
            float unit = (to - from) / (uTo - u);
            auto [first, last] = std::minmax({from + (float(least) + 0.5f - u) * unit, from + (float(end) - 0.5f - u) * unit});
            low = std::max(low, first);
            high = std::min(high, last);
        }
        return std::pair(int(std::ceil(low - 0.5f + Sure)), int(std::ceil(high - 0.5f - Sure)));
    };
    auto [left, right] = between(place[0].x, place[1].x, one.x, other.x, opaque.left, opaque.right);
    auto [top, bottom] = between(place[0].y, place[3].y, one.y, other.y, opaque.top, opaque.bottom);
    return {left, top, right, bottom};
}

std::uint64_t LookOf(const DrawList& list, std::uint32_t quad, const Texture& texture)
{
    std::uint64_t look = texture.handle;
    auto add = [&look](std::uint64_t word) { look = (std::rotl(look, 25) ^ word) * 0x9e3779b97f4a7c15; };
    auto pair = [](std::uint32_t one, std::uint32_t other) { return std::uint64_t(one) << 32 | other; };
    for (std::size_t corner = std::size_t(quad) * 4, end = corner + 4; corner < end; ++corner) {
        add(std::bit_cast<std::uint64_t>(list.place[corner]));
        add(pair(std::bit_cast<std::uint32_t>(list.uv[corner]), list.color[corner]));
    }
    const DrawList::Effect& effect = list.effect[std::size_t(quad) * 4];
    add(pair(effect.grey, std::uint32_t(effect.brightness) << 8 | effect.coverage));
    return look;
}

void Fill(Pixels& target, std::uint32_t color, const Changes::Box& box)
{
    for (int y = box.top; y < box.bottom; ++y) std::fill_n(target.At(box.left, y), box.right - box.left, color);
}

void Copy(const Pixels& from, Pixels& to, const Changes::Box& box)
{
    for (int y = box.top; y < box.bottom; ++y) std::copy_n(from.At(box.left, y), box.right - box.left, to.At(box.left, y));
}

// A picture as large as the screen, in tiles. Each keeps the picture of what stands still at its back.
struct Painting {
    struct Tile {
        Changes::Box place;
        std::vector<Changes::Box> changed;
        Backdrop backdrop;
    };
    Painting() = default;
    explicit Painting(const DrawList& list) : background(list.background), pixels(list.width, list.height), kept(list.width, list.height)
    {
        constexpr int width = 256, height = 64; // long rows are quicker
        for (int y = 0; y < list.height; y += height)
            for (int x = 0; x < list.width; x += width)
                tiles.push_back({{x, y, std::min(x + width, list.width), std::min(y + height, list.height)}});
    }
    bool Fits(const DrawList& list) const
    {
        return pixels.width == list.width && pixels.height == list.height && background == list.background;
    }

    Color background;
    Pixels pixels, kept;
    std::vector<Tile> tiles;
};

// What a frame shows, from back to front, and where it hides all before it.
struct Shown {
    std::vector<Shape> shapes;
    std::vector<Layer> opaque;
};

// Paints the tiles that changed; several painters do so side by side.
class TilePainter {
public:
    void Paint(Painting& painting, Painting::Tile& tile, const DrawList& list, const Shown& shown)
    {
        Gather(shown, tile.place);
        double area = 0;
        for (const Changes::Box& box : tile.changed) area += box.Area();
        if (tile.backdrop.Changes(m_Looks, area / tile.place.Area()))
            Paint(painting, painting.kept, list, tile.place, 0, tile.backdrop.Depth());
        for (const Changes::Box& box : tile.changed) Paint(painting, painting.pixels, list, box, tile.backdrop.Depth(), m_Shapes.size());
    }

private:
    void Gather(const Shown& shown, const Changes::Box& place)
    {
        m_Opaque.clear();
        std::uint32_t first = 0; // all before it is hidden
        for (const Layer& layer : shown.opaque) {
            if (!layer.box.Meets(place)) continue;
            if (layer.box.Within(place) == place) {
                m_Opaque.clear();
                first = layer.quad;
            }
            m_Opaque.push_back(layer);
        }
        m_Shapes.clear();
        m_Looks.clear();
        for (const Shape& shape : shown.shapes) {
            if (shape.quad < first || !shape.place.Meets(place)) continue;
            m_Shapes.push_back(shape);
            m_Looks.push_back(shape.look);
        }
    }

    // Paints the gathered shapes from one to another. Those before them are in the kept picture.
    void Paint(const Painting& painting, Pixels& target, const DrawList& list, const Changes::Box& box, std::size_t begin, std::size_t end)
    {
        auto shapes = std::span(m_Shapes).subspan(begin, end - begin);
        m_Hiding.clear();
        for (const Layer& layer : m_Opaque)
            if (!shapes.empty() && layer.quad >= shapes.front().quad && layer.quad <= shapes.back().quad) m_Hiding.push_back(layer);
        for (const auto& [part, first] : PartsOf(box, m_Hiding)) {
            if (!first && begin) Copy(painting.kept, target, part);
            if (!first && !begin) Fill(target, PackColor(painting.background), part);
            m_Brush.Paint(target, list, part, {std::ranges::lower_bound(shapes, first, {}, &Shape::quad), shapes.end()});
        }
    }

    std::vector<Shape> m_Shapes;
    std::vector<std::uint64_t> m_Looks;
    std::vector<Layer> m_Opaque, m_Hiding;
    Brush m_Brush;
};

// Draws with the processor, where there is no graphics card.
class SoftCanvas final : public Canvas {
public:
    explicit SoftCanvas(SDL_Window* window) : m_Window(window) {}

    // A texture has one more row and column than it shows, so that the neighbour of the last pixel can be read.
    void Upload(Texture& texture, int x, int y, const Bitmap& bitmap) override
    {
        if (!texture.handle) {
            texture.handle = ++m_Last;
            m_Sheets.try_emplace(texture.handle, texture.width + 1, texture.height + 1);
        }
        Sheet& to = m_Sheets.at(texture.handle);
        to.opaque.clear();
        for (int row = 0; row < bitmap.height; ++row) {
            const std::uint8_t* from = bitmap.At(0, row);
            if (bitmap.channels == 4) std::memcpy(to.At(x, y + row), from, std::size_t(bitmap.width) * 4);
            else std::transform(from, from + bitmap.width, to.At(x, y + row), [](std::uint8_t coverage) { return coverage * 0x01010101u; });
        }
        for (Painting::Tile& tile : m_Painting.tiles) tile.backdrop = {};
    }

    void Release(Texture& texture) override
    {
        m_Sheets.erase(texture.handle);
        texture.handle = 0;
    }

    void Show(const DrawList& list, std::span<const Changes::Box> changed) override
    {
        SDL_Surface* to = SDL_GetWindowSurface(m_Window);
        if (!to) return;
        if (!m_Painting.Fits(list)) m_Painting = Painting(list);
        Paint(m_Painting, list, changed);
        SDL_Surface* from = SDL_CreateRGBSurfaceWithFormatFrom(
            m_Painting.pixels.color.data(), list.width, list.height, 32, list.width * 4, SDL_PIXELFORMAT_RGBA32);
        SDL_SetSurfaceBlendMode(from, SDL_BLENDMODE_NONE);
        std::vector<SDL_Rect> places;
        for (const Changes::Box& box : changed) {
            places.push_back({box.left, box.top, box.right - box.left, box.bottom - box.top});
            SDL_Rect place = places.back(); // it is cut where the window is smaller by now
            SDL_BlitSurface(from, &places.back(), to, &place);
        }
        SDL_FreeSurface(from);
        SDL_UpdateWindowSurfaceRects(m_Window, places.data(), int(places.size()));
    }

    bool KeepsTheBeat() const override { return false; }

    Bitmap Picture(const DrawList& list) override
    {
        Painting painting(list);
        Paint(painting, list, std::array{Changes::Box{0, 0, list.width, list.height}});
        Bitmap picture(list.width, list.height, 4);
        std::memcpy(picture.pixels.data(), painting.pixels.color.data(), picture.pixels.size());
        return picture;
    }

private:
    void Gather(const DrawList& list)
    {
        constexpr double worthHiding = 64 * 64; // pixels of an opaque quad
        m_Shown.shapes.clear();
        m_Shown.opaque.clear();
        for (const DrawList::Batch& batch : list.batches) {
            std::array<Sheet*, DrawList::TexturesPerBatch> sheets{};
            for (std::size_t i = 0; i < std::size_t(batch.textures); ++i)
                if (auto known = m_Sheets.find(batch.texture[i]->handle); known != m_Sheets.end()) sheets[i] = &known->second;
            for (std::uint32_t quad = batch.first; quad < batch.end; ++quad) {
                std::size_t slot = list.effect[std::size_t(quad) * 4].slot;
                Sheet* sheet = sheets[slot];
                Changes::Box place = Changes::Box::Around(list, quad);
                if (!sheet || place.left >= place.right || place.top >= place.bottom) continue;
                m_Shown.shapes.push_back({quad, place, sheet, LookOf(list, quad, *batch.texture[slot])});
                if (place.Area() < worthHiding) continue;
                if (Changes::Box box = OpaqueBox(list, quad, *sheet); box.left < box.right && box.top < box.bottom)
                    m_Shown.opaque.push_back({box, quad});
            }
        }
    }

    void Paint(Painting& painting, const DrawList& list, std::span<const Changes::Box> changed)
    {
        constexpr double worthWaking = 250000; // pixels: other cores are slow to begin
        Gather(list);
        std::vector<Painting::Tile*> tiles;
        double area = 0;
        for (Painting::Tile& tile : painting.tiles) {
            tile.changed.clear();
            for (const Changes::Box& box : changed)
                if (box.Meets(tile.place)) area += tile.changed.emplace_back(box.Within(tile.place)).Area();
            if (!tile.changed.empty()) tiles.push_back(&tile);
        }
        std::atomic<std::size_t> next = 0;
        m_Crew.Share(area < worthWaking ? 1 : int(m_Painters.size()), [&](int painter) {
            for (std::size_t i; (i = next++) < tiles.size();) m_Painters[std::size_t(painter)].Paint(painting, *tiles[i], list, m_Shown);
        });
    }

    SDL_Window* m_Window;
    std::uint32_t m_Last = 0;
    std::unordered_map<std::uint32_t, Sheet> m_Sheets;
    Painting m_Painting; // what the window has
    Shown m_Shown;
    std::array<TilePainter, 4> m_Painters;
    Crew m_Crew;
};

}

std::unique_ptr<Canvas> MakeSoftCanvas(SDL_Window* window) { return std::make_unique<SoftCanvas>(window); }
