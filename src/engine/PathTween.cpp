#include "engine/Object.h"
#include "engine/TweenWork.h"
#include <algorithm>

namespace {
Vec2 Smooth(Vec2 a, Vec2 b, Vec2 c, Vec2 d, float t) // from b to c, the way leading on from a and to d
{
    return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) / 2;
}

// Follows a line of short straight pieces, evenly by their lengths.
class PathMotion final : public Motion {
public:
    PathMotion(std::vector<Vec2> points, PathKind kind, bool world) : m_Points(std::move(points)), m_Kind(kind), m_World(world) {}

    void Start(Playing& tween) override
    {
        auto& object = static_cast<Object&>(*tween.target);
        Vec2 start = m_World ? object.WorldPosition() : object.LocalPosition();
        std::vector<Vec2> corners{start};
        std::vector<std::size_t> cornerOf; // of each point; those on top of each other share one
        for (Vec2 point : m_Points) {
            if (tween.relative) point += start;
            if ((point - corners.back()).Length() > 0.001f) corners.push_back(point);
            cornerOf.push_back(corners.size() - 1);
        }
        m_Line = {start};
        m_Lengths = {0};
        std::vector<float> at{0};
        for (std::size_t i = 1; i < corners.size(); ++i) {
            Vec2 from = corners[i - 1], to = corners[i];
            Vec2 before = i > 1 ? corners[i - 2] : from * 2 - to, after = i + 1 < corners.size() ? corners[i + 1] : to * 2 - from;
            int pieces = m_Kind == PathKind::CatmullRom && corners.size() > 2 ? 12 : 1;
            for (int piece = 1; piece < pieces; ++piece) Add(Smooth(before, from, to, after, float(piece) / float(pieces)));
            Add(to);
            at.push_back(m_Lengths.back());
        }
        m_Marks.clear();
        for (std::size_t corner : cornerOf) m_Marks.push_back(at[corner]);
        m_Loop = -1;
    }

    void Show(Playing& tween, float part, std::int64_t loop, bool told) override
    {
        auto& object = static_cast<Object&>(*tween.target);
        float way = part * m_Lengths.back();
        Vec2 place = At(way);
        if (tween.loop == Loop::Increment) place += (m_Line.back() - m_Line.front()) * float(loop);
        if (m_World) object.SetWorldPosition(place);
        else object.SetLocalPosition(place);
        if (told && tween.calls && tween.calls->point) TellPoints(tween, way, loop);
    }

private:
    void Add(Vec2 point)
    {
        m_Lengths.push_back(m_Lengths.back() + (point - m_Line.back()).Length());
        m_Line.push_back(point);
    }

    Vec2 At(float way) const // beyond the ends it goes on straight: easings overshoot
    {
        if (m_Line.size() < 2 || way == m_Lengths.back()) return m_Line.back();
        auto next = std::size_t(std::upper_bound(m_Lengths.begin() + 1, m_Lengths.end() - 1, way) - m_Lengths.begin());
        return Lerp(m_Line[next - 1], m_Line[next], (way - m_Lengths[next - 1]) / (m_Lengths[next] - m_Lengths[next - 1]));
    }

    void TellPoints(Playing& tween, float way, std::int64_t loop)
    {
        const auto turn = tween.turn;
        const int count = int(m_Marks.size());
        bool back = tween.loop == Loop::BackAndForth && loop % 2;
        if (loop != std::exchange(m_Loop, loop)) {
            m_Next = back ? count - 2 : 0; // it turned at the last point, which has been told
            if (tween.loop == Loop::BackAndForth && loop > 0)
                while (!back && m_Next < count && m_Marks[std::size_t(m_Next)] <= 0) ++m_Next;
        }
        while (m_Next >= 0 && m_Next < count && tween.turn == turn && tween.calls->Heard()) {
            float mark = m_Marks[std::size_t(m_Next)];
            if (back ? mark < way : mark > way) break;
            int reached = back ? m_Next-- : m_Next++;
            tween.calls->point(reached);
        }
    }

    std::vector<Vec2> m_Points;
    PathKind m_Kind;
    bool m_World;
    std::vector<Vec2> m_Line;
    std::vector<float> m_Lengths; // from the start to each point of the line
    std::vector<float> m_Marks;   // to each point that was asked for
    std::int64_t m_Loop = -1;
    int m_Next = 0; // the point to be told next
};

Tween Path(Object& target, std::vector<Vec2> points, float seconds, PathKind kind, bool world)
{
    return MotionOf(target, target, seconds, std::make_unique<PathMotion>(std::move(points), kind, world));
}
}

Tween PathTo(Object& target, std::vector<Vec2> localPoints, float seconds, PathKind kind)
{
    return Path(target, std::move(localPoints), seconds, kind, false);
}
Tween PathWorldTo(Object& target, std::vector<Vec2> worldPoints, float seconds, PathKind kind)
{
    return Path(target, std::move(worldPoints), seconds, kind, true);
}
