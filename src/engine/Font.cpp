#include "engine/Font.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include <algorithm>
#include <cmath>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H

namespace {

constexpr std::int16_t Unknown = 32767;
constexpr std::uint32_t KerningGlyphs = 512;

// Three box means in a row look like a soft, round shadow.
void Blur(Bitmap& bitmap, int radius)
{
    std::vector<std::uint8_t> line;
    auto pass = [&](std::uint8_t* start, int count, int stride) {
        line.resize(std::size_t(count));
        for (int i = 0; i < count; ++i) line[std::size_t(i)] = start[std::ptrdiff_t(i) * stride];
        int sum = 0, window = 2 * radius + 1;
        for (int i = -radius; i < count; ++i) {
            if (i + radius < count) sum += line[std::size_t(i + radius)];
            if (i - radius - 1 >= 0) sum -= line[std::size_t(i - radius - 1)];
            if (i >= 0) start[std::ptrdiff_t(i) * stride] = std::uint8_t(sum / window);
        }
    };
    for (int round = 0; round < 3; ++round) {
        for (int y = 0; y < bitmap.height; ++y) pass(bitmap.At(0, y), bitmap.width, 1);
        for (int x = 0; x < bitmap.width; ++x) pass(bitmap.At(x, 0), bitmap.height, bitmap.width);
    }
}

int BlurRadius(float blur) { return int(std::lround(blur / 2)); }

}

Font::Font(FT_LibraryRec_* library, std::string file) : m_Library(library), m_File(std::move(file))
{
    if (FT_New_Memory_Face(library, reinterpret_cast<const FT_Byte*>(m_File.data()), FT_Long(m_File.size()), 0, &m_Face)) {
        m_Face = nullptr;
        return;
    }
    if (auto* table = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(m_Face, FT_SFNT_OS2)); table && table->sCapHeight > 0)
        m_CapHeight = float(table->sCapHeight) / float(m_Face->units_per_EM);
    if (FT_HAS_KERNING(m_Face)) m_Kerning.assign(KerningGlyphs * KerningGlyphs, Unknown);
}

Font::~Font()
{
    if (m_Face) FT_Done_Face(m_Face);
}

const Font::Character* Font::Find(char32_t code)
{
    auto [entry, fresh] = m_Characters.try_emplace(code);
    Character& character = entry->second;
    if (fresh && m_Face) {
        bool dotted = code == U'0' && std::string_view(m_Face->family_name).starts_with("Dosis"); // its zero is its O with a dot
        character.glyph = FT_Get_Char_Index(m_Face, dotted ? U'O' : code);
        if (character.glyph && !FT_Load_Glyph(m_Face, character.glyph, FT_LOAD_NO_SCALE))
            character.advance = float(m_Face->glyph->metrics.horiAdvance) / float(m_Face->units_per_EM);
    }
    return character.glyph ? &character : nullptr;
}

float Font::Kerning(std::uint32_t left, std::uint32_t right)
{
    if (m_Kerning.empty() || left >= KerningGlyphs || right >= KerningGlyphs) return 0;
    std::int16_t& units = m_Kerning[left * KerningGlyphs + right];
    if (units == Unknown) {
        FT_Vector vector{};
        FT_Get_Kerning(m_Face, left, right, FT_KERNING_UNSCALED, &vector);
        units = std::int16_t(vector.x);
    }
    return float(units) / float(m_Face->units_per_EM);
}

float Font::DigitWidth()
{
    if (m_DigitWidth == 0)
        for (char32_t digit = U'0'; digit <= U'9'; ++digit)
            if (auto* character = Find(digit)) m_DigitWidth = std::max(m_DigitWidth, character->advance);
    return m_DigitWidth;
}

bool Font::Load(std::uint32_t glyph, const Look& look, float shift)
{
    if (!m_Face || !glyph || FT_Set_Char_Size(m_Face, FT_F26Dot6(look.size * 64), 0, 72, 72)) return false; // 0 shows nothing
    if (FT_Load_Glyph(m_Face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) || m_Face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
        return false;
    FT_Outline& outline = m_Face->glyph->outline;
    if (look.bold) {
        FT_Pos strength = FT_Pos(look.size * 64 * 0.04f);
        FT_Outline_Embolden(&outline, strength);
        FT_Outline_Translate(&outline, -strength / 2, -strength / 2);
    }
    FT_Outline_Translate(&outline, FT_Pos(shift * 64), 0);
    return outline.n_points > 0;
}

Font::Box Font::Measure(std::uint32_t glyph, const Look& look, float shift)
{
    if (!Load(glyph, look, shift)) return {};
    FT_BBox box;
    FT_Outline_Get_CBox(&m_Face->glyph->outline, &box);
    FT_Pos more = FT_Pos(std::ceil(look.outline)) * 64 + BlurRadius(look.blur) * 3 * 64 + 64; // one clear pixel at each side
    FT_Pos left = (box.xMin - more) >> 6, right = (box.xMax + more + 63) >> 6, bottom = (box.yMin - more) >> 6,
           top = (box.yMax + more + 63) >> 6;
    return {int(left), int(-top), int(right - left), int(top - bottom)};
}

Bitmap Font::Paint(std::uint32_t glyph, const Look& look, float shift, Box box)
{
    Bitmap bitmap(box.width, box.height, 1);
    if (!Load(glyph, look, shift)) return bitmap;
    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(m_Face->glyph, &shape)) return bitmap;
    if (look.outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(m_Library, &stroker);
        FT_Stroker_Set(stroker, FT_Fixed(look.outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    FT_Outline& outline = reinterpret_cast<FT_OutlineGlyph>(shape)->outline;
    FT_Outline_Translate(&outline, FT_Pos(-box.x) * 64, FT_Pos(box.height + box.y) * 64);
    FT_Bitmap target{};
    target.rows = unsigned(box.height);
    target.width = unsigned(box.width);
    target.pitch = box.width;
    target.buffer = bitmap.pixels.data();
    target.pixel_mode = FT_PIXEL_MODE_GRAY;
    target.num_grays = 256;
    FT_Outline_Get_Bitmap(m_Library, &outline, &target);
    FT_Done_Glyph(shape);
    if (int radius = BlurRadius(look.blur)) Blur(bitmap, radius);
    return bitmap;
}

Strike::Strike(Font& font, Font::Look look, Atlas& atlas)
    : m_Font(font), m_Look(look), m_Atlas(atlas),
      m_Shifts(look.blur > 0   ? 1
              : look.size < 28 ? 4
              : look.size < 56 ? 2
                               : 1)
{}

float Strike::Snap(float x) const { return std::round(x * float(m_Shifts)) / float(m_Shifts); }

const Strike::Character& Strike::At(std::uint32_t glyph, float shift)
{
    auto [entry, fresh] = m_Characters.try_emplace(glyph * 4 + std::uint32_t(shift * 4));
    Character& character = entry->second;
    if (fresh) {
        character.box = m_Font.Measure(glyph, m_Look, shift);
        if (character.box.width > 0)
            character.piece = m_Atlas.Take(character.box.width, character.box.height, 1,
                [&font = m_Font, look = m_Look, glyph, shift, box = character.box] { return font.Paint(glyph, look, shift, box); }, false);
    }
    return character;
}

Fonts::~Fonts()
{
    m_Strikes.clear();
    for (auto& font : m_Fonts) font.reset();
    if (m_Library) FT_Done_FreeType(m_Library);
}

Font& Fonts::Get(Face face)
{
    auto& font = m_Fonts[int(face)];
    if (!font) {
        if (!m_Library) FT_Init_FreeType(&m_Library);
        static constexpr const char* Names[] = {"Dosis-ExtraBold.otf", "Quicksand-Bold.ttf", "NotoEmoji-Bold.ttf"};
        std::string name = "fonts/" + std::string(Names[int(face)]);
        font = std::make_unique<Font>(m_Library, m_Files.Read(name).value_or(""));
        if (!font->Readable()) Log("Font " + name + " can't be read");
    }
    return *font;
}

Fonts::Found Fonts::Find(Face face, char32_t code)
{
    Font& font = Get(face);
    if (auto* character = font.Find(code)) return {&font, *character};
    Font& other = Get(face == Face::Display ? Face::Body : Face::Display);
    if (auto* character = other.Find(code)) return {&other, *character};
    // joins and marks that show nothing, the key around a digit, and the color of an emoji's skin
    if (code < 32 || code == 0x200b || code == 0x200d || code == 0x20e3 || (code >= 0xfe00 && code <= 0xfe0f) ||
        (code >= 0x1f3fb && code <= 0x1f3ff))
        return {&font, {}};
    Font& emoji = Get(Face::Emoji);
    if (auto* character = emoji.Find(code)) return {&emoji, *character};
    if (auto* character = font.Find(U'?')) return {&font, *character};
    return {&font, {}};
}

const std::shared_ptr<Strike>& Fonts::Take(Font& font, Font::Look look)
{
    // Sizes that differ by less than the eye sees share one strike.
    auto round = [](float pixels) { return pixels <= 0 ? 0 : std::max(0.25f, std::round(pixels * 4) / 4); };
    look = {std::min(round(look.size), 400.f), round(look.outline), round(look.blur), look.bold};
    for (Entry& entry : m_Strikes)
        if (entry.font == &font && entry.look == look) {
            entry.strike->m_Used = frame;
            return entry.strike;
        }
    auto& entry = m_Strikes.emplace_back(Entry{&font, look, std::make_shared<Strike>(font, look, m_Atlas)});
    entry.strike->m_Used = frame;
    return entry.strike;
}

void Fonts::Tidy()
{
    std::erase_if(m_Strikes, [&](Entry& entry) {
        if (entry.strike.use_count() > 1) entry.strike->m_Used = frame;
        return frame - entry.strike->m_Used > 600;
    });
}
