#include "engine/DrawList.h"
#include "engine/Pixels.h"
#include <cstring>

namespace {

struct Corner {
    Vec2 place;
    float u, v;
    std::array<float, 4> color;
};

Corner Between(const Corner& a, const Corner& b, float t)
{
    Corner c{Lerp(a.place, b.place, t), Lerp(a.u, b.u, t), Lerp(a.v, b.v, t), {}};
    for (std::size_t i = 0; i < 4; ++i) c.color[i] = Lerp(a.color[i], b.color[i], t);
    return c;
}

}

OpenArea OpenArea::Inside(const Transform& toScreen, const Rect& rect, const OpenArea* outer)
{
    OpenArea clip;
    std::array<Vec2, 4> corner{
        toScreen({rect.x, rect.y}), toScreen({rect.Right(), rect.y}), toScreen({rect.Right(), rect.Top()}), toScreen({rect.x, rect.Top()})};
    auto [left, right] = std::minmax({corner[0].x, corner[1].x, corner[2].x, corner[3].x});
    auto [top, bottom] = std::minmax({corner[0].y, corner[1].y, corner[2].y, corner[3].y});
    clip.left = left;
    clip.right = right;
    clip.top = top;
    clip.bottom = bottom;
    if (toScreen.b != 0 || toScreen.c != 0) {
        Vec2 middle = toScreen(rect.Center());
        for (std::size_t i = 0; i < 4; ++i) {
            Vec2 along = corner[(i + 1) % 4] - corner[i];
            Edge edge{-along.y, along.x, along.y * corner[i].x - along.x * corner[i].y};
            if (edge.Inside(middle) < 0) edge = {-edge.a, -edge.b, -edge.c};
            clip.edges.push_back(edge);
        }
    }
    if (outer) {
        clip.left = std::max(clip.left, outer->left);
        clip.right = std::min(clip.right, outer->right);
        clip.top = std::max(clip.top, outer->top);
        clip.bottom = std::min(clip.bottom, outer->bottom);
        clip.edges.insert(clip.edges.end(), outer->edges.begin(), outer->edges.end());
    }
    return clip;
}

std::uint8_t DrawList::Slot(Texture* texture)
{
    static std::uint32_t numbers = 0;
    if (!batches.empty() && texture->batch == m_Batch) return texture->slot;
    if (batches.empty() || batches.back().textures == TexturesPerBatch) {
        batches.push_back({quads, quads, 0, {}});
        m_Batch = ++numbers;
    }
    Batch& batch = batches.back();
    texture->batch = m_Batch;
    texture->slot = std::uint8_t(batch.textures);
    batch.texture[std::size_t(batch.textures++)] = texture;
    return texture->slot;
}

void DrawList::Add(std::span<const Quad> from, const Transform& to, std::uint32_t tint, Effect how)
{
    Reserve(std::uint32_t(from.size()));
    pixels::Words tints = pixels::All(tint);
    std::size_t at = std::size_t(quads) * 4;
    for (const Quad& quad : from) {
        for (std::size_t i = 0; i < 4; ++i) {
            place[at + i] = {to.a * quad.x[i] + to.c * quad.y[i] + to.tx, to.b * quad.x[i] + to.d * quad.y[i] + to.ty};
            effect[at + i] = how;
        }
        std::memcpy(&uv[at], &quad.uv, sizeof quad.uv);
        for (std::size_t i = 0; i < 4; i += 2) pixels::Store(&color[at + i], pixels::Times(pixels::Load(&quad.color[i]), tints));
        at += 4;
    }
    quads += std::uint32_t(from.size());
    batches.back().end = quads;
}

// Cuts the quads that were added since `first`, in their order. What remains of one has more corners: it becomes several.
void DrawList::Cut(std::uint32_t first, const OpenArea& clip)
{
    std::vector<OpenArea::Edge> edges{{1, 0, -clip.left}, {-1, 0, clip.right}, {0, 1, -clip.top}, {0, -1, clip.bottom}};
    edges.insert(edges.end(), clip.edges.begin(), clip.edges.end());
    std::vector<std::array<Corner, 4>> all(quads - first);
    for (std::size_t i = 0; i < all.size() * 4; ++i) {
        std::size_t at = std::size_t(first) * 4 + i;
        Corner& corner = all[i / 4][i % 4];
        corner = {place[at], float(uv[at][0]), float(uv[at][1]), {}};
        for (std::size_t k = 0; k < 4; ++k) corner.color[k] = float(color[at] >> k * 8 & 255);
    }
    Effect how = effect[std::size_t(first) * 4];
    quads = first;
    std::vector<Corner> shape, cut;
    for (auto& quad : all) {
        shape.assign(quad.begin(), quad.end());
        for (const OpenArea::Edge& edge : edges) {
            cut.clear();
            for (std::size_t i = 0; i < shape.size(); ++i) {
                const Corner &from = shape[i], &to = shape[(i + 1) % shape.size()];
                float a = edge.Inside(from.place), b = edge.Inside(to.place);
                if (a >= 0) cut.push_back(from);
                if ((a < 0) != (b < 0)) cut.push_back(Between(from, to, a / (a - b)));
            }
            std::swap(shape, cut);
        }
        for (std::size_t i = 1; i + 1 < shape.size(); i += 2) {
            Reserve(1);
            std::size_t at = std::size_t(quads++) * 4;
            for (const Corner* corner : {&shape[0], &shape[i], &shape[i + 1], &shape[std::min(i + 2, shape.size() - 1)]}) {
                place[at] = corner->place;
                uv[at] = {std::uint16_t(corner->u + 0.5f), std::uint16_t(corner->v + 0.5f)};
                color[at] = 0;
                for (std::size_t k = 0; k < 4; ++k) color[at] |= std::uint32_t(corner->color[k] + 0.5f) << k * 8;
                effect[at++] = how;
            }
        }
    }
    batches.back().end = quads;
}
