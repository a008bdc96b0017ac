#include "engine/Canvas.h"
#include "engine/Crew.h"
#include "engine/DrawList.h"
#include "engine/Layers.h"
#include "engine/Pixels.h"
#include <SDL.h>
#include <array>
#include <cstring>
#include <unordered_map>
#include <utility>

namespace {

using Tint = float __attribute__((vector_size(16))); // premultiplied, 0 to 255

struct Corner {
    Vec2 place, uv;
    Tint tint;
}; // uv in pixels of the texture

// Something that changes evenly over a shape, by pixels to the right and down.
template<class T> struct Slope {
    T start, right, down;
    T At(Vec2 from) const { return start + right * from.x + down * from.y; }
};

constexpr std::uint32_t Opaque = 0xff000000;

struct Pixels { // premultiplied RGBA
    int width = 0, height = 0;
    std::vector<std::uint32_t> color;
    std::uint32_t* At(int x, int y) { return color.data() + std::size_t(y) * std::size_t(width) + x; }
    const std::uint32_t* At(int x, int y) const { return const_cast<Pixels*>(this)->At(x, y); }

    std::unordered_map<std::uint64_t, Changes::Box> opaque; // by the part of the texture that a quad shows
};

// Changes each pixel by its partner, two at a time.
template<class F> void Mix(std::uint32_t* to, const std::uint32_t* with, int count, F mix)
{
    for (; count > 1; count -= 2, to += 2, with += 2) mix(to, with);
    if (count < 1) return;
    std::uint32_t last[2] = {*to, 0}, lastWith[2] = {*with, 0};
    mix(last, lastWith);
    *to = last[0];
}

void Cover(std::uint32_t* to, const std::uint32_t* with)
{
    if (!(with[0] | with[1])) return;
    if ((with[0] & with[1]) >= Opaque) std::memcpy(to, with, 8);
    else pixels::Store(to, pixels::Over(pixels::Load(with), pixels::Load(to)));
}

void Brighten(std::uint32_t* to, const std::uint32_t* with)
{
    if (!(with[0] | with[1])) return;
    pixels::Words sum = pixels::Load(to) + pixels::Load(with);
    pixels::Store(to, sum > 255 ? pixels::Words{} + 255 : sum);
}

std::uint32_t Pack(Tint tint)
{
    std::uint32_t packed = 0;
    for (int i = 0; i < 4; ++i) packed |= std::uint32_t(std::clamp(tint[i] + 0.5f, 0.f, 255.f)) << i * 8;
    return packed;
}

std::uint32_t Changed(std::uint32_t color, DrawList::Effect how) // greyer, darker or brighter
{
    auto part = [&](int i) { return int(color >> i * 8 & 255); };
    int grey = (part(0) * 77 + part(1) * 150 + part(2) * 29) >> 8, alpha = part(3);
    std::uint32_t changed = color & 0xff000000;
    for (int i = 0; i < 3; ++i)
        changed |= std::uint32_t(std::min((part(i) + (grey - part(i)) * how.grey / 255) * how.brightness / 64, alpha)) << i * 8;
    return changed;
}

// Where an upright quad hides everything behind it; empty for all others.
Changes::Box OpaqueBox(const DrawList& list, std::uint32_t quad, Pixels& texture)
{
    std::size_t first = std::size_t(quad) * 4;
    const Vec2* place = &list.place[first];
    const std::uint32_t* color = &list.color[first];
    const auto* uv = &list.uv[first];
    if (list.effect[first].coverage || std::any_of(color, color + 4, [](std::uint32_t each) { return each < Opaque; }) ||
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
            [&](int x, int y) { return *texture.At(x, y) >= Opaque; });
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

// A quad that somebody can see, and the pixels that it touches.
struct Shape {
    std::uint32_t quad;
    Changes::Box place;
    const Pixels* texture;
};

// Paints one box of a frame; several paint side by side.
class Brush {
public:
    explicit Brush(const std::vector<Shape>& shapes) : m_Shapes(shapes) {}
    void Paint(Pixels& target, const DrawList& list, const Changes::Box& box, std::uint32_t first)
    {
        m_Target = &target;
        m_Box = box;
        m_Row.resize(std::size_t(list.width) + 2);
        const Color& back = list.background;
        for (int y = box.top; y < box.bottom && !first; ++y)
            std::fill_n(target.At(box.left, y), box.right - box.left, Pack(Tint{back.r, back.g, back.b, 1} * 255));
        for (const Shape& shape : m_Shapes) {
            if (shape.quad < first || !box.Meets(shape.place)) continue;
            m_How = list.effect[std::size_t(shape.quad) * 4];
            m_Texture = shape.texture;
            std::array<Corner, 4> corners;
            Vec2 size = Vec2{float(m_Texture->width - 1), float(m_Texture->height - 1)} / 65535;
            for (std::size_t i = 0; i < 4; ++i) {
                std::size_t at = std::size_t(shape.quad) * 4 + i;
                std::uint32_t color = list.color[at];
                float alpha = float(color >> 24);
                corners[i] = {list.place[at], Vec2{float(list.uv[at][0]), float(list.uv[at][1])} * size,
                    Tint{float(color & 255), float(color >> 8 & 255), float(color >> 16 & 255), 255} * (alpha / 255)};
            }
            Draw(corners);
        }
    }

    // Mostly everything changes evenly over the whole quad, else only over its two triangles.
    void Draw(const std::array<Corner, 4>& corner)
    {
        const auto& [a, b, c, d] = corner;
        auto none = [](Vec2 off) { return std::abs(off.x) + std::abs(off.y) < 0.02f; };
        Tint tint = a.tint + c.tint - b.tint - d.tint;
        if (none(a.place + c.place - b.place - d.place) && none(a.uv + c.uv - b.uv - d.uv) && none({tint[0], tint[1]}) &&
            none({tint[2], tint[3]})) {
            Fill(corner);
        } else {
            Fill(std::array{a, b, c});
            Fill(std::array{a, c, d});
        }
    }

    template<std::size_t N> void Fill(const std::array<Corner, N>& corner)
    {
        const Corner &a = corner[0], &b = corner[1], &c = corner[N - 1];
        Vec2 toB = b.place - a.place, toC = c.place - a.place;
        float area = toB.x * toC.y - toB.y * toC.x;
        if (area == 0) return;
        auto slope = [&](auto Corner::* of) {
            auto byB = b.*of - a.*of, byC = c.*of - a.*of;
            return Slope<decltype(byB)>{a.*of, (byB * toC.y - byC * toB.y) / area, (byC * toB.x - byB * toC.x) / area};
        };
        Slope<Vec2> uv = slope(&Corner::uv);
        Slope<Tint> tint = slope(&Corner::tint);

        auto pixel = [](float edge) { return int(std::ceil(edge - 0.5f)); }; // the first one whose middle lies behind the edge
        auto [top, bottom] =
            std::minmax_element(corner.begin(), corner.end(), [](auto& one, auto& other) { return one.place.y < other.place.y; });
        for (int y = std::max(m_Box.top, pixel(top->place.y)), end = std::min(m_Box.bottom, pixel(bottom->place.y)); y < end; ++y) {
            float middle = float(y) + 0.5f, left = float(m_Box.right), right = float(m_Box.left);
            for (std::size_t i = 0; i < N; ++i) {
                Vec2 high = corner[i].place, low = corner[(i + 1) % N].place;
                if (high.y > low.y) std::swap(high, low);
                if (middle < high.y || middle >= low.y) continue;
                float x = high.x + (low.x - high.x) * ((middle - high.y) / (low.y - high.y));
                left = std::min(left, x);
                right = std::max(right, x);
            }
            int from = std::max(m_Box.left, pixel(left)), count = std::min(m_Box.right, pixel(right)) - from;
            if (count <= 0) continue;
            Vec2 first = Vec2{float(from) + 0.5f, middle} - a.place;
            const std::uint32_t* row = Tinted(Fetch(uv.At(first), uv.right, count), tint.At(first), tint.right, count);
            if (m_How.coverage & 2) Mix(m_Target->At(from, y), row, count, Brighten);
            else Mix(m_Target->At(from, y), row, count, Cover);
        }
    }

    // The texture's pixels from there on. Where it is neither scaled nor turned, they lie there as they are wanted.
    const std::uint32_t* Fetch(Vec2 at, Vec2 step, int count)
    {
        constexpr float One = 65536, Near = 1 / 32.f;
        at = at - Vec2{0.5f, 0.5f};
        Vec2 whole{std::round(at.x), std::round(at.y)}, last = at + step * float(count - 1);
        auto near = [](Vec2 one, Vec2 other) { return std::abs(one.x - other.x) < Near && std::abs(one.y - other.y) < Near; };
        bool inside = whole.x >= 0 && whole.y >= 0 && int(whole.x) + count <= m_Texture->width && whole.y < float(m_Texture->height);
        if (inside && near(at, whole) && near(last, whole + Vec2{float(count - 1), 0}))
            return Ahead(m_Texture->At(int(whole.x), int(whole.y)), count);

        auto fixed = [](float value, int size) { return int(std::clamp(value, 0.f, float(size - 2)) * One); };
        int u = fixed(at.x, m_Texture->width), v = fixed(at.y, m_Texture->height);
        if (std::abs(last.y - at.y) < Near) return Along(u, fixed(last.x, m_Texture->width), v, count);
        int right = int(step.x * One), down = int(step.y * One), mostU = (m_Texture->width - 2) << 16,
            mostV = (m_Texture->height - 2) << 16;
        const std::uint32_t* texture = m_Texture->At(0, 0);
        std::ptrdiff_t width = m_Texture->width;
        std::uint32_t* to = m_Row.data();
        struct Place {
            const std::uint32_t* from;
            int right, down;
        };
        auto next = [&] {
            int x = std::clamp(u, 0, mostU), y = std::clamp(v, 0, mostV);
            u += right;
            v += down;
            return Place{texture + (y >> 16) * width + (x >> 16), x >> 8 & 255, y >> 8 & 255};
        };
        auto clear = [&](const Place& at) { return !(at.from[0] | at.from[1] | at.from[width] | at.from[width + 1]); };
        auto rows = [&](const Place& at) {
            return pixels::Between(pixels::Load(at.from), pixels::Load(at.from + width), pixels::Words{} + std::uint16_t(at.down));
        };
        for (int i = 0; i < count; i += 2) {
            Place one = next(), other = next();
            if (clear(one) && clear(other)) to[i] = to[i + 1] = 0;
            else pixels::Store(to + i, Beside(rows(one), rows(other), one.right, other.right));
        }
        return to;
    }

    // Memory is slow to begin: it is asked for the row that comes next.
    const std::uint32_t* Ahead(const std::uint32_t* row, int count) const
    {
        constexpr int line = 16;
        for (int i = 0; i < count + line; i += line) __builtin_prefetch(row + 2 * m_Texture->width + i);
        return row;
    }

    // From one place on a row of the texture to another. First the two rows that it lies between become one.
    const std::uint32_t* Along(int from, int to, int v, int count)
    {
        int first = std::min(from, to) >> 16, columns = (std::max(from, to) >> 16) + 2 - first;
        const std::uint32_t* row = Ahead(m_Texture->At(first, v >> 16), columns);
        if (std::uint16_t down = std::uint16_t(v >> 8 & 255)) {
            m_Between.assign(row, row + columns);
            Mix(m_Between.data(), row + m_Texture->width, columns, [down](std::uint32_t* to, const std::uint32_t* with) {
                pixels::Store(to, pixels::Between(pixels::Load(to), pixels::Load(with), pixels::Words{} + down));
            });
            row = m_Between.data();
        }
        if (std::all_of(row + 1, row + columns, [&](std::uint32_t color) { return color == row[0]; })) {
            std::fill_n(m_Row.begin(), count, row[0]); // as in the middle of what is stretched
            return m_Row.data();
        }
        int at = from - (first << 16), step = count > 1 ? (to - from) / (count - 1) : 0;
        for (std::size_t i = 0; i < std::size_t(count); i += 2, at += 2 * step) {
            int next = i + 1 < std::size_t(count) ? at + step : at;
            pixels::Store(
                &m_Row[i], Beside(pixels::Load(row + (at >> 16)), pixels::Load(row + (next >> 16)), at >> 8 & 255, next >> 8 & 255));
        }
        return m_Row.data();
    }

    // Two pixels, each between two neighbours.
    static pixels::Words Beside(pixels::Words a, pixels::Words b, int right, int otherRight)
    {
        std::uint16_t r = std::uint16_t(right), s = std::uint16_t(otherRight);
        return pixels::Between(__builtin_shufflevector(a, b, 0, 1, 2, 3, 8, 9, 10, 11),
            __builtin_shufflevector(a, b, 4, 5, 6, 7, 12, 13, 14, 15), pixels::Words{r, r, r, r, s, s, s, s});
    }

    const std::uint32_t* Tinted(const std::uint32_t* row, Tint tint, Tint step, int count)
    {
        std::uint32_t first = Pack(tint), last = Pack(tint + step * float(count - 1));
        auto change = [&](auto how) {
            for (std::size_t i = 0; i < std::size_t(count); ++i) m_Row[i] = how(row[i]);
            row = m_Row.data();
        };
        if (first != last)
            change([&](std::uint32_t color) {
                std::uint32_t two[2] = {color, 0};
                pixels::Store(two, pixels::Times(pixels::Load(two), pixels::All(Pack(std::exchange(tint, tint + step)))));
                return two[0];
            });
        else if (first != ~0u) {
            Mix(m_Row.data(), row, count, [all = pixels::All(first)](std::uint32_t* to, const std::uint32_t* with) {
                pixels::Store(to, pixels::Times(pixels::Load(with), all));
            });
            row = m_Row.data();
        }
        if (m_How.grey || m_How.brightness != 64) change([&](std::uint32_t color) { return Changed(color, m_How); });
        return row;
    }

private:
    const std::vector<Shape>& m_Shapes;
    Pixels* m_Target = nullptr;
    Changes::Box m_Box{};
    const Pixels* m_Texture = nullptr;
    DrawList::Effect m_How;
    std::vector<std::uint32_t> m_Row, m_Between;
};

// Draws with the processor, where there is no graphics card. Row by row: fetch the texture's pixels, tint them, lay them over
// what is there.
class SoftCanvas final : public Canvas {
public:
    explicit SoftCanvas(SDL_Window* window) : m_Window(window) {}

    // A texture has one more row and column than it shows, so that the neighbour of the last pixel can be read.
    void Upload(Texture& texture, int x, int y, const Bitmap& bitmap) override
    {
        if (!texture.handle) {
            texture.handle = ++m_Last;
            m_Textures[texture.handle] = {texture.width + 1, texture.height + 1,
                std::vector<std::uint32_t>(std::size_t(texture.width + 1) * std::size_t(texture.height + 1))};
        }
        Pixels& to = m_Textures[texture.handle];
        to.opaque.clear();
        for (int row = 0; row < bitmap.height; ++row) {
            const std::uint8_t* from = bitmap.At(0, row);
            if (bitmap.channels == 4) std::memcpy(to.At(x, y + row), from, std::size_t(bitmap.width) * 4);
            else std::transform(from, from + bitmap.width, to.At(x, y + row), [](std::uint8_t coverage) { return coverage * 0x01010101u; });
        }
    }

    void Release(Texture& texture) override
    {
        m_Textures.erase(texture.handle);
        texture.handle = 0;
    }

    void Show(const DrawList& list, std::span<const Changes::Box> changed) override
    {
        SDL_Surface* to = SDL_GetWindowSurface(m_Window);
        if (!to) return;
        Fit(m_Shown, list);
        SDL_Surface* from =
            SDL_CreateRGBSurfaceWithFormatFrom(m_Shown.color.data(), list.width, list.height, 32, list.width * 4, SDL_PIXELFORMAT_RGBA32);
        SDL_SetSurfaceBlendMode(from, SDL_BLENDMODE_NONE);
        std::vector<SDL_Rect> places;
        Measure(list);
        for (const Changes::Box& box : changed) {
            Paint(m_Shown, list, box);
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
        Pixels drawn;
        Fit(drawn, list);
        Measure(list);
        Paint(drawn, list, {0, 0, list.width, list.height});
        Bitmap picture(list.width, list.height, 4);
        std::memcpy(picture.pixels.data(), drawn.color.data(), picture.pixels.size());
        return picture;
    }

private:
    static void Fit(Pixels& target, const DrawList& list)
    {
        if (target.width != list.width || target.height != list.height)
            target = {list.width, list.height, std::vector<std::uint32_t>(std::size_t(list.width) * std::size_t(list.height))};
    }

    void Measure(const DrawList& list)
    {
        m_Shapes.clear();
        m_Opaque.clear();
        for (const DrawList::Batch& batch : list.batches) {
            std::array<Pixels*, DrawList::TexturesPerBatch> textures{};
            for (std::size_t i = 0; i < std::size_t(batch.textures); ++i)
                if (auto known = m_Textures.find(batch.texture[i]->handle); known != m_Textures.end()) textures[i] = &known->second;
            for (std::uint32_t quad = batch.first; quad < batch.end; ++quad) {
                Pixels* texture = textures[list.effect[std::size_t(quad) * 4].slot];
                Changes::Box place = Changes::Box::Around(list, quad);
                if (!texture || place.left >= place.right || place.top >= place.bottom) continue;
                m_Shapes.push_back({quad, place, texture});
                if (place.Area() < WorthHiding) continue;
                if (Changes::Box box = OpaqueBox(list, quad, *texture); box.left < box.right && box.top < box.bottom)
                    m_Opaque.push_back({box, quad});
            }
        }
    }

    void Paint(Pixels& target, const DrawList& list, const Changes::Box& box)
    {
        constexpr double WorthAThread = 60000; // pixels
        int bands = int(std::clamp(box.Area() / WorthAThread, 1., double(Brushes)));
        auto parts = PartsOf(box, m_Opaque);
        m_Inside.clear();
        std::ranges::copy_if(m_Shapes, std::back_inserter(m_Inside), [&](const Shape& shape) { return box.Meets(shape.place); });
        m_Crew.Share(bands, [&](int band) {
            int height = box.bottom - box.top, top = box.top + height * band / bands, bottom = box.top + height * (band + 1) / bands;
            for (const auto& [part, first] : parts)
                if (part.top < bottom && part.bottom > top)
                    m_Brushes[std::size_t(band)].Paint(
                        target, list, {part.left, std::max(part.top, top), part.right, std::min(part.bottom, bottom)}, first);
        });
    }

    static constexpr double WorthHiding = 64 * 64; // pixels of an opaque quad

    SDL_Window* m_Window;
    std::uint32_t m_Last = 0;
    std::unordered_map<std::uint32_t, Pixels> m_Textures;
    Pixels m_Shown;                        // what the window has
    std::vector<Shape> m_Shapes, m_Inside; // of the list that is painted; those in the box that is painted
    std::vector<Layer> m_Opaque;           // where a shape hides all before it

    static constexpr int Brushes = 4;
    std::array<Brush, Brushes> m_Brushes{Brush{m_Inside}, Brush{m_Inside}, Brush{m_Inside}, Brush{m_Inside}};
    Crew m_Crew;
};

}

std::unique_ptr<Canvas> MakeSoftCanvas(SDL_Window* window) { return std::make_unique<SoftCanvas>(window); }
