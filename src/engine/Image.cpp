#include "engine/App.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Mesh.h"
#include "engine/Object.h"
#include "engine/Picture.h"
#include <numbers>

void Image::SetSprite(Sprite sprite)
{
    if (m_Sprite == sprite) return;
    m_Sprite = std::move(sprite);
    Changed();
}

void Image::SetNativeSize()
{
    if (m_Sprite) object().SetSize(m_Sprite.Size());
}

void Image::SetFill(float part)
{
    part = std::clamp(part, 0.f, 1.f);
    if (m_Kind == Kind::Filled && m_Fill == part) return;
    m_Kind = Kind::Filled;
    m_Fill = part;
    Changed();
}

Rect Image::Place() const
{
    Rect place = object().LocalRect();
    if (!m_Sprite) return place;
    Vec2 size = m_Sprite.Size();
    if (m_KeepAspect) {
        Vec2 shown = size * std::min(place.width / size.x, place.height / size.y);
        place = {place.x + (place.width - shown.x) / 2, place.y + (place.height - shown.y) / 2, shown.x, shown.y};
    }
    const Picture::Borders& room = m_Sprite.Get()->room;
    Vec2 unit = place.Size() / size;
    return {place.x - (m_Flip ? room.right : room.left) * unit.x, place.y - room.bottom * unit.y,
        place.width + (room.left + room.right) * unit.x, place.height + (room.top + room.bottom) * unit.y};
}

bool Image::HitBy(Vec2 local) const
{
    Rect place = Place();
    if (!place.Contains(local) || !object().LocalRect().Contains(local)) return false;
    if (m_HitAlpha <= 0 || !m_Sprite) return true;
    const Picture& picture = *m_Sprite.Get();
    Vec2 of{(local.x - place.x) / place.width, (local.y - place.y) / place.height};
    if (m_Flip) of.x = 1 - of.x;
    if (picture.sliced && m_Kind != Kind::Tiled) {
        // Borders keep their size; what lies between them is stretched.
        auto unstretch = [](float at, float length, float low, float high, float natural) {
            float fit = std::min(1.f, length / std::max(low + high, 1.f));
            if (at < low * fit) return at / fit / natural;
            if (at > length - high * fit) return 1 - (length - at) / fit / natural;
            return (low + (at - low * fit) / std::max(length - (low + high) * fit, 1e-3f) * (natural - low - high)) / natural;
        };
        of = {unstretch(of.x * place.width, place.width, picture.slice.left, picture.slice.right, picture.size.x),
            unstretch(of.y * place.height, place.height, picture.slice.bottom, picture.slice.top, picture.size.y)};
    }
    return AlphaAt(picture, m_Sprite.Index(), of) >= m_HitAlpha;
}

void Image::Build(Mesh& mesh) const
{
    m_BuiltStyle = *this;
    Rect place = Place();
    if (place.width <= 0 || place.height <= 0) return;
    if (!m_Sprite) {
        mesh.AddSolid({Vec2{place.x, place.Top()}, {place.Right(), place.Top()}, {place.Right(), place.y}, {place.x, place.y}});
        return;
    }
    const Picture& picture = *m_Sprite.Get();
    Rect part = Mesh::Whole;
    if (m_Cover) {
        mesh.SetSolid(IsSolid(picture));
        Vec2 seen = place.Size() / picture.size;
        seen = seen / std::max(seen.x, seen.y);
        part = {(1 - seen.x) / 2, (1 - seen.y) / 2, seen.x, seen.y};
    }

    if (m_Kind == Kind::Filled) {
        if (m_Fill <= 0) return;
        if (m_FillWay >= FillWay::Clockwise) {
            BuildRound(mesh, place);
            return;
        }
        bool across = m_FillWay == FillWay::Right || m_FillWay == FillWay::Left;
        (across ? place.width : place.height) *= m_Fill;
        if (m_FillWay == FillWay::Left) place.x += place.width * (1 / m_Fill - 1);
        if (m_FillWay == FillWay::Down) place.y += place.height * (1 / m_Fill - 1);
        if (!picture.sliced) {
            (across ? part.width : part.height) = m_Fill;
            if (m_FillWay == FillWay::Left) part.x = 1 - m_Fill;
            if (m_FillWay == FillWay::Down) part.y = 1 - m_Fill;
        }
    }
    if (m_Kind == Kind::Tiled) mesh.AddTiled(m_Sprite, place, {}, m_Flip);
    else if (picture.sliced) mesh.AddSliced(m_Sprite, place, {}, m_Flip);
    else mesh.Add(m_Sprite, place, {}, part, m_Flip);
}

// Triangles from the middle to the edge, from the top around as far as it's filled.
void Image::BuildRound(Mesh& mesh, const Rect& place) const
{
    constexpr float turn = 2 * std::numbers::pi_v<float>;
    Vec2 middle = place.Center(), half = place.Size() / 2;
    float corner = std::atan2(half.x, half.y), end = m_Fill * turn;
    const std::array<float, 6> stops{0, corner, turn / 2 - corner, turn / 2 + corner, turn - corner, turn};
    auto at = [&](float angle) {
        Vec2 way{std::sin(angle), std::cos(angle)};
        way = way * std::min(half.x / std::max(std::abs(way.x), 1e-6f), half.y / std::max(std::abs(way.y), 1e-6f));
        if (m_FillWay == FillWay::CounterClockwise) way.x = -way.x;
        Vec2 of = way / (half * 2) + Vec2{0.5f, 0.5f};
        if (m_Flip) of.x = 1 - of.x;
        return Mesh::Corner{middle + way, of};
    };
    for (std::size_t i = 0; i + 1 < stops.size() && stops[i] < end; ++i) {
        Mesh::Corner from = at(stops[i]), to = at(std::min(stops[i + 1], end));
        mesh.Add(m_Sprite, Mesh::Corners{{{middle, {0.5f, 0.5f}}, from, to, to}}, place.Size());
    }
}
