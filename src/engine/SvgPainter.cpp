#include "engine/Pixels.h"
#include "engine/Svg.h"
#include <algorithm>
#include <cmath>
#include <cstring>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace {

constexpr float Farthest = 16000; // pixels: the character painter counts no further

// FreeType's painter is quick, exact and already here; each thread has its own.
struct Library {
    FT_Library library = nullptr;
    FT_Stroker stroker = nullptr;
    Library()
    {
        FT_Init_FreeType(&library);
        FT_Stroker_New(library, &stroker);
    }
    ~Library()
    {
        FT_Stroker_Done(stroker);
        FT_Done_FreeType(library);
    }
};

// How much of each pixel a clip lets through. Rows count upwards, as FreeType's do.
struct Mask {
    FT_BBox box{};
    std::vector<std::uint8_t> cover;

    std::uint8_t* At(int x, int y) { return cover.data() + (y - box.yMin) * (box.xMax - box.xMin) + x - box.xMin; }
    static void Row(int y, int count, const FT_Span* spans, void* mask)
    {
        for (int i = 0; i < count; ++i) std::memset(static_cast<Mask*>(mask)->At(spans[i].x, y), spans[i].coverage, spans[i].len);
    }
};

// Puts the paint where the shape covers pixels, row by row.
class Brush {
public:
    Brush(Bitmap& target, const Svg::Paint& paint, Mask* mask, float scale, float border) : m_Target(target), m_Paint(paint), m_Mask(mask)
    {
        if (paint.gradient) m_ToUnit = paint.gradient->toUnit * Transform{1 / scale, 0, 0, 1 / scale, -border / scale, -border / scale};
    }

    static void Row(int y, int count, const FT_Span* spans, void* brush)
    {
        Brush& self = *static_cast<Brush*>(brush);
        int row = self.m_Target.height - 1 - y;
        for (const FT_Span* span = spans; span < spans + count; ++span) {
            if (!self.m_Mask) {
                self.Fill(span->x, row, span->len, span->coverage);
                continue;
            }
            const std::uint8_t *first = self.m_Mask->At(span->x, y), *end = first + span->len;
            for (const std::uint8_t *from = first, *to; from < end; from = to) {
                to = std::find_if(from, end, [&](std::uint8_t cover) { return cover != *from; });
                if (*from) self.Fill(span->x + int(from - first), row, int(to - from), std::uint32_t(span->coverage * *from + 127) / 255);
            }
        }
    }

private:
    void Fill(int x, int y, int length, std::uint32_t coverage)
    {
        auto* to = reinterpret_cast<std::uint32_t*>(m_Target.At(x, y));
        const Svg::Gradient* gradient = m_Paint.gradient.get();
        Vec2 at = m_ToUnit({float(x) + 0.5f, float(y) + 0.5f}), step{m_ToUnit.a, m_ToUnit.b};
        auto linear = [&](float along) { return gradient->colors[std::size_t(std::clamp(along, 0.f, 1.f) * 255 + 0.5f)]; };
        if (!gradient || (!gradient->radial && std::abs(step.x) * float(length) < 1e-3f)) {
            std::uint32_t color = gradient ? linear(at.x) : m_Paint.color;
            Blend(to, length, coverage, [above = pixels::All(color)](int) { return above; });
            return;
        }
        std::uint32_t colors[64] = {};
        std::uint8_t index[64];
        for (; length > 0; length -= 64, at += step * 64) {
            int count = std::min(length, 64);
            if (gradient->radial) {
                for (int i = 0; i < 64; ++i) {
                    float u = at.x + step.x * float(i), v = at.y + step.y * float(i);
                    index[i] = std::uint8_t(std::min(std::sqrt(u * u + v * v), 1.f) * 255 + 0.5f);
                }
                for (int i = 0; i < count; ++i) colors[i] = gradient->colors[index[i]];
            } else
                for (int i = 0; i < count; ++i) colors[i] = linear(at.x + step.x * float(i));
            Blend(to, count, coverage, [&](int i) { return pixels::Load(colors + i); });
            to += count;
        }
    }

    template<class Above> static void Blend(std::uint32_t* to, int count, std::uint32_t coverage, Above above)
    {
        pixels::Words part = pixels::All(coverage * 0x1010101);
        auto mix = [&](int i, const std::uint32_t* below) {
            return pixels::Over(coverage < 255 ? pixels::Times(above(i), part) : above(i), pixels::Load(below));
        };
        int i = 0;
        for (; i + 1 < count; i += 2) pixels::Store(to + i, mix(i, to + i));
        if (i == count) return;
        std::uint32_t last[2] = {to[i], 0};
        pixels::Store(last, mix(i, last));
        to[i] = last[0];
    }

    Bitmap& m_Target;
    const Svg::Paint& m_Paint;
    Mask* m_Mask;
    Transform m_ToUnit;
};

// A path in pixels, as FreeType takes it.
struct Outline {
    std::vector<FT_Vector> points;
    std::vector<char> tags;
    std::vector<short> ends;
    FT_Outline all{};

    void Set(const Svg::Path& path, float scale, int height, int border)
    {
        points.clear();
        tags.clear();
        ends.clear();
        for (Vec2 point : path.points) {
            float x = std::clamp(point.x * scale, -Farthest, Farthest) + float(border),
                  y = std::clamp(float(height) - point.y * scale, -Farthest, Farthest) + float(border);
            points.push_back({FT_Pos(std::lround(x * 64)), FT_Pos(std::lround(y * 64))});
        }
        for (Svg::Path::Point kind : path.kinds) tags.push_back(char(kind));
        for (const Svg::Path::Part& part : path.parts) ends.push_back(short(part.end - 1));
    }

    FT_Outline* Get(bool evenOdd)
    {
        int flags = evenOdd ? FT_OUTLINE_EVEN_ODD_FILL : 0;
        all = {short(ends.size()), short(points.size()), points.data(), tags.data(), ends.data(), flags};
        return &all;
    }
};

void Render(FT_Library library, FT_Outline* outline, const FT_BBox& box, FT_SpanFunc row, void* to)
{
    FT_Raster_Params params{};
    params.flags = FT_RASTER_FLAG_AA | FT_RASTER_FLAG_DIRECT | FT_RASTER_FLAG_CLIP;
    params.gray_spans = row;
    params.user = to;
    params.clip_box = box;
    if (box.xMin < box.xMax && box.yMin < box.yMax) FT_Outline_Render(library, outline, &params);
}

// The mask of a clip. `outer`: the clip that it lies in, or null; `whole`: the pixels of the picture.
Mask MakeMask(FT_Library library, FT_Outline* shape, Mask* outer, const FT_BBox& whole)
{
    Mask mask;
    FT_BBox& box = mask.box;
    FT_Outline_Get_CBox(shape, &box);
    const FT_BBox& around = outer ? outer->box : whole;
    box = {std::max(box.xMin >> 6, around.xMin), std::max(box.yMin >> 6, around.yMin), std::min((box.xMax + 63) >> 6, around.xMax),
        std::min((box.yMax + 63) >> 6, around.yMax)};
    if (box.xMin >= box.xMax || box.yMin >= box.yMax) box = {};
    mask.cover.resize(std::size_t(box.xMax - box.xMin) * std::size_t(box.yMax - box.yMin));
    Render(library, shape, box, &Mask::Row, &mask);
    if (!outer) return mask;
    for (FT_Pos y = box.yMin; y < box.yMax; ++y) {
        std::uint8_t *to = mask.At(int(box.xMin), int(y)), *by = outer->At(int(box.xMin), int(y));
        for (FT_Pos x = box.xMin; x < box.xMax; ++x, ++to, ++by) *to = std::uint8_t((*to * *by + 127) / 255);
    }
    return mask;
}

// The area that the shape's stroke covers. `outline` is the shape's path.
Outline StrokeOf(FT_Stroker stroker, Outline& outline, const Svg::Shape& shape, float scale)
{
    constexpr FT_Fixed miterLimit = 4 << 16;
    constexpr std::size_t mostPoints = 32000; // FreeType counts them in 16 bits
    FT_Stroker_Set(stroker, FT_Fixed(shape.width * scale * 32), FT_Stroker_LineCap(shape.cap), FT_Stroker_LineJoin(shape.join), miterLimit);
    Outline stroke;
    std::size_t first = 0;
    for (const Svg::Path::Part& part : shape.path.parts) {
        short end = short(part.end - first - 1);
        FT_Outline one{1, short(part.end - first), outline.points.data() + first, outline.tags.data() + first, &end, 0};
        first = part.end;
        FT_UInt points = 0, contours = 0;
        if (FT_Stroker_ParseOutline(stroker, &one, !part.closed) || FT_Stroker_GetCounts(stroker, &points, &contours)) continue;
        std::size_t before = stroke.points.size();
        if (!points || before + points > mostPoints) continue;
        std::vector<FT_Vector> at(points);
        std::vector<char> tags(points);
        std::vector<short> ends(contours);
        FT_Outline made{0, 0, at.data(), tags.data(), ends.data(), 0};
        FT_Stroker_Export(stroker, &made);
        stroke.points.insert(stroke.points.end(), at.begin(), at.end());
        stroke.tags.insert(stroke.tags.end(), tags.begin(), tags.end());
        for (short each : ends) stroke.ends.push_back(short(std::size_t(each) + before));
    }
    return stroke;
}

}

Bitmap Svg::Draw(float scale, int width, int height, int border) const
{
    static thread_local Library ft;
    Bitmap picture(width + 2 * border, height + 2 * border, 4);
    const FT_BBox whole{border, border, border + width, border + height};
    Outline outline;

    std::vector<Mask> masks; // a clip's outer one stands before it
    masks.reserve(m_Clips.size());
    for (const Clip& clip : m_Clips) {
        outline.Set(clip.path, scale, height, border);
        Mask* outer = clip.outer < 0 ? nullptr : &masks[std::size_t(clip.outer)];
        masks.push_back(MakeMask(ft.library, outline.Get(clip.evenOdd), outer, whole));
    }

    for (const Shape& shape : m_Shapes) {
        Mask* mask = shape.clip < 0 ? nullptr : &masks[std::size_t(shape.clip)];
        auto paint = [&](FT_Outline* area, const Paint& with) {
            Brush brush(picture, with, mask, scale, float(border));
            Render(ft.library, area, mask ? mask->box : whole, &Brush::Row, &brush);
        };
        outline.Set(shape.path, scale, height, border);
        if (shape.fill) paint(outline.Get(shape.evenOdd), shape.fill);
        if (!shape.stroke) continue;
        Outline stroke = StrokeOf(ft.stroker, outline, shape, scale);
        if (!stroke.points.empty()) paint(stroke.Get(false), shape.stroke);
    }
    return picture;
}
