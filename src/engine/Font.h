#pragma once
#include "engine/Atlas.h"
#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

class Files;
struct FT_FaceRec_;
struct FT_LibraryRec_;

enum class Face : std::uint8_t { Display, Body, Emoji }; // rounded and fat for the game; lighter for long texts; for what players write

// One font file. Lengths are parts of the font size.
class Font {
public:
    struct Character {
        std::uint32_t glyph = 0;
        float advance = 0;
    };
    struct Look { // in pixels
        float size = 0, outline = 0, blur = 0;
        bool bold = false;
        bool operator==(const Look&) const = default;
    };

    Font(FT_LibraryRec_* library, std::string file); // the file's bytes
    ~Font();
    bool Readable() const { return m_Face != nullptr; }
    const Character* Find(char32_t code); // none when the font lacks it
    float Kerning(std::uint32_t left, std::uint32_t right);
    float CapHeight() const { return m_CapHeight; }
    float DigitWidth(); // the width of the widest digit

    // The box that the drawn character fills around its pen, y downwards, and the drawing itself.
    struct Box {
        int x = 0, y = 0, width = 0, height = 0;
    };
    Box Measure(std::uint32_t glyph, const Look& look, float shift);
    Bitmap Paint(std::uint32_t glyph, const Look& look, float shift, Box box);

private:
    bool Load(std::uint32_t glyph, const Look& look, float shift);

    FT_LibraryRec_* m_Library;
    FT_FaceRec_* m_Face = nullptr;
    std::string m_File;
    float m_CapHeight = 0.7f, m_DigitWidth = 0;
    std::unordered_map<char32_t, Character> m_Characters;
    std::vector<std::int16_t> m_Kerning; // of the first 512 glyphs, filled as asked
};

// The characters of one font in one size and look, as painted on the atlas.
class Strike {
public:
    struct Character {
        std::shared_ptr<const Piece> piece; // none for a space
        Font::Box box;
    };

    Strike(Font& font, Font::Look look, Atlas& atlas);
    const Character& At(std::uint32_t glyph, float shift); // shift: part of a pixel that the pen stands to the right
    float Size() const { return m_Look.size; }
    float Snap(float x) const; // the nearest pen place that characters are painted for

private:
    Font& m_Font;
    Font::Look m_Look;
    Atlas& m_Atlas;
    int m_Shifts; // small characters are painted for parts of a pixel
    std::unordered_map<std::uint32_t, Character> m_Characters;
    friend class Fonts;
    std::uint32_t m_Used = 0;
};

class Fonts {
public:
    Fonts(const Files& files, Atlas& atlas) : m_Files(files), m_Atlas(atlas) {}
    ~Fonts();

    struct Found {
        Font* font;
        Font::Character character;
    };
    Found Find(Face face, char32_t code); // from another font, or a question mark, when this one lacks it
    Font& Get(Face face);
    const std::shared_ptr<Strike>& Take(Font& font, Font::Look look);
    void Tidy(); // forgets sizes that weren't shown for long

    std::uint32_t frame = 0;

private:
    const Files& m_Files;
    Atlas& m_Atlas;
    FT_LibraryRec_* m_Library = nullptr;
    std::unique_ptr<Font> m_Fonts[3];
    struct Entry {
        Font* font;
        Font::Look look;
        std::shared_ptr<Strike> strike;
    };
    std::vector<Entry> m_Strikes;
};
