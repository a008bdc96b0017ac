#include "engine/Changes.h"
#include <algorithm>
#include <cstring>
#include <utility>

namespace {

constexpr std::size_t MostBoxes = 100;
constexpr double WorthABox = 24 * 24; // pixels that two boxes spare against one around both
constexpr std::uint32_t LookAhead = 48;
constexpr double WorthAPart = 128 * 128; // pixels of a turned shape that get a box of their own

// Only what the list uses; its arrays are larger.
void Copy(const DrawList& from, DrawList& to)
{
    std::size_t corners = std::size_t(from.quads) * 4;
    to.width = from.width;
    to.height = from.height;
    to.background = from.background;
    to.quads = from.quads;
    to.place.assign(from.place.begin(), from.place.begin() + std::ptrdiff_t(corners));
    to.uv.assign(from.uv.begin(), from.uv.begin() + std::ptrdiff_t(corners));
    to.color.assign(from.color.begin(), from.color.begin() + std::ptrdiff_t(corners));
    to.effect.assign(from.effect.begin(), from.effect.begin() + std::ptrdiff_t(corners));
}

}

Changes::Box Changes::Box::Around(const DrawList& list, std::uint32_t quad)
{
    const Vec2* corner = &list.place[std::size_t(quad) * 4];
    auto [left, right] = std::minmax({corner[0].x, corner[1].x, corner[2].x, corner[3].x});
    auto [top, bottom] = std::minmax({corner[0].y, corner[1].y, corner[2].y, corner[3].y});
    auto inside = [](float at, int most) { return int(std::clamp(at, 0.f, float(most))); };
    return {inside(std::floor(left), list.width), inside(std::floor(top), list.height), inside(std::ceil(right), list.width),
        inside(std::ceil(bottom), list.height)};
}

bool Changes::Same(std::uint32_t before, std::uint32_t now) const
{
    auto same = [&](auto DrawList::* of) {
        return !std::memcmp(
            &(m_Before.list.*of)[std::size_t(before) * 4], &(m_Now.list.*of)[std::size_t(now) * 4], sizeof(m_Now.list.*of)[0] * 4);
    };
    return same(&DrawList::place) && same(&DrawList::color) && same(&DrawList::uv) && same(&DrawList::effect) &&
        m_Before.textures[before] == m_Now.textures[now];
}

// A turned shape fills little of the box around it, so a large one is cut into parts from top to bottom.
void Changes::Add(const DrawList& list, std::uint32_t quad)
{
    Box whole = Box::Around(list, quad);
    const Vec2* corner = &list.place[std::size_t(quad) * 4];
    bool turned = std::abs(corner[0].x - corner[3].x) > 1 && std::abs(corner[0].y - corner[1].y) > 1;
    int parts = turned ? int(std::clamp(whole.Area() / WorthAPart, 1., 8.)) : 1;
    if (parts == 1) return Add(whole);
    for (int i = 0; i < parts; ++i) {
        float top = Lerp(float(whole.top), float(whole.bottom), float(i) / float(parts)),
              bottom = Lerp(float(whole.top), float(whole.bottom), float(i + 1) / float(parts)), left = float(whole.right), right = 0;
        for (int side = 0; side < 4; ++side) {
            Vec2 high = corner[side], low = corner[(side + 1) % 4];
            if (high.y > low.y) std::swap(high, low);
            if (low.y < top || high.y > bottom) continue;
            for (float y : {std::max(top, high.y), std::min(bottom, low.y)}) {
                float x = low.y > high.y ? Lerp(high.x, low.x, (y - high.y) / (low.y - high.y)) : high.x;
                left = std::min(left, x);
                right = std::max(right, x);
            }
        }
        Add({std::max(whole.left, int(std::floor(left))), int(std::floor(top)), std::min(whole.right, int(std::ceil(right))),
            int(std::ceil(bottom))});
    }
}

void Changes::Add(Box box)
{
    if (box.left >= box.right || box.top >= box.bottom) return;
    auto wasted = [&](const Box& other) { return other.With(box).Area() - other.Area() - box.Area(); };
    while (!m_Boxes.empty()) {
        auto near = std::ranges::min_element(m_Boxes, {}, wasted);
        if (wasted(*near) > WorthABox && m_Boxes.size() < MostBoxes) break;
        box = near->With(box);
        m_Boxes.erase(near);
    }
    m_Boxes.push_back(box);
}

std::span<const Changes::Box> Changes::Since(const DrawList& list)
{
    std::swap(m_Before, m_Now);
    Copy(list, m_Now.list);
    m_Now.textures.resize(list.quads);
    for (const DrawList::Batch& batch : list.batches)
        for (std::uint32_t quad = batch.first; quad < batch.end; ++quad)
            m_Now.textures[quad] = batch.texture[list.effect[std::size_t(quad) * 4].slot];

    for (DrawList::Effect& effect : m_Now.list.effect) effect.slot = 0; // it depends on what else there is

    m_Boxes.clear();
    const DrawList& before = m_Before.list;
    if (!std::exchange(m_Known, true) || before.width != list.width || before.height != list.height ||
        before.background != list.background) {
        m_Boxes.push_back({0, 0, list.width, list.height});
        return m_Boxes;
    }
    // What is in both, in the same order, looks the same outside of all else. Where they part, one may have more than the other.
    std::uint32_t old = 0, now = 0;
    auto goOn = [&](std::uint32_t gone, std::uint32_t come) {
        for (; gone > 0; --gone) Add(before, old++);
        for (; come > 0; --come) Add(list, now++);
    };
    while (old < before.quads && now < list.quads) {
        if (Same(old, now)) {
            ++old;
            ++now;
            continue;
        }
        std::uint32_t gone = 1, come = 1;
        for (std::uint32_t more = 1; more < LookAhead; ++more) {
            bool oldGoes = old + more < before.quads, newGoes = now + more < list.quads;
            if (oldGoes && newGoes && Same(old + more, now + more)) {
                gone = come = more;
                break;
            }
            if (oldGoes && Same(old + more, now)) {
                gone = more;
                come = 0;
                break;
            }
            if (newGoes && Same(old, now + more)) {
                gone = 0;
                come = more;
                break;
            }
        }
        goOn(gone, come);
    }
    goOn(before.quads - old, list.quads - now);
    return m_Boxes;
}
