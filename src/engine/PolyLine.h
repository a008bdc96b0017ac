#pragma once
#include "engine/Graphic.h"
#include <vector>

// A line through points in its object's units, with round joints and ends: win lines, paths.
class PolyLine final : public Graphic {
public:
    static void Register(ComponentTypes& types);
    const std::vector<Vec2>& Points() const { return m_Points; }
    void SetPoints(std::vector<Vec2> points);
    float Width() const { return m_Width; }
    void SetWidth(float width);
    void SetClosed(bool closed); // the last point leads back to the first
    void SetShown(float part);   // how much of its length is drawn, for lines that grow
    float Length() const;
    Vec2 At(float part) const; // the place that far along, from 0 to 1
    bool HitBy(Vec2 local) const override;

protected:
    void Build(Mesh& mesh) const override;

private:
    std::vector<Vec2> Path(float part) const;

    std::vector<Vec2> m_Points;
    float m_Width = 8, m_Shown = 1;
    bool m_Closed = false;
};
