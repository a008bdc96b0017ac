#include "engine/ScratchImage.h"
#include "engine/ComponentTypes.h"
#include "engine/Mesh.h"
#include "engine/Object.h"
#include <numeric>

void ScratchImage::Register(ComponentTypes& types)
{
    types.Add<ScratchImage, Image>("ScratchImage").Call("Cover", &ScratchImage::Cover).Call("Clear", &ScratchImage::Clear);
}

void ScratchImage::Scratch(Vec2 from, Vec2 to, float width)
{
    Rect rect = object().LocalRect();
    Vec2 cell = rect.Size() / Vec2{Columns, Rows}, along = to - from;
    float length = along.x * along.x + along.y * along.y, soft = std::max(cell.x, cell.y);
    for (int row = 0; row <= Rows; ++row)
        for (int column = 0; column <= Columns; ++column) {
            Vec2 way = rect.Min() + cell * Vec2{float(column), float(row)} - from;
            float part = length > 0 ? std::clamp((way.x * along.x + way.y * along.y) / length, 0.f, 1.f) : 0;
            float left = std::clamp(((way - along * part).Length() - width / 2) / soft + 0.5f, 0.f, 1.f);
            m_Left[At(column, row)] = std::min(m_Left[At(column, row)], left);
        }
    Changed();
}

float ScratchImage::Scratched() const { return 1 - std::accumulate(m_Left.begin(), m_Left.end(), 0.f) / float(m_Left.size()); }
void ScratchImage::Cover()
{
    std::fill(m_Left.begin(), m_Left.end(), 1.f);
    Changed();
}
void ScratchImage::Clear()
{
    std::fill(m_Left.begin(), m_Left.end(), 0.f);
    Changed();
}

void ScratchImage::Build(Mesh& mesh) const
{
    if (Scratched() == 0) {
        Image::Build(mesh);
        return;
    }
    Rect rect = object().LocalRect();
    auto corner = [&](int column, int row) {
        Vec2 of{float(column) / Columns, float(row) / Rows};
        return Mesh::Corner{rect.Min() + rect.Size() * of, of};
    };
    for (int row = 0; row < Rows; ++row)
        for (int column = 0; column < Columns; ++column) {
            std::array<float, 4> left{
                m_Left[At(column, row + 1)], m_Left[At(column + 1, row + 1)], m_Left[At(column + 1, row)], m_Left[At(column, row)]};
            if (left == std::array<float, 4>{}) continue;
            mesh.Add(GetSprite(),
                Mesh::Corners{corner(column, row + 1), corner(column + 1, row + 1), corner(column + 1, row), corner(column, row)},
                rect.Size(), left);
        }
}
