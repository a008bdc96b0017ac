#include "engine/App.h"
#include "engine/Drawing.h"
#include "engine/Fields.h"
#include "engine/Graphic.h"
#include "engine/Mesh.h"
#include "engine/Object.h"
#include "engine/RichText.h"
#include <numbers>

namespace {
constexpr float LineHeight = 1.2f; // parts of the font size; capitals stand in the middle of it
constexpr float SpriteHeight = 1.15f;
constexpr float Endless = 1e9f;

bool IsDigit(char32_t code) { return code >= '0' && code <= '9'; }
}

// Where each character goes. Widths are measured once for the full size; best fit only scales them.
struct Text::Layout {
    struct Letter {
        char32_t code;
        std::uint32_t glyph, style;
        Font* font;
        float size, advance, indent; // in full size; indent centres a digit in its even width
        Vec2 pen;                    // on the base line, as shown
    };
    struct Line {
        std::size_t first, end;
        float width, size;
    };

    bool fresh = true; // the text or its size changed
    TextStyle style;
    Rect box;
    RichText rich;
    std::vector<Letter> letters;
    std::vector<Line> lines;
    float fit = 1;
    Vec2 natural;  // the preferred size: as wide as the text on one line, and as high as it gets in its box
    Vec2 measured; // the size that is shown

    class Painter;

    void Measure(const Text& text, Fonts& fonts);
    Vec2 Break(float width, bool insideWords);
    void Fit(float least);
    void Balance();
    void Place(float capHeight);
};

void Text::Layout::Measure(const Text& text, Fonts& fonts)
{
    letters.clear();
    letters.reserve(rich.letters.size());
    for (const RichText::Letter& from : rich.letters) {
        const RichText::Style& as = rich.styles[from.style];
        Letter letter{from.code, 0, from.style, nullptr, (as.size > 0 ? as.size : text.m_FontSize) * as.part, 0, 0, {}};
        if (as.sprite) letter.advance = letter.size * SpriteHeight * as.sprite.Size().x / as.sprite.Size().y;
        else if (from.code != '\n') {
            auto [font, character] = fonts.Find(style.m_Face, from.code == '\t' ? U' ' : from.code);
            letter.font = font;
            letter.glyph = character.glyph;
            letter.advance = character.advance * letter.size;
            if (style.m_EvenDigits && IsDigit(from.code)) {
                float widest = font->DigitWidth() * letter.size;
                letter.indent = (widest - letter.advance) / 2;
                letter.advance = widest;
            } else if (!letters.empty() && letters.back().font == font && !(style.m_EvenDigits && IsDigit(letters.back().code)))
                letters.back().advance += font->Kerning(letters.back().glyph, letter.glyph) * letter.size;
        }
        letters.push_back(letter);
    }
}

// Cuts the text into lines of at most this width, in full size, and answers the size that they take.
Vec2 Text::Layout::Break(float width, bool insideWords)
{
    lines.clear();
    Vec2 size;
    std::size_t first = 0, space = 0; // where the line begins; behind its last gap
    float along = 0, atSpace = 0, tallest = 0;
    auto add = [&](std::size_t end, float wide) {
        while (end > first && letters[end - 1].code == ' ') wide -= letters[--end].advance;
        float tall = 0;
        for (std::size_t i = first; i < end; ++i) tall = std::max(tall, letters[i].size);
        if (tall == 0) tall = first < letters.size() ? letters[first].size : tallest;
        tallest = tall;
        lines.push_back({first, end, wide, tall});
        size.x = std::max(size.x, wide);
        size.y += tall * LineHeight * (lines.size() > 1 ? style.m_LineSpacing : 1);
    };
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const Letter& letter = letters[i];
        if (letter.code == '\n') {
            add(i, along);
            first = space = i + 1;
            along = 0;
            continue;
        }
        if (along + letter.advance > width + 0.01f && letter.code != ' ' && i > first) {
            if (space > first) {
                add(space, atSpace);
                first = space;
                along -= atSpace;
            } else if (insideWords) {
                add(i, along);
                first = space = i;
                along = 0;
            }
        }
        along += letter.advance;
        if (letter.code == ' ' || letter.code == '-') {
            space = i + 1;
            atSpace = along;
        }
    }
    add(letters.size(), along);
    return size;
}

// The largest size at which everything fits: whole words down to `least`, then broken ones.
void Text::Layout::Fit(float least)
{
    auto lay = [&](float part, bool insideWords) { return Break(style.m_Wrap ? box.width / part : Endless, insideWords) * part; };
    auto fits = [&](Vec2 size) { return size.x <= box.width + 0.01f && size.y <= box.height + 0.01f; };
    fit = 1;
    measured = natural = Break(Endless, false);
    if (fits(natural) || box.width <= 0 || box.height <= 0) return;
    measured = lay(1, !style.m_BestFit);
    natural.y = measured.y;
    if (fits(measured) || !style.m_BestFit) return Balance();
    if (!style.m_Wrap) fit = std::min(box.width / natural.x, box.height / natural.y);
    bool insideWords = style.m_Wrap && !fits(lay(least, false));
    if (style.m_Wrap) {
        float low = insideWords ? 0.02f : least, high = 1;
        for (int i = 0; i < 9; ++i) {
            float middle = (low + high) / 2;
            (fits(lay(middle, insideWords)) ? low : high) = middle;
        }
        fit = low;
    }
    measured = lay(fit, insideWords);
    if (!insideWords) Balance();
}

// Centred lines become about equally long, so that the last one isn't a single word.
void Text::Layout::Balance()
{
    constexpr std::size_t MostLines = 10;
    const std::size_t count = lines.size();
    const bool centred = int(style.m_Align) % 3 == 1;
    if (!style.m_Wrap || !centred || count < 2 || count > MostLines) return;
    float narrow = natural.x / float(count) * 0.9f, wide = measured.x / fit;
    const Vec2 most = measured / fit + Vec2{0.01f, 0.01f};
    for (int i = 0; i < 7; ++i) {
        float middle = (narrow + wide) / 2;
        Vec2 size = Break(middle, false);
        (lines.size() == count && size.x <= middle + 0.01f && size.y <= most.y ? wide : narrow) = middle;
    }
    measured = Break(wide, false) * fit;
}

void Text::Layout::Place(float capHeight)
{
    int across = int(style.m_Align) % 3, down = int(style.m_Align) / 3;
    float y = box.Top() - (box.height - measured.y) * float(down) / 2;
    for (const Line& line : lines) {
        float height = line.size * fit * LineHeight, step = &line == &lines.front() ? height : height * style.m_LineSpacing;
        y -= step;
        float base = y + (height - capHeight * line.size * fit) / 2, x = box.x + (box.width - line.width * fit) * float(across) / 2;
        // with its gap at the end: a caret may stand behind it
        std::size_t end = &line == &lines.back() ? letters.size() : (&line)[1].first;
        for (std::size_t i = line.first; i < end; ++i) {
            letters[i].pen = {x + letters[i].indent * fit, base};
            x += letters[i].advance * fit;
        }
    }
}

const Text::Layout& Text::Laid() const
{
    if (!m_Layout) m_Layout = std::make_shared<Layout>();
    Layout& laid = *m_Layout;
    Rect box = object().LocalRect();
    if (!laid.fresh && laid.box == box && laid.style == *this) return laid;
    Drawing& drawing = app().drawing;
    bool same = !laid.fresh && laid.style == *this;
    laid.box = box;
    if (!same) {
        if (laid.fresh || laid.style.m_Rich != m_Rich) laid.rich.Read(m_Text, m_Rich, drawing.palette());
        laid.style = *this;
        laid.Measure(*this, drawing.fonts());
    }
    laid.fresh = false;
    laid.Fit(std::min(1.f, m_MinSize / m_FontSize));
    laid.Place(drawing.fonts().Get(m_Face).CapHeight());
    return laid;
}

bool Text::Stale() const { return !m_Layout || m_Layout->fresh || !(m_Layout->style == *this); }

void Text::SetText(std::string text)
{
    m_Key.clear();
    if (text == m_Text) return;
    m_Text = std::move(text);
    Renew();
}

bool TextKey::Read(const Value& from, TextKey& to, const FieldContext& context)
{
    if (!FieldType<std::string>::Read(from, to, context)) return false;
    auto& hasText = TheApp().drawing.hasText;
    if (hasText && !to.empty() && !hasText(to)) context.Report("there is no text \"" + to + "\"");
    return true; // shown as it is, it's easy to find
}

void Text::SetKey(std::string_view key)
{
    std::string kept(key);
    auto& translate = app().drawing.translate;
    SetText(translate && !kept.empty() ? translate(kept) : kept);
    m_Key = std::move(kept);
}

void Text::SetFontSize(float size)
{
    if (size == m_FontSize || !(size > 0)) return;
    m_FontSize = size;
    Renew();
}

void Text::SetPlacement(std::function<Placed(int, Vec2)> place)
{
    m_Place = std::move(place);
    Changed();
}

void Text::Renew()
{
    if (m_Layout) m_Layout->fresh = true;
    Changed();
}

std::string Text::PlainText() const { return Laid().rich.Plain(); }
float Text::ShownFontSize() const { return m_FontSize * Laid().fit; }
Vec2 Text::MeasuredSize() const { return Laid().measured; }

Vec2 Text::PreferredSize() const { return Laid().natural; }

Vec2 Text::CaretAt(int letter) const
{
    const Layout& laid = Laid();
    float half = m_FontSize * laid.fit * LineHeight / 2;
    if (laid.letters.empty()) {
        int across = int(m_Align) % 3, down = int(m_Align) / 3;
        return {laid.box.x + laid.box.width * float(across) / 2, Lerp(laid.box.Top() - half, laid.box.y + half, float(down) / 2)};
    }
    std::size_t at = std::min(std::size_t(std::max(letter, 0)), laid.letters.size());
    bool after = at == laid.letters.size();
    const Layout::Letter& beside = laid.letters[after ? at - 1 : at];
    float middle = app().drawing.fonts().Get(m_Face).CapHeight() * beside.size * laid.fit / 2;
    if (after && beside.code == '\n') return {laid.box.x, beside.pen.y + middle - 2 * half * m_LineSpacing};
    return beside.pen + Vec2{(after ? beside.advance - beside.indent : -beside.indent) * laid.fit, middle};
}

// Puts a text that is laid out onto its mesh.
class Text::Layout::Painter {
public:
    Painter(const Text& text, const Layout& laid, Mesh& mesh)
        : m_Text(text), m_Laid(laid), m_Mesh(mesh), m_Fonts(text.app().drawing.fonts()), m_CapHeight(m_Fonts.Get(text.m_Face).CapHeight())
    {
        if (!text.m_Place) return;
        int index = 0;
        for (const Letter& letter : laid.letters)
            m_Placed.push_back(letter.code == '\n' ? Placed() : text.m_Place(index++, FootOf(letter)));
    }

    // All characters once: their shadows, their outlines or their faces. `color`: null for faces, which have the colours of the text.
    void AddCharacters(float outline, float blur, Vec2 offset, const Color* color);
    void AddSpritesAndStrikes();

private:
    Vec2 FootOf(const Letter& letter) const { return letter.pen + Vec2{(letter.advance / 2 - letter.indent) * m_Laid.fit, 0}; }
    std::array<Vec2, 4> Corners(std::size_t index, Rect at) const; // moved as the text's placement says

    const Text& m_Text;
    const Layout& m_Laid;
    Mesh& m_Mesh;
    Fonts& m_Fonts;
    float m_CapHeight;
    std::vector<Placed> m_Placed; // by letter; empty when the text has no placement
};

std::array<Vec2, 4> Text::Layout::Painter::Corners(std::size_t index, Rect at) const
{
    std::array<Vec2, 4> corners{Vec2{at.x, at.Top()}, {at.Right(), at.Top()}, {at.Right(), at.y}, {at.x, at.y}};
    if (m_Placed.empty()) return corners;
    const Placed& how = m_Placed[index];
    Vec2 foot = FootOf(m_Laid.letters[index]);
    float angle = how.degrees * std::numbers::pi_v<float> / 180, cos = std::cos(angle) * how.scale, sin = std::sin(angle) * how.scale;
    for (Vec2& corner : corners) {
        Vec2 from = corner - foot;
        corner = foot + how.offset + Vec2{cos * from.x - sin * from.y, sin * from.x + cos * from.y};
    }
    return corners;
}

void Text::Layout::Painter::AddCharacters(float outline, float blur, Vec2 offset, const Color* color)
{
    const std::shared_ptr<Strike>* strike = nullptr;
    Font* font = nullptr;
    std::uint32_t style = 0;
    float scale = m_Mesh.Scale(), size = 0, pixel = 0;
    for (std::size_t i = 0; i < m_Laid.letters.size(); ++i) {
        const Letter& letter = m_Laid.letters[i];
        const RichText::Style& as = m_Laid.rich.styles[letter.style];
        if (!letter.font) continue;
        if (!strike || font != letter.font || style != letter.style || size != letter.size) {
            font = letter.font;
            style = letter.style;
            size = letter.size;
            float wanted = size * m_Laid.fit * scale;
            strike = &m_Fonts.Take(*font, {wanted, outline * scale, blur * scale, as.bold});
            m_Mesh.Hold(*strike);
            float painted = (*strike)->Size();
            pixel = std::abs(painted - wanted) < 0.26f ? 1 / scale : wanted / painted / scale;
            m_Mesh.KeepColors(color || as.color);
        }
        float x = (*strike)->Snap((letter.pen.x + offset.x) / pixel), whole = std::floor(x);
        const Strike::Character& character = (*strike)->At(letter.glyph, x - whole);
        if (!character.piece) continue;
        const Font::Box& box = character.box;
        float y = std::round((letter.pen.y + offset.y) / pixel);
        Rect at{
            (whole + float(box.x)) * pixel, (y - float(box.y + box.height)) * pixel, float(box.width) * pixel, float(box.height) * pixel};
        Color tint = color ? *color : as.color.value_or(Color());
        auto shade = [&](float height) {
            float part = std::clamp((height - letter.pen.y) / (size * m_Laid.fit * m_CapHeight), 0.f, 1.f);
            return color ? tint : tint * Lerp(m_Text.m_FootColor, {}, part);
        };
        m_Mesh.AddPiece(*character.piece, Corners(i, at), shade(at.Top()), shade(at.y));
    }
}

void Text::Layout::Painter::AddSpritesAndStrikes()
{
    for (std::size_t i = 0; i < m_Laid.letters.size(); ++i) {
        const Letter& letter = m_Laid.letters[i];
        const RichText::Style& as = m_Laid.rich.styles[letter.style];
        float size = letter.size * m_Laid.fit, advance = letter.advance * m_Laid.fit, left = letter.pen.x - letter.indent * m_Laid.fit;
        float middle = letter.pen.y + m_CapHeight * size / 2;
        if (as.sprite) {
            auto at = Corners(i, {left, middle - size * SpriteHeight / 2, advance, size * SpriteHeight});
            m_Mesh.KeepColors(true);
            m_Mesh.Add(as.sprite, Mesh::Corners{{{at[0], {0, 1}}, {at[1], {1, 1}}, {at[2], {1, 0}}, {at[3], {0, 0}}}},
                {advance, size * SpriteHeight});
        }
        if (as.strike && letter.code != '\n') {
            m_Mesh.KeepColors(as.color.has_value());
            m_Mesh.AddSolid(Corners(i, {left, middle - size * 0.05f, advance, size * 0.1f}), as.color.value_or(Color()));
        }
    }
}

void Text::Build(Mesh& mesh) const
{
    const Layout& laid = Laid();
    if (mesh.Scale() <= 0) return;
    mesh.SetGrid({});
    Layout::Painter painter(*this, laid, mesh);
    if (m_Shadow != Vec2() && m_ShadowColor.a > 0) painter.AddCharacters(m_Outline, m_ShadowBlur, m_Shadow, &m_ShadowColor);
    if (m_Outline > 0 && m_OutlineColor.a > 0) painter.AddCharacters(m_Outline, 0, {}, &m_OutlineColor);
    painter.AddCharacters(0, 0, {}, nullptr);
    painter.AddSpritesAndStrikes();
}
