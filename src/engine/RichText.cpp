#include "engine/RichText.h"
#include "engine/Palette.h"
#include "engine/Templates.h"
#include <charconv>
#include <tuple>

namespace {

std::optional<float> Number(std::string_view text)
{
    float number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || !(number >= 0 && number <= 10000)) return {};
    return number;
}

std::string_view Unquoted(std::string_view text)
{
    if (text.size() >= 2 && (text.front() == '"' || text.front() == '\'') && text.back() == text.front())
        return text.substr(1, text.size() - 2);
    return text;
}

// A data asset has the short names that texts use for pictures.
struct Named {
    std::string name;
    Sprite sprite;
};
struct NamedPictures {
    std::vector<Named> list;
};

const Fields<Named>& FieldsOf(Named*)
{
    static const Fields<Named> fields = Fields<Named>().Required("name", &Named::name).Add("sprite", &Named::sprite);
    return fields;
}

const Fields<NamedPictures>& FieldsOf(NamedPictures*)
{
    static const Fields<NamedPictures> fields = Fields<NamedPictures>().Add("picture", &NamedPictures::list);
    return fields;
}

Sprite SpriteCalled(std::string_view name)
{
    constexpr const char* Names = "ui/text_pictures";
    if (name.find('/') != name.npos) return Sprite(name);
    auto known = TheTemplates().Exists(Names) ? TheTemplates().Asset<NamedPictures>(Names) : nullptr;
    if (known)
        for (const Named& each : known->list)
            if (each.name == name) return each.sprite;
    return Sprite("icons/" + std::string(name));
}

Sprite FindSprite(std::string_view arguments) // "icons/coin" index=2
{
    std::size_t end = arguments.size();
    if (!arguments.empty() && (arguments[0] == '"' || arguments[0] == '\''))
        end = std::min(arguments.find(arguments[0], 1), arguments.size() - 1) + 1;
    else end = std::min(arguments.find(' '), arguments.size());
    std::string_view name = Unquoted(arguments.substr(0, end));
    if (name.empty()) return {};
    Sprite sprite = SpriteCalled(name);
    if (std::size_t index = arguments.find("index=", end); sprite && index != arguments.npos) {
        auto number = Number(Unquoted(arguments.substr(index + 6)));
        if (number && int(*number) < sprite.Frames()) sprite = sprite.Frame(int(*number));
    }
    return sprite;
}

// Styles that are open at the moment: one stack for each kind of mark, so that they may be closed in any order.
class Reader {
public:
    Reader(RichText& text, const Palette& palette) : m_Text(text), m_Palette(palette) {}

    bool Mark(std::string_view tag)
    {
        bool closes = tag.starts_with('/');
        if (closes) tag.remove_prefix(1);
        std::size_t equals = tag.find('=');
        std::string_view name = tag.substr(0, equals), value = equals == tag.npos ? std::string_view() : tag.substr(equals + 1);
        if (name == "br" && !closes) {
            Add('\n');
            return true;
        }
        if (name == "b") return Count(m_Bold, closes);
        if (name == "s") return Count(m_Strike, closes);
        if (name == "size") {
            if (closes) return Close(m_Sizes);
            value = Unquoted(value);
            bool percent = value.ends_with('%');
            auto number = Number(percent ? value.substr(0, value.size() - 1) : value);
            if (!number || *number <= 0) return false;
            m_Sizes.push_back(percent ? std::pair{m_Sizes.empty() ? 0 : m_Sizes.back().first, *number / 100} : std::pair{*number, 1.f});
        } else if (name == "color") {
            if (closes) return Close(m_Colors);
            auto color = m_Palette.Find(Unquoted(value));
            if (!color) return false;
            m_Colors.push_back(*color);
        } else if (name == "sprite" && !closes) {
            RichText::Style style = Now();
            style.sprite = FindSprite(value);
            if (!style.sprite) return true;
            m_Text.styles.push_back(std::move(style));
            m_Text.letters.push_back({0xfffc, std::uint32_t(m_Text.styles.size() - 1)});
            m_Changed = true;
            return true;
        } else return false;
        return m_Changed = true;
    }

    void Add(char32_t code)
    {
        if (m_Changed) {
            RichText::Style style = Now();
            if (m_Text.styles[m_Style] != style) {
                m_Text.styles.push_back(std::move(style));
                m_Style = std::uint32_t(m_Text.styles.size() - 1);
            }
            m_Changed = false;
        }
        m_Text.letters.push_back({code, m_Style});
    }

private:
    RichText::Style Now() const
    {
        RichText::Style style;
        if (!m_Sizes.empty()) std::tie(style.size, style.part) = m_Sizes.back();
        if (!m_Colors.empty()) style.color = m_Colors.back();
        style.bold = m_Bold > 0;
        style.strike = m_Strike > 0;
        return style;
    }
    bool Count(int& open, bool closes)
    {
        open = std::max(0, open + (closes ? -1 : 1));
        return m_Changed = true;
    }
    template<class Stack> bool Close(Stack& stack)
    {
        if (!stack.empty()) stack.pop_back();
        return m_Changed = true;
    }

    RichText& m_Text;
    const Palette& m_Palette;
    std::vector<std::pair<float, float>> m_Sizes;
    std::vector<Color> m_Colors;
    int m_Bold = 0, m_Strike = 0;
    std::uint32_t m_Style = 0;
    bool m_Changed = false;
};

}

char32_t NextUtf8(std::string_view& text)
{
    auto byte = [&](std::size_t i) { return i < text.size() ? char32_t(std::uint8_t(text[i])) : 0; };
    char32_t first = byte(0);
    std::size_t length = first < 0x80   ? 1
        : first >= 0xc2 && first < 0xe0 ? 2
        : (first & 0xf0) == 0xe0        ? 3
        : first >= 0xf0 && first < 0xf5
        ? 4
        : 0;
    char32_t code = length <= 1 ? first : first & (0x7fu >> length);
    for (std::size_t i = 1; i < length; ++i) {
        if ((byte(i) & 0xc0) != 0x80) {
            length = 0;
            break;
        }
        code = code << 6 | (byte(i) & 0x3f);
    }
    text.remove_prefix(std::max<std::size_t>(length, 1));
    bool broken = length == 0 || (length == 3 && code < 0x800) || (length == 4 && (code < 0x10000 || code > 0x10ffff)) ||
        (code >= 0xd800 && code < 0xe000);
    return broken ? 0xfffd : code;
}

void AppendUtf8(std::string& text, char32_t code)
{
    if (code < 0x80) {
        text += char(code);
        return;
    }
    int more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    text += char((0xff00 >> (more + 1) & 0xff) | code >> more * 6);
    while (more-- > 0) text += char(0x80 | (code >> more * 6 & 0x3f));
}

std::string CleanUtf8(std::string_view text)
{
    std::string clean;
    clean.reserve(text.size());
    while (!text.empty()) {
        char32_t code = NextUtf8(text);
        AppendUtf8(clean, code == 0xfffd ? U'?' : code);
    }
    return clean;
}

void RichText::Read(std::string_view text, bool marked, const Palette& palette)
{
    letters.clear();
    styles.assign(1, {});
    Reader reader(*this, palette);
    while (!text.empty()) {
        if (marked && text[0] == '<')
            if (std::size_t end = text.find('>'); end != text.npos && end < 200 && reader.Mark(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
                continue;
            }
        char32_t code = NextUtf8(text);
        if (code != '\r') reader.Add(code);
    }
}

std::string RichText::Plain() const
{
    std::string text;
    for (const Letter& letter : letters)
        if (!styles[letter.style].sprite) AppendUtf8(text, letter.code);
    return text;
}
