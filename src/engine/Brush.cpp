#include "engine/Brush.h"
#include "engine/Pixels.h"
#include <cstring>
#include <tuple>
#include <utility>

namespace {

constexpr int Line = 16; // pixels that memory hands over at a time

// Something that changes evenly over a shape, by pixels to the right and down.
template<class T> struct Slope {
    T start, right, down;
    T At(Vec2 from) const { return start + right * from.x + down * from.y; }
};

// Changes each pixel by its partner, two at a time.
template<class F> void Mix(std::uint32_t* to, Brush::Row with, int count, F mix)
{
    const std::uint32_t* from = with.data();
    if (std::uint32_t color = *from; with.size() == 1) {
        const std::uint32_t both[2] = {color, color};
        for (; count > 1; count -= 2, to += 2) mix(to, both);
    } else
        for (; count > 1; count -= 2, to += 2, from += 2) mix(to, from);
    if (count < 1) return;
    std::uint32_t last[2] = {*to, 0}, lastWith[2] = {*from, 0};
    mix(last, lastWith);
    *to = last[0];
}

void Cover(std::uint32_t* to, const std::uint32_t* with)
{
    if (!(with[0] | with[1])) return;
    if ((with[0] & with[1]) >= Pixels::Opaque) std::memcpy(to, with, 8);
    else pixels::Store(to, pixels::Over(pixels::Load(with), pixels::Load(to)));
}

void Brighten(std::uint32_t* to, const std::uint32_t* with)
{
    if (!(with[0] | with[1])) return;
    pixels::Words sum = pixels::Load(to) + pixels::Load(with);
    pixels::Store(to, sum > 255 ? pixels::Words{} + 255 : sum);
}

std::uint32_t Pack(Brush::Tint tint)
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

int PixelBehind(float edge) // the first one whose middle lies there
{
    int near = int(edge - 0.5f);
    return near + (float(near) < edge - 0.5f);
}

// Two pixels, each between two neighbours.
pixels::Words Beside(pixels::Words a, pixels::Words b, int right, int otherRight)
{
    std::uint16_t r = std::uint16_t(right), s = std::uint16_t(otherRight);
    return pixels::Between(__builtin_shufflevector(a, b, 0, 1, 2, 3, 8, 9, 10, 11),
        __builtin_shufflevector(a, b, 4, 5, 6, 7, 12, 13, 14, 15), pixels::Words{r, r, r, r, s, s, s, s});
}

}

void Brush::Paint(Pixels& target, const DrawList& list, const Changes::Box& box, std::span<const Shape> shapes)
{
    m_Target = &target;
    m_Box = box;
    m_Row.resize(std::size_t(list.width) + 2);
    for (const Shape& shape : shapes) {
        if (!box.Meets(shape.place)) continue;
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
        const std::uint32_t* color = &list.color[std::size_t(shape.quad) * 4];
        m_Shaded = std::any_of(color + 1, color + 4, [&](std::uint32_t other) { return other != color[0]; });
        m_Tint = Pack(corners[0].tint);
        Draw(corners);
    }
}

// Mostly everything changes evenly over the whole quad, else only over its two triangles.
void Brush::Draw(const std::array<Corner, 4>& corner)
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

// The first pixel of a row that lies in a shape, and how many do.
template<std::size_t N> std::pair<int, int> Brush::Across(const std::array<Corner, N>& corner, float y) const
{
    float left = float(m_Box.right), right = float(m_Box.left);
    for (std::size_t i = 0; i < N; ++i) {
        Vec2 high = corner[i].place, low = corner[(i + 1) % N].place;
        if (high.y > low.y) std::swap(high, low);
        if (y < high.y || y >= low.y) continue;
        float x = high.x + (low.x - high.x) * ((y - high.y) / (low.y - high.y));
        left = std::min(left, x);
        right = std::max(right, x);
    }
    int from = std::max(m_Box.left, PixelBehind(left));
    return {from, std::min(m_Box.right, PixelBehind(right)) - from};
}

template<std::size_t N> void Brush::Fill(const std::array<Corner, N>& corner)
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

    auto [top, bottom] =
        std::minmax_element(corner.begin(), corner.end(), [](auto& one, auto& other) { return one.place.y < other.place.y; });
    const bool upright = N == 4 && corner[0].place.x == corner[3].place.x && corner[1].place.x == corner[2].place.x &&
        corner[0].place.y == corner[1].place.y; // what is turned and cut at its sides leans
    int begin = std::max(m_Box.top, PixelBehind(top->place.y)), end = std::min(m_Box.bottom, PixelBehind(bottom->place.y));
    int from = 0, count = 0;
    for (int y = begin; y < end; ++y) {
        float middle = float(y) + 0.5f;
        if (!upright || y == begin) std::tie(from, count) = Across<N>(corner, middle);
        if (count <= 0) continue;
        Vec2 first = Vec2{float(from) + 0.5f, middle} - a.place;
        Row row = Tinted(Fetch(uv.At(first), uv.right, count), tint.At(first), tint.right, count);
        if (m_How.coverage & 2) Mix(m_Target->At(from, y), row, count, Brighten);
        else Mix(m_Target->At(from, y), row, count, Cover);
    }
}

// The texture's pixels from there on. Where it is neither scaled nor turned, they lie there as they are wanted.
Brush::Row Brush::Fetch(Vec2 at, Vec2 step, int count)
{
    constexpr float One = 65536, Near = 1 / 32.f;
    at = at - Vec2{0.5f, 0.5f};
    Vec2 whole{float(int(at.x + 0.5f)), float(int(at.y + 0.5f))}, last = at + step * float(count - 1);
    auto near = [](Vec2 one, Vec2 other) { return std::abs(one.x - other.x) < Near && std::abs(one.y - other.y) < Near; };
    bool inside = int(whole.x) + count <= m_Texture->width && whole.y < float(m_Texture->height);
    if (inside && near(at, whole) && near(last, whole + Vec2{float(count - 1), 0}))
        return {Ahead(m_Texture->At(int(whole.x), int(whole.y)), count), std::size_t(count)};

    auto fixed = [](float value, int size) { return int(std::clamp(value, 0.f, float(size - 2)) * One); };
    int u = fixed(at.x, m_Texture->width), v = fixed(at.y, m_Texture->height);
    if (std::abs(last.y - at.y) < Near) return Along(u, fixed(last.x, m_Texture->width), v, count);
    int right = int(step.x * One), down = int(step.y * One), mostU = (m_Texture->width - 2) << 16, mostV = (m_Texture->height - 2) << 16;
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
        if (i % Line == 0) __builtin_prefetch(one.from + 2 * width);
        if (clear(one) && clear(other)) to[i] = to[i + 1] = 0;
        else pixels::Store(to + i, Beside(rows(one), rows(other), one.right, other.right));
    }
    return {to, std::size_t(count)};
}

// Memory is slow to begin: it is asked for the row that comes next.
const std::uint32_t* Brush::Ahead(const std::uint32_t* row, int count) const
{
    for (int i = 0; i < count + Line; i += Line) __builtin_prefetch(row + 2 * m_Texture->width + i);
    return row;
}

// From one place on a row of the texture to another. First the two rows that it lies between become one.
Brush::Row Brush::Along(int from, int to, int v, int count)
{
    int first = std::min(from, to) >> 16, columns = (std::max(from, to) >> 16) + 2 - first;
    const std::uint32_t* row = Ahead(m_Texture->At(first, v >> 16), columns);
    if (std::uint16_t down = std::uint16_t(v >> 8 & 255)) {
        m_Between.assign(row, row + columns);
        Mix(m_Between.data(), {row + m_Texture->width, std::size_t(columns)}, columns,
            [down](std::uint32_t* to, const std::uint32_t* with) {
            pixels::Store(to, pixels::Between(pixels::Load(to), pixels::Load(with), pixels::Words{} + down));
        });
        row = m_Between.data();
    }
    if (std::all_of(row + 1, row + columns, [&](std::uint32_t color) { return color == row[0]; }))
        return {row, 1}; // as in the middle of what is stretched
    int at = from - (first << 16), step = count > 1 ? (to - from) / (count - 1) : 0;
    for (std::size_t i = 0; i < std::size_t(count); i += 2, at += 2 * step) {
        int next = i + 1 < std::size_t(count) ? at + step : at;
        pixels::Store(&m_Row[i], Beside(pixels::Load(row + (at >> 16)), pixels::Load(row + (next >> 16)), at >> 8 & 255, next >> 8 & 255));
    }
    return {m_Row.data(), std::size_t(count)};
}

Brush::Row Brush::Tinted(Row row, Tint tint, Tint step, int count)
{
    std::uint32_t first = m_Tint, last = m_Tint;
    if (m_Shaded) {
        first = Pack(tint);
        last = Pack(tint + step * float(count - 1));
    }
    if (first != last && row.size() == 1) row = {std::fill_n(m_Row.data(), count, row[0]) - count, std::size_t(count)};
    auto change = [&](auto how) {
        for (std::size_t i = 0; i < row.size(); ++i) m_Row[i] = how(row[i]);
        row = {m_Row.data(), row.size()};
    };
    if (first != last)
        change([&](std::uint32_t color) {
            std::uint32_t two[2] = {color, 0};
            pixels::Store(two, pixels::Times(pixels::Load(two), pixels::All(Pack(std::exchange(tint, tint + step)))));
            return two[0];
        });
    else if (first != ~0u) {
        Mix(m_Row.data(), row, int(row.size()), [all = pixels::All(first)](std::uint32_t* to, const std::uint32_t* with) {
            pixels::Store(to, pixels::Times(pixels::Load(with), all));
        });
        row = {m_Row.data(), row.size()};
    }
    if (m_How.grey || m_How.brightness != 64) change([&](std::uint32_t color) { return Changed(color, m_How); });
    return row;
}
