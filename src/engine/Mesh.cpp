#include "engine/Mesh.h"
#include "engine/Atlas.h"
#include "engine/Picture.h"

std::uint32_t PackColor(Color color)
{
    auto byte = [](float part) { return std::uint32_t(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

void Mesh::Begin(float scale)
{
    m_Scale = scale;
    m_Own = m_Solid = false;
    m_Quads.clear();
    m_Runs.clear();
    m_Held.clear();
    m_Grid.reset();
}

void Mesh::End()
{
    if (m_Quads.empty()) {
        m_Bounds = {};
        return;
    }
    std::array<float, 4> left = m_Quads[0].x, right = left, low = m_Quads[0].y, high = low;
    for (const Quad& quad : m_Quads)
        for (std::size_t i = 0; i < 4; ++i) {
            left[i] = std::min(left[i], quad.x[i]);
            right[i] = std::max(right[i], quad.x[i]);
            low[i] = std::min(low[i], quad.y[i]);
            high[i] = std::max(high[i], quad.y[i]);
        }
    auto least = [](auto& of) { return std::min(std::min(of[0], of[1]), std::min(of[2], of[3])); };
    auto most = [](auto& of) { return std::max(std::max(of[0], of[1]), std::max(of[2], of[3])); };
    m_Bounds = {least(left), least(low), most(right) - least(left), most(high) - least(low)};
}

Mesh::Shown Mesh::Show(const Sprite& sprite, Vec2 shownSize)
{
    const Picture& picture = *sprite.Get();
    const Picture::Level& level =
        m_Pictures.At(picture, {std::abs(shownSize.x) * m_Scale / picture.size.x, std::abs(shownSize.y) * m_Scale / picture.size.y});
    if (m_Held.empty() || m_Held.back() != level.piece) m_Held.push_back(level.piece);
    int column = sprite.Index() % picture.columns, row = sprite.Index() / picture.columns;
    Vec2 origin{float(level.piece->x + Pictures::Border) + float(column) * level.step.x,
        float(level.piece->y + Pictures::Border) + float(row) * level.step.y};
    return {level.piece->texture, origin, level.cell};
}

Quad& Mesh::Next(Texture* texture)
{
    if (m_Runs.empty() || m_Runs.back().texture != texture || m_Runs.back().own != m_Own)
        m_Runs.push_back({std::uint32_t(m_Quads.size()), texture, m_Own});
    ++m_Runs.back().end;
    return m_Quads.emplace_back();
}

void Mesh::Put(const Shown& shown, const Corners& corners, std::uint32_t color)
{
    Quad& quad = Next(shown.texture);
    float toU = 65535.f / float(shown.texture->width), toV = 65535.f / float(shown.texture->height);
    for (std::size_t i = 0; i < 4; ++i) {
        quad.x[i] = corners[i].at.x;
        quad.y[i] = corners[i].at.y;
        quad.uv[i] = {std::uint16_t((shown.origin.x + corners[i].of.x * shown.size.x) * toU + 0.5f),
            std::uint16_t((shown.origin.y + (1 - corners[i].of.y) * shown.size.y) * toV + 0.5f)};
    }
    quad.color.fill(color);
}

// Edges of the whole picture reach to the middle of the clear border around it, so that they are smooth wherever they fall, and
// nothing of the next picture in the texture shows.
void Mesh::Put(const Shown& shown, Rect place, Rect part, std::uint32_t color, bool flip)
{
    Vec2 pixel{0.5f / shown.size.x, 0.5f / shown.size.y};
    Vec2 unit{part.width > 0 ? place.width / part.width * pixel.x : 0, part.height > 0 ? place.height / part.height * pixel.y : 0};
    float left = part.x == 0, right = part.Right() > 0.9999f, low = part.y == 0, high = part.Top() > 0.9999f;
    place = {place.x - (flip ? right : left) * unit.x, place.y - low * unit.y, place.width + (left + right) * unit.x,
        place.height + (low + high) * unit.y};
    part = {part.x - left * pixel.x, part.y - low * pixel.y, part.width + (left + right) * pixel.x, part.height + (low + high) * pixel.y};
    if (flip) part = {part.Right(), part.y, -part.width, part.height};
    Put(shown,
        Corners{{{{place.x, place.Top()}, {part.x, part.Top()}}, {{place.Right(), place.Top()}, {part.Right(), part.Top()}},
            {{place.Right(), place.y}, {part.Right(), part.y}}, {{place.x, place.y}, {part.x, part.y}}}},
        color);
}

// What misses its own size by less than half a pixel is shown pixel for pixel.
Vec2 Mesh::OwnSize(Vec2 wanted, Vec2 pixels) const
{
    Vec2 own = pixels / m_Scale, off = (own - wanted) * m_Scale;
    return std::abs(off.x) < 0.5f && std::abs(off.y) < 0.5f ? own : wanted;
}

void Mesh::Add(const Sprite& sprite, const Rect& place, Color color, const Rect& part, bool flip)
{
    if (!sprite || part.width <= 0 || part.height <= 0) return;
    Align(place);
    Shown shown = Show(sprite, {place.width / part.width, place.height / part.height});
    Vec2 own = OwnSize(place.Size(), part.Size() * shown.size);
    Put(shown, {place.x, place.Top() - own.y, own.x, own.y}, part, PackColor(color), flip);
}

void Mesh::Add(const Sprite& sprite, const Corners& corners, Vec2 wholeSize, Color color)
{
    if (sprite) Put(Show(sprite, wholeSize), corners, PackColor(color));
}

void Mesh::Add(const Sprite& sprite, const Corners& corners, Vec2 wholeSize, const std::array<float, 4>& alphas)
{
    if (!sprite) return;
    Put(Show(sprite, wholeSize), corners, 0);
    for (std::size_t i = 0; i < 4; ++i) m_Quads.back().color[i] = PackColor({1, 1, 1, alphas[i]});
}

void Mesh::AddSliced(const Sprite& sprite, const Rect& place, Color color, bool flip)
{
    if (!sprite) return;
    Align(place);
    const Picture& picture = *sprite.Get();
    const Picture::Borders& slice = picture.slice;
    Vec2 size = picture.size;
    // A place smaller than the borders shrinks them alike, so that round corners stay round.
    float fit =
        std::min({1.f, place.width / std::max(slice.left + slice.right, 1.f), place.height / std::max(slice.top + slice.bottom, 1.f)});
    Shown shown = Show(sprite, size * fit);
    Vec2 unit = OwnSize(size * fit, shown.size) / size; // for borders and middle alike, so that no gaps come between them
    std::array<float, 4> x{place.x, place.x + slice.left * unit.x, place.Right() - slice.right * unit.x, place.Right()},
        u{0, slice.left / size.x, 1 - slice.right / size.x, 1};
    std::array<float, 4> y{place.y, place.y + slice.bottom * unit.y, place.Top() - slice.top * unit.y, place.Top()},
        v{0, slice.bottom / size.y, 1 - slice.top / size.y, 1};
    std::uint32_t packed = PackColor(color);
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column) {
            if (picture.hollow && row == 1 && column == 1) continue;
            Rect to{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
            Rect of{u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]};
            if (flip) to.x = place.x + place.Right() - to.Right();
            if (to.width > 1e-3f && to.height > 1e-3f && of.width >= 0 && of.height >= 0) Put(shown, to, of, packed, flip);
        }
}

void Mesh::AddTiled(const Sprite& sprite, const Rect& place, Color color, bool flip)
{
    if (!sprite) return;
    Align(place);
    Vec2 size = sprite.Size();
    Shown shown = Show(sprite, size);
    Vec2 half{0.5f / shown.size.x, 0.5f / shown.size.y}; // half a pixel inside, as nothing clear may show where tiles meet
    std::uint32_t packed = PackColor(color);
    for (float top = place.Top(); top > place.y + 0.01f; top -= size.y)
        for (float x = place.x; x < place.Right() - 0.01f; x += size.x) {
            Vec2 seen{std::min(1.f, (place.Right() - x) / size.x), std::min(1.f, (top - place.y) / size.y)};
            Rect part{half.x, 1 - half.y - seen.y * (1 - 2 * half.y), seen.x * (1 - 2 * half.x), seen.y * (1 - 2 * half.y)};
            if (flip) part.x = 1 - part.Right();
            Put(shown, {x, top - seen.y * size.y, seen.x * size.x, seen.y * size.y}, part, packed, flip);
        }
}

void Mesh::AddPiece(const Piece& piece, const std::array<Vec2, 4>& corners, Color top, Color foot)
{
    Shown shown{piece.texture, {float(piece.x), float(piece.y)}, {float(piece.width), float(piece.height)}};
    Put(shown, Corners{{{corners[0], {0, 1}}, {corners[1], {1, 1}}, {corners[2], {1, 0}}, {corners[3], {0, 0}}}}, PackColor(top));
    m_Quads.back().color[2] = m_Quads.back().color[3] = PackColor(foot);
}

void Mesh::AddSolid(const std::array<Vec2, 4>& corners, Color color) { AddSolid(corners, {color, color, color, color}); }

void Mesh::AddSolid(const std::array<Vec2, 4>& corners, const std::array<Color, 4>& colors)
{
    const Piece& white = m_Atlas.White();
    Vec2 middle{float(white.x) + float(white.width) / 2, float(white.y) + float(white.height) / 2};
    Put(Shown{white.texture, middle, {}}, Corners{{{corners[0], {}}, {corners[1], {}}, {corners[2], {}}, {corners[3], {}}}}, 0);
    for (std::size_t i = 0; i < 4; ++i) m_Quads.back().color[i] = PackColor(colors[i]);
}
