/*
 * Turns a list of points into the mesh of a thick line, and answers questions about its length,
 * places on it and hits. Path cuts the points to the wanted part of the length, and At, HitBy and
 * Build all start from it. Build hands the path to Segments, draws each segment as a solid strip
 * with two fading borders, and closes the outer side of corners and the open ends with fans. The
 * setters store their value and call Changed.
 */
#include "engine/PolyLine.h"
#include "engine/ComponentTypes.h"
#include "engine/Mesh.h"
#include <numbers>

namespace {

struct Segment {
    Vec2 from, to;
    Vec2 left; // one unit long, to the left of its direction
    float length;
};

// The signed angle from one direction to the next, from the cross and dot products of the normals;
// positive is a turn to the left. Going from (1, 0) to (0, 1) gives atan2(1, 0), a quarter turn.
float Turn(const Segment& a, const Segment& b)
{
    return std::atan2(a.left.x * b.left.y - a.left.y * b.left.x, a.left.x * b.left.x + a.left.y * b.left.y);
}

// Where the inner edges of two segments meet, `far` away from the middle line.
Vec2 Inside(const Segment& a, const Segment& b, float far)
{
    // The sum of two unit normals points along the bisector, and half its length is the cosine of
    // half the turn. At a right angle that is 0.707, so a `far` of 4 reaches 5.66 along the
    // bisector. The shorter segment limits the reach, or sharp corners would shoot past its end.
    Vec2 middle = a.left + b.left;
    float length = middle.Length();
    // Where the line doubles back the normals cancel out, and there is no bisector to divide by.
    if (length < 1e-3f) return a.to;
    float reach = std::min(far / (length / 2), std::min(a.length, b.length));
    return a.to + middle * (Turn(a, b) > 0 ? reach : -reach) / length;
}

// Neighbouring points must differ, since each normal is divided by its segment's length. In a
// closed line Next and Before wrap around; in an open one they give null at the ends.
struct Segments {
    Segments(const std::vector<Vec2>& path, bool closed) : closed(closed)
    {
        for (std::size_t i = 1; i < path.size(); ++i) {
            Vec2 along = path[i] - path[i - 1];
            float length = along.Length();
            all.push_back({path[i - 1], path[i], Vec2{-along.y, along.x} / length, length});
        }
    }
    const Segment* Next(std::size_t i) const { return i + 1 < all.size() ? &all[i + 1] : closed ? &all.front() : nullptr; }
    const Segment* Before(std::size_t i) const { return i > 0 ? &all[i - 1] : closed ? &all.back() : nullptr; }

    // A corner of the segment, `far` away from its middle line. side: 1 is the left one, -1 the right one.
    Vec2 Edge(std::size_t i, bool end, float side, float far) const
    {
        const Segment &segment = all[i], *other = end ? Next(i) : Before(i);
        Vec2 at = (end ? segment.to : segment.from) + segment.left * (side * far);
        if (!other) return at;
        const Segment &first = end ? segment : *other, &second = end ? *other : segment;
        // On the inner side of a turn both segments get the same point, so they meet without
        // overlap. The outer side keeps its square corner, and the fan in Build fills the gap.
        return (Turn(first, second) > 0) == (side > 0) ? Inside(first, second, far) : at;
    }

    std::vector<Segment> all;
    bool closed;
};

}

void PolyLine::Register(ComponentTypes& types)
{
    types.Add<PolyLine, Graphic>("PolyLine")
        .Field("points", &PolyLine::SetPoints)
        .Field("width", &PolyLine::SetWidth)
        .Field("closed", &PolyLine::SetClosed)
        .Field("shown", &PolyLine::SetShown);
}

void PolyLine::SetPoints(std::vector<Vec2> points)
{
    m_Points = std::move(points);
    Changed();
}
void PolyLine::SetWidth(float width)
{
    m_Width = width;
    Changed();
}
void PolyLine::SetClosed(bool closed)
{
    m_Closed = closed;
    Changed();
}
void PolyLine::SetShown(float part)
{
    m_Shown = std::clamp(part, 0.f, 1.f);
    Changed();
}

float PolyLine::Length() const
{
    float length = 0;
    for (std::size_t i = 1; i < m_Points.size(); ++i) length += (m_Points[i] - m_Points[i - 1]).Length();
    // Two points don't count as closed: the way back would cover the same line. Path uses the same
    // condition.
    return m_Closed && m_Points.size() > 2 ? length + (m_Points.front() - m_Points.back()).Length() : length;
}

// The points up to that part of the whole length, without neighbours in the same place.
std::vector<Vec2> PolyLine::Path(float part) const
{
    std::vector<Vec2> path;
    // `left` is the length still to go. For (0, 0), (10, 0), (10, 10) and part 0.75 it starts at
    // 15, is 5 after the first step, and the second ends halfway, at (10, 5).
    float left = Length() * part;
    std::size_t count = m_Points.size() + (m_Closed && m_Points.size() > 2);
    for (std::size_t i = 0; i < count; ++i) {
        Vec2 next = m_Points[i % m_Points.size()];
        if (path.empty()) {
            path.push_back(next);
            continue;
        }
        float step = (next - path.back()).Length();
        if (step <= 0) continue;
        path.push_back(step <= left ? next : Lerp(path.back(), next, left / step));
        if (step >= left) break;
        left -= step;
    }
    return path;
}

Vec2 PolyLine::At(float part) const
{
    auto path = Path(std::clamp(part, 0.f, 1.f));
    return path.empty() ? Vec2() : path.back();
}

bool PolyLine::HitBy(Vec2 local) const
{
    auto path = Path(m_Shown);
    for (std::size_t i = 1; i < path.size(); ++i) {
        Vec2 along = path[i] - path[i - 1], from = local - path[i - 1];
        // Projects the point onto the segment and clamps to its ends, so the hit area has round
        // ends like the drawing.
        float part = std::clamp((from.x * along.x + from.y * along.y) / (along.x * along.x + along.y * along.y), 0.f, 1.f);
        if ((from - along * part).Length() <= m_Width / 2) return true;
    }
    return false;
}

// Pieces that meet without overlapping, so that half-clear lines look even; the outermost pixel fades out, so that edges are
// smooth at any angle.
void PolyLine::Build(Mesh& mesh) const
{
    auto path = Path(m_Shown);
    if (path.size() < 2 || m_Shown <= 0 || m_Width <= 0) return;
    // `pixel` is one screen pixel in the line's units. With width 8 and pixel 1 the line is full
    // up to 3.5 from the middle and gone at 4.5, so the fade is centred on the true edge at 4.
    float pixel = 1 / std::max(mesh.Scale(), 1e-3f), half = std::max(m_Width / 2 - pixel / 2, 0.f), outer = half + pixel;
    // A line thinner than a pixel is drawn fainter instead: width 0.5 at pixel 1 gets opacity 0.5.
    Color clear{1, 1, 1, 0}, full{1, 1, 1, std::min(1.f, m_Width / pixel)};
    // A closed path ends with its first point again, so a triangle has four points. A partly shown
    // line counts as open and gets round ends.
    Segments segments(path, m_Closed && m_Shown == 1 && path.size() > 3);

    auto fan = [&](Vec2 corner, Vec2 middle, Vec2 from, float angle) {
        // Wider lines and larger angles get more steps: a half turn at 16 pixels takes ceil(3.14 *
        // 4 / 2) = 7.
        int steps = std::max(1, int(std::ceil(std::abs(angle) * std::sqrt(m_Width / pixel) / 2)));
        float start = std::atan2(from.y, from.x);
        auto way = [&](int i) {
            float at = start + angle * float(i) / float(steps);
            return Vec2{std::cos(at), std::sin(at)};
        };
        for (int i = 0; i < steps; ++i) {
            Vec2 a = way(i), b = way(i + 1);
            mesh.AddSolid({corner, middle + a * half, middle + b * half, corner}, full);
            mesh.AddSolid({middle + a * half, middle + a * outer, middle + b * outer, middle + b * half}, {full, clear, clear, full});
        }
    };
    for (std::size_t i = 0; i < segments.all.size(); ++i) {
        auto edge = [&](bool end, float side, float far) { return segments.Edge(i, end, side, far); };
        mesh.AddSolid({edge(false, 1, half), edge(true, 1, half), edge(true, -1, half), edge(false, -1, half)}, full);
        for (float side : {1.f, -1.f})
            mesh.AddSolid({edge(false, side, outer), edge(true, side, outer), edge(true, side, half), edge(false, side, half)},
                {clear, clear, full, full});
        const Segment &segment = segments.all[i], *next = segments.Next(i);
        if (!next) break;
        float angle = Turn(segment, *next);
        // Starts at this segment's normal on the outer side; turned by the angle, that is the next
        // segment's normal, so the fan touches both strips.
        fan(Inside(segment, *next, half), segment.to, angle > 0 ? -segment.left : segment.left, angle);
    }
    if (segments.closed) return;
    // Half a turn from the left normal passes backwards around the start. At the other end it
    // begins at the right normal and passes forwards.
    fan(path.front(), path.front(), segments.all.front().left, std::numbers::pi_v<float>);
    fan(path.back(), path.back(), -segments.all.back().left, std::numbers::pi_v<float>);
}
