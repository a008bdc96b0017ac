#include "engine/Canvas.h"
#include "engine/DrawList.h"
#include <SDL.h>
#include <unordered_map>

namespace {

using Pixel = std::array<float, 4>;                                  // premultiplied, 0 to 255

struct Corner { Vec2 place, uv; Pixel tint; };

// Draws with the processor, for machines without OpenGL: slower, and nearly the same picture.
class SoftCanvas final : public Canvas {
public:
    explicit SoftCanvas(SDL_Window* window) : m_Window(window) {}

    void Upload(Texture& texture, int x, int y, const Bitmap& bitmap) override
    {
        if (!texture.handle) {
            texture.handle = ++m_Last;
            m_Textures[texture.handle] = Bitmap(texture.width, texture.height, texture.channels);
        }
        Bitmap& to = m_Textures[texture.handle];
        for (int row = 0; row < bitmap.height; ++row)
            std::copy(bitmap.At(0, row), bitmap.At(0, row) + bitmap.width * bitmap.channels, to.At(x, y + row));
    }

    void Release(Texture& texture) override
    {
        m_Textures.erase(texture.handle);
        texture.handle = 0;
    }

    void Show(const DrawList& list, std::span<const Changes::Box>) override
    {
        Bitmap picture = Picture(list);
        SDL_Surface* from = SDL_CreateRGBSurfaceWithFormatFrom(picture.pixels.data(), picture.width, picture.height, 32, picture.width * 4, SDL_PIXELFORMAT_RGBA32);
        SDL_SetSurfaceBlendMode(from, SDL_BLENDMODE_NONE);
        if (SDL_Surface* to = SDL_GetWindowSurface(m_Window)) SDL_BlitSurface(from, nullptr, to, nullptr);
        SDL_FreeSurface(from);
        SDL_UpdateWindowSurface(m_Window);
    }

    Bitmap Picture(const DrawList& list) override
    {
        m_Target = Bitmap(list.width, list.height, 4);
        for (std::size_t i = 0; i < m_Target.pixels.size(); i += 4) {
            m_Target.pixels[i] = std::uint8_t(list.background.r * 255);
            m_Target.pixels[i + 1] = std::uint8_t(list.background.g * 255);
            m_Target.pixels[i + 2] = std::uint8_t(list.background.b * 255);
            m_Target.pixels[i + 3] = 255;
        }
        for (const DrawList::Batch& batch : list.batches)
            for (std::size_t quad = batch.first; quad < batch.end; ++quad) {
                std::array<Corner, 4> corners;
                const DrawList::Effect how = list.effect[quad * 4];
                const Bitmap& texture = m_Textures[batch.texture[how.slot]->handle];
                for (std::size_t i = 0; i < 4; ++i) {
                    std::size_t at = quad * 4 + i;
                    float alpha = float(list.color[at] >> 24) / 255;
                    corners[i] = {list.place[at], {float(list.uv[at][0]) / 65535 * float(texture.width), float(list.uv[at][1]) / 65535 * float(texture.height)}, {}};
                    for (std::size_t k = 0; k < 3; ++k) corners[i].tint[k] = float(list.color[at] >> k * 8 & 255) / 255 * alpha;
                    corners[i].tint[3] = alpha;
                }
                Triangle(corners[0], corners[1], corners[2], texture, how);
                Triangle(corners[0], corners[2], corners[3], texture, how);
            }
        return std::move(m_Target);
    }

private:
    static Pixel Sample(const Bitmap& texture, Vec2 uv)
    {
        float x = uv.x - 0.5f, y = uv.y - 0.5f, left = std::floor(x), top = std::floor(y), right = x - left, down = y - top;
        int x0 = std::clamp(int(left), 0, texture.width - 1), x1 = std::clamp(int(left) + 1, 0, texture.width - 1);
        int y0 = std::clamp(int(top), 0, texture.height - 1), y1 = std::clamp(int(top) + 1, 0, texture.height - 1);
        const std::uint8_t *a = texture.At(x0, y0), *b = texture.At(x1, y0), *c = texture.At(x0, y1), *d = texture.At(x1, y1);
        Pixel mixed{};
        for (std::size_t i = 0; i < std::size_t(texture.channels); ++i) mixed[i] = Lerp(Lerp(float(a[i]), float(b[i]), right), Lerp(float(c[i]), float(d[i]), right), down);
        if (texture.channels == 1) mixed.fill(mixed[0]);
        return mixed;
    }

    void Triangle(const Corner& a, const Corner& b, const Corner& c, const Bitmap& texture, DrawList::Effect how)
    {
        auto cross = [](Vec2 p, Vec2 q, Vec2 r) { return (q.x - p.x) * (r.y - p.y) - (q.y - p.y) * (r.x - p.x); };
        float area = cross(a.place, b.place, c.place);
        if (area == 0) return;
        if (area < 0) { Triangle(a, c, b, texture, how); return; }
        auto [left, right] = std::minmax({a.place.x, b.place.x, c.place.x});
        auto [top, bottom] = std::minmax({a.place.y, b.place.y, c.place.y});
        int fromX = std::max(0, int(std::floor(left))), toX = std::min(m_Target.width, int(std::ceil(right)));
        int fromY = std::max(0, int(std::floor(top))), toY = std::min(m_Target.height, int(std::ceil(bottom)));
        // A pixel on an edge belongs to one of the two triangles that share it.
        auto owns = [](Vec2 from, Vec2 to) { return to.y < from.y || (to.y == from.y && to.x > from.x); };
        bool ownsA = owns(b.place, c.place), ownsB = owns(c.place, a.place), ownsC = owns(a.place, b.place);
        for (int y = fromY; y < toY; ++y)
            for (int x = fromX; x < toX; ++x) {
                Vec2 at{float(x) + 0.5f, float(y) + 0.5f};
                float wa = cross(b.place, c.place, at), wb = cross(c.place, a.place, at), wc = cross(a.place, b.place, at);
                if (wa < 0 || wb < 0 || wc < 0 || (wa == 0 && !ownsA) || (wb == 0 && !ownsB) || (wc == 0 && !ownsC)) continue;
                wa /= area; wb /= area; wc /= area;
                Pixel color = Sample(texture, a.uv * wa + b.uv * wb + c.uv * wc);
                for (std::size_t i = 0; i < 4; ++i) color[i] *= a.tint[i] * wa + b.tint[i] * wb + c.tint[i] * wc;
                float grey = color[0] * 0.299f + color[1] * 0.587f + color[2] * 0.114f, clear = how.coverage & 2 ? 1 : 1 - color[3] / 255;
                std::uint8_t* to = m_Target.At(x, y);
                for (std::size_t i = 0; i < 3; ++i) {
                    float shown = std::min(Lerp(color[i], grey, float(how.grey) / 255) * float(how.brightness) / 64, color[3]);
                    to[i] = std::uint8_t(std::min(255.f, shown + float(to[i]) * clear + 0.5f));
                }
            }
    }

    SDL_Window* m_Window;
    std::uint32_t m_Last = 0;
    std::unordered_map<std::uint32_t, Bitmap> m_Textures;
    Bitmap m_Target;
};

}

std::unique_ptr<Canvas> MakeSoftCanvas(SDL_Window* window) { return std::make_unique<SoftCanvas>(window); }
