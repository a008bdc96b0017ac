#include "engine/Picture.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Palette.h"
#include "engine/Svg.h"
#include <cmath>
#include <csetjmp>
#include <cstdio>
#include <cstring>
#include <jpeglib.h>
#include <png.h>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>
#include <utility>

namespace {

constexpr int LargestRaster = 2048;
constexpr double MostPixels = 40e6;

std::uint8_t Times(int a, int b)
{
    int t = a * b + 128;
    return std::uint8_t((t + (t >> 8)) >> 8);
}

Bitmap Premultiplied(int width, int height, const std::uint8_t* rgba, int pitch)
{
    Bitmap bitmap(width, height, 4);
    for (int y = 0; y < height; ++y) {
        const std::uint8_t* from = rgba + std::ptrdiff_t(y) * pitch;
        std::uint8_t* to = bitmap.At(0, y);
        for (int x = 0; x < width; ++x, from += 4, to += 4) {
            to[3] = from[3];
            for (int i = 0; i < 3; ++i) to[i] = Times(from[i], from[3]);
        }
    }
    return bitmap;
}

// Each new pixel is the mean of what it covers, or lies between its neighbours where the picture grows.
Bitmap Resized(const Bitmap& from, int width, int height)
{
    if (from.width == width && from.height == height) return from;
    struct Span {
        int first, last;
        float part;
    };
    auto span = [](int at, int to, int count) {
        if (to < count) return Span{at * count / to, std::max(at * count / to, (at + 1) * count / to - 1), -1};
        float middle = std::clamp((float(at) + 0.5f) * float(count) / float(to) - 0.5f, 0.f, float(count - 1));
        return Span{int(middle), std::min(int(middle) + 1, count - 1), middle - std::floor(middle)};
    };
    auto weight = [](const Span& span, int at) {
        return span.part < 0          ? 1 / float(span.last - span.first + 1)
            : span.first == span.last ? 1
            : at == span.first        ? 1 - span.part
                                      : span.part;
    };
    Bitmap to(width, height, 4);
    for (int y = 0; y < height; ++y) {
        Span down = span(y, height, from.height);
        for (int x = 0; x < width; ++x) {
            Span across = span(x, width, from.width);
            std::array<double, 4> sum{}; // floats lose too much where a pixel covers thousands
            for (int v = down.first; v <= down.last; ++v)
                for (int u = across.first; u <= across.last; ++u)
                    for (std::size_t i = 0; i < 4; ++i) sum[i] += double(from.At(u, v)[i]) * weight(down, v) * weight(across, u);
            for (std::size_t i = 0; i < 4; ++i) to.At(x, y)[i] = std::uint8_t(sum[i] + 0.5);
        }
    }
    return to;
}

// Copies each frame of a picture to its own place, with clear pixels around it.
Bitmap Spread(const Bitmap& sheet, int columns, int rows, int width, int height)
{
    constexpr int border = Pictures::Border;
    Bitmap spread(columns * (width + 2 * border), rows * (height + 2 * border), 4);
    for (int row = 0; row < rows; ++row)
        for (int y = 0; y < height; ++y) {
            int from = int(std::lround(double(row) * sheet.height / rows)) + y;
            if (from >= sheet.height) continue;
            for (int column = 0; column < columns; ++column) {
                int count = std::min(width, sheet.width - column * width);
                if (count > 0)
                    std::memcpy(spread.At(column * (width + 2 * border) + border, row * (height + 2 * border) + border + y),
                        sheet.At(column * width, from), std::size_t(count) * 4);
            }
        }
    return spread;
}

Bitmap DecodePng(std::string_view encoded)
{
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    bool read = png_image_begin_read_from_memory(&image, encoded.data(), encoded.size());
    std::vector<std::uint8_t> rgba;
    if (read) {
        image.format = PNG_FORMAT_RGBA;
        rgba.resize(PNG_IMAGE_SIZE(image));
        read = png_image_finish_read(&image, nullptr, rgba.data(), 0, nullptr);
    }
    png_image_free(&image);
    if (!read) throw std::runtime_error(std::string("broken PNG: ") + image.message);
    return Premultiplied(int(image.width), int(image.height), rgba.data(), int(image.width) * 4);
}

struct JpegFailure : jpeg_error_mgr {
    std::jmp_buf back;
};

Bitmap DecodeJpeg(std::string_view encoded)
{
    jpeg_decompress_struct jpeg{};
    JpegFailure failure;
    char reason[JMSG_LENGTH_MAX] = "";
    std::vector<std::uint8_t> rgba;
    jpeg.err = jpeg_std_error(&failure);
    jpeg.client_data = reason;
    failure.output_message = [](j_common_ptr) {};
    failure.error_exit = [](j_common_ptr from) {
        from->err->format_message(from, static_cast<char*>(from->client_data));
        std::longjmp(static_cast<JpegFailure*>(from->err)->back, 1);
    };
    if (!setjmp(failure.back)) {
        jpeg_create_decompress(&jpeg);
        jpeg_mem_src(&jpeg, reinterpret_cast<const unsigned char*>(encoded.data()), encoded.size());
        jpeg_read_header(&jpeg, true);
        jpeg.out_color_space = JCS_EXT_RGBA;
        jpeg_start_decompress(&jpeg);
        rgba.resize(std::size_t(jpeg.output_width) * jpeg.output_height * 4);
        while (jpeg.output_scanline < jpeg.output_height) {
            JSAMPROW row = rgba.data() + std::size_t(jpeg.output_scanline) * jpeg.output_width * 4;
            jpeg_read_scanlines(&jpeg, &row, 1);
        }
        jpeg_finish_decompress(&jpeg);
    }
    int width = int(jpeg.output_width), height = int(jpeg.output_height);
    jpeg_destroy_decompress(&jpeg);
    if (*reason) throw std::runtime_error(std::string("broken JPEG: ") + reason);
    return Premultiplied(width, height, rgba.data(), width * 4);
}

// Width and height as the file's head tells them, before anything is unpacked.
std::pair<unsigned, unsigned> PhotoSize(std::string_view data)
{
    auto byte = [&](std::size_t i) { return i < data.size() ? unsigned(std::uint8_t(data[i])) : 0u; };
    auto big = [&](std::size_t i) { return byte(i) << 8 | byte(i + 1); };
    if (data.starts_with("\x89PNG\r\n\x1a\n")) return {big(16) << 16 | big(18), big(20) << 16 | big(22)};
    if (!data.starts_with("\xff\xd8")) throw std::runtime_error("neither PNG nor JPEG");
    for (std::size_t at = 2; at + 9 < data.size();) {
        if (byte(at) != 0xff) break;
        unsigned marker = byte(at + 1);
        if (marker == 0xff) {
            ++at;
            continue;
        }
        if (marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc) return {big(at + 7), big(at + 5)};
        at += 2 + big(at + 2);
    }
    throw std::runtime_error("broken JPEG");
}

}

std::shared_ptr<Picture> ReadSvg(std::string_view text, const Palette& palette)
{
    auto picture = std::make_shared<Picture>();
    std::string missing;
    std::string filled = palette.Fill(text, missing);
    if (!missing.empty()) Log("No colour \"" + missing + "\" in the palette");
    pugi::xml_document document;
    auto result = document.load_buffer(filled.data(), filled.size());
    if (!result) throw std::runtime_error(std::string(result.description()) + " at byte " + std::to_string(result.offset));
    pugi::xml_node root = document.child("svg");
    if (!root) throw std::runtime_error("no <svg> element");

    float width = root.attribute("width").as_float(), height = root.attribute("height").as_float();
    if (!(width >= 1 && height >= 1 && width <= 8192 && height <= 8192))
        throw std::runtime_error("width and height must lie between 1 and 8192");
    if (const char* grid = root.attribute("data-grid").value(); *grid) {
        if (std::sscanf(grid, "%dx%d", &picture->columns, &picture->rows) != 2 || picture->columns < 1 || picture->rows < 1 ||
            picture->columns * picture->rows > 1024 || picture->columns > 1024 || picture->rows > 1024)
            throw std::runtime_error("data-grid must be COLUMNSxROWS");
    }
    picture->size = {width / float(picture->columns), height / float(picture->rows)};
    if (std::istringstream slice(root.attribute("data-slice").value()); slice.peek() != EOF) {
        auto& s = picture->slice;
        if (!(slice >> s.left >> s.top >> s.right >> s.bottom) || s.left < 0 || s.top < 0 || s.right < 0 || s.bottom < 0 ||
            s.left + s.right > picture->size.x || s.top + s.bottom > picture->size.y)
            throw std::runtime_error("data-slice must be four widths inside the picture");
        picture->sliced = true;
        std::string middle;
        picture->hollow = slice >> middle && middle == "hollow";
    }
    if (std::istringstream room(root.attribute("data-room").value()); room.peek() != EOF) {
        auto& r = picture->room;
        if (!(room >> r.left >> r.top >> r.right >> r.bottom) || r.left < 0 || r.top < 0 || r.right < 0 || r.bottom < 0 ||
            r.left + r.right >= picture->size.x || r.top + r.bottom >= picture->size.y)
            throw std::runtime_error("data-room must be four widths inside the picture");
    }
    if (float detail = root.attribute("data-detail").as_float(); detail > 0) picture->detail = detail;
    picture->svg = std::make_shared<Svg>(root);
    return picture;
}

std::shared_ptr<Picture> PictureOf(Bitmap photo)
{
    auto picture = std::make_shared<Picture>();
    picture->size = {float(photo.width), float(photo.height)};
    picture->pixels = std::make_shared<Bitmap>(std::move(photo));
    return picture;
}

Vec2 SizeOfPhoto(std::string_view encoded, int largestSide)
{
    auto [width, height] = PhotoSize(encoded);
    if (!width || !height || double(width) * height > MostPixels)
        throw std::runtime_error("a picture of " + std::to_string(width) + " by " + std::to_string(height));
    Vec2 size{float(width), float(height)};
    return size * std::min(1.f, float(largestSide) / std::max(size.x, size.y));
}

Bitmap ReadPhoto(std::string_view encoded, int largestSide)
{
    SizeOfPhoto(encoded, largestSide);
    Bitmap bitmap = encoded.front() == '\xff' ? DecodeJpeg(encoded) : DecodePng(encoded);
    if (int side = std::max(bitmap.width, bitmap.height); side > largestSide)
        bitmap = Resized(bitmap, std::max(1, bitmap.width * largestSide / side), std::max(1, bitmap.height * largestSide / side));
    return bitmap;
}

std::shared_ptr<Picture> PictureOf(int width, int height, const std::uint8_t* rgba, int pitch)
{
    return PictureOf(Premultiplied(width, height, rgba, pitch));
}

Bitmap DrawWhole(const Picture& picture, float scale)
{
    auto side = [&](float length, int count) { return std::max(1, int(std::ceil(length * float(count) * scale - 0.01f))); };
    Bitmap drawn = picture.svg->Draw(scale, side(picture.size.x, picture.columns), side(picture.size.y, picture.rows));
    ApplyLook(drawn, picture.look);
    return drawn;
}

static const Bitmap& Small(const Picture& picture)
{
    if (!picture.solid)
        picture.solid = picture.pixels ? picture.pixels : std::make_shared<Bitmap>(DrawWhole(picture, std::min(1.f, 128 / picture.size.x)));
    return *picture.solid;
}

bool IsSolid(const Picture& picture)
{
    const Bitmap& small = Small(picture);
    int edge = picture.pixels ? 0 : 1; // where a drawn one may cover half a pixel
    for (int y = edge; y < small.height - edge; ++y)
        for (int x = edge; x < small.width - edge; ++x)
            if (small.At(x, y)[3] < 250) return false;
    return true;
}

float AlphaAt(const Picture& picture, int frame, Vec2 of)
{
    const Bitmap& small = Small(picture);
    float x = (float(frame % picture.columns) + std::clamp(of.x, 0.f, 0.9999f)) / float(picture.columns);
    float y = (float(frame / picture.columns) + std::clamp(1 - of.y, 0.f, 0.9999f)) / float(picture.rows);
    return float(small.At(int(x * float(small.width)), int(y * float(small.height)))[3]) / 255;
}

std::shared_ptr<const Picture> Pictures::Find(std::string_view name)
{
    if (name.empty()) return nullptr;
    std::string key(name);
    if (auto known = m_Known.find(key); known != m_Known.end())
        if (auto picture = known->second.lock()) return picture;
    std::string_view file = name.substr(0, name.find(':'));
    auto look = LookNamed(file == name ? "" : name.substr(file.size() + 1));
    auto text = look ? m_Files.Read("art/" + std::string(file) + ".svg") : std::nullopt;
    if (!text) return nullptr;
    try {
        auto picture = ReadSvg(*text, m_Palette);
        picture->look = *look;
        picture->name = key;
        m_Known[key] = picture;
        Keep(picture);
        return picture;
    } catch (const std::exception& failure) {
        Log("Picture " + key + ": " + failure.what());
        return nullptr;
    }
}

const Picture::Level& Pictures::At(const Picture& picture, Vec2 perUnit)
{
    // A picture that is stretched one way only isn't worth pixels for both.
    float wanted = std::max(std::min(perUnit.x, perUnit.y), std::max(perUnit.x, perUnit.y) / 4);
    float sheet = picture.size.x * float(picture.columns), tall = picture.size.y * float(picture.rows);
    float most = std::min(float(LargestRaster) / std::max(sheet, tall), picture.detail);
    if (picture.pixels && std::abs(wanted - 1) < 0.01f) most = std::min(most, 1.f); // pixel for pixel, as for a whole screen
    wanted = std::clamp(wanted, std::min(1 / std::min(picture.size.x, picture.size.y), most), most);
    int step = int(std::ceil(std::log2(wanted / screenScale) * 4 - 0.1f));
    Picture::Level& level = picture.levels[step];
    level.used = frame;
    if (level.piece) return level;

    float scale = std::min(screenScale * std::exp2(float(step) / 4), most);
    int width = std::max(1, int(std::lround(picture.size.x * scale)));
    scale = float(width) / picture.size.x;
    int height = std::max(1, int(std::ceil(picture.size.y * scale - 0.01f)));
    if (picture.pixels) height = std::max(1, int(std::lround(picture.size.y * scale)));
    level.perUnit = {scale, picture.pixels ? float(height) / picture.size.y : scale};
    level.cell = {picture.size.x * level.perUnit.x, picture.size.y * level.perUnit.y};
    level.step = {float(width + 2 * Border), float(height + 2 * Border)};
    std::function<Bitmap()> paint;
    if (picture.pixels)
        paint = [pixels = picture.pixels, width, height] { return Spread(Resized(*pixels, width, height), 1, 1, width, height); };
    else
        paint = [svg = picture.svg, look = picture.look, scale, width, height, tall = int(std::ceil(tall * scale - 0.01f)),
                    columns = picture.columns, rows = picture.rows] {
            bool sheet = columns * rows > 1;
            Bitmap drawn = sheet ? svg->Draw(scale, width * columns, std::max(1, tall)) : svg->Draw(scale, width, height, Border);
            ApplyLook(drawn, look);
            return sheet ? Spread(drawn, columns, rows, width, height) : drawn;
        };
    if (ahead) {
        if (!level.ahead) level.ahead = std::make_shared<std::future<Bitmap>>(m_Painters.Paint(std::move(paint)));
        if (!m_Empty.piece)
            m_Empty = {std::shared_ptr<const Piece>(std::shared_ptr<void>(), &m_Atlas.White()), {1, 1}, {1, 1}, {1, 1}, 0, {}};
        return m_Empty;
    }
    if (level.ahead) paint = [ahead = std::exchange(level.ahead, {}), paint] { return ahead->valid() ? ahead->get() : paint(); };
    level.piece = m_Atlas.Take(picture.columns * (width + 2 * Border), picture.rows * (height + 2 * Border), 4, std::move(paint), true);
    return level;
}

std::string Pictures::Name(const std::shared_ptr<Picture>& photo)
{
    photo->name = "photo " + std::to_string(++m_Photos);
    m_Known[photo->name] = photo;
    Keep(photo);
    return photo->name;
}

std::future<Bitmap> Pictures::Unpack(std::string photo, int largestSide)
{
    return m_Painters.Paint([photo = std::move(photo), largestSide] { return ReadPhoto(photo, largestSide); });
}

void Pictures::SetScreenScale(float scale)
{
    if (scale == screenScale) return;
    screenScale = scale;
    for (auto& weak : m_All)
        if (auto picture = weak.lock()) picture->levels.clear();
}

void Pictures::Tidy()
{
    std::erase_if(m_All, [&](auto& weak) {
        auto picture = weak.lock();
        if (!picture) return true;
        for (auto level = picture->levels.begin(); level != picture->levels.end();) {
            if (level->second.piece.use_count() > 1 || level->second.ahead) level->second.used = frame;
            level = frame - level->second.used > 600 ? picture->levels.erase(level) : std::next(level);
        }
        return false;
    });
    std::erase_if(m_Known, [](auto& entry) { return entry.second.expired(); });
}
