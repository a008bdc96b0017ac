#include "engine/TextField.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Input.h"
#include "engine/Object.h"
#include "engine/RichText.h"
#include <cmath>

namespace {

// Addresses are kept in small letters, as a phone's keyboard begins every text with a capital one.
std::u32string Letters(std::string_view text, TextKind kind)
{
    std::u32string letters;
    while (!text.empty()) letters += NextUtf8(text);
    if (kind == TextKind::Email)
        for (char32_t& letter : letters)
            if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    return letters;
}

std::string Utf8(const std::u32string& letters)
{
    std::string text;
    for (char32_t letter : letters) AppendUtf8(text, letter);
    return text;
}

} // namespace

void TextField::Register(ComponentTypes& types)
{
    types.Add<TextField, Control>("TextField")
        .Field("onChange", &TextField::onChange)
        .Field("onEnd", &TextField::onEnd)
        .Field("takes", &TextField::m_Kind)
        .Field("limit", &TextField::m_Limit)
        .Field("manyLines", &TextField::m_ManyLines)
        .Field("shown", &TextField::m_Shown)
        .Field("hint", &TextField::m_Hint)
        .Field("caret", &TextField::m_Caret)
        .Field("text", &TextField::m_Text)
        .Call("SetText", &TextField::SetText)
        .Call("Edit", &TextField::Edit);
}

bool TextField::Allows(char32_t letter, const std::u32string& before) const
{
    if (m_Limit > 0 && int(before.size()) >= m_Limit) return false;
    if (letter == '\n') return m_ManyLines;
    if (letter < ' ' || letter == 0x7F) return false;
    switch (m_Kind) {
    case TextKind::Number:
        return (letter >= '0' && letter <= '9') || (letter == '-' && before.empty()) || (letter == '.' && before.find(U'.') == before.npos);
    case TextKind::Email: return letter > ' ' && letter < 0x7F;
    default: return true;
    }
}

std::u32string TextField::Allowed(std::string_view text) const
{
    std::u32string allowed;
    for (char32_t letter : Letters(text, m_Kind))
        if (Allows(letter, allowed)) allowed += letter;
    return allowed;
}

void TextField::Awake()
{
    m_Letters = Allowed(m_Text);
    m_Text = Utf8(m_Letters);
}

void TextField::SetText(std::string text)
{
    std::u32string allowed = Allowed(text);
    std::size_t end = allowed.size();
    Change(std::move(allowed), end);
}

void TextField::Change(std::u32string letters, std::size_t caret)
{
    bool same = letters == m_Letters;
    m_Letters = std::move(letters);
    m_Text = Utf8(m_Letters);
    m_At = std::min(caret, m_Letters.size());
    m_MovedAt = app().clock.Real();
    Show();
    if (!same) onChange.Tell(*this, m_Text);
}

void TextField::Start()
{
    if (m_Shown) {
        m_Shown->m_Rich = m_Shown->m_BestFit = false;
        m_Shown->m_Wrap = m_ManyLines;
        m_Shown->m_Overflows = true;
    }
    Show();
}

void TextField::Edit()
{
    if (Interactable()) app().input.SetFocus(this);
}

void TextField::Finish(bool cancelled)
{
    if (!m_Editing) return;
    m_Cancelled = cancelled;
    Control* focus = app().input.Focus();
    if (!focus || focus == this) app().input.SetFocus(nullptr); // another control that has the focus by now keeps it
}

void TextField::OnFocus(bool has)
{
    if (m_Editing == has) return;
    m_Editing = has;
    if (has) {
        m_Before = m_Text;
        m_Cancelled = false;
        Change(m_Letters, m_Letters.size());
        return;
    }
    if (m_Cancelled) SetText(m_Before);
    Show();
    onEnd.Tell(*this, m_Text, m_Cancelled);
}

void TextField::OnDisable() { Finish(); }

void TextField::OnClick(const Touch& touch)
{
    Edit();
    if (!m_Editing || !m_Shown) return;
    Vec2 at = m_Shown->object().ToLocal(touch.position);
    std::size_t nearest = 0;
    float least = INFINITY;
    for (std::size_t i = 0; i <= m_Letters.size(); ++i) {
        Vec2 way = m_Shown->CaretAt(int(i)) - at;
        float distance = std::abs(way.x) + std::abs(way.y) * 4; // the right line first
        if (distance < least) {
            least = distance;
            nearest = i;
        }
    }
    Change(m_Letters, nearest);
}

void TextField::OnText(std::string_view text)
{
    if (m_Kind == TextKind::Number && text == ",") text = "."; // many countries write 2,5. In a pasted text a comma separates thousands
    std::u32string before = m_Letters.substr(0, m_At), after = m_Letters.substr(m_At);
    for (char32_t letter : Letters(text, m_Kind)) {
        std::u32string whole = before + after;
        if (Allows(letter, m_Kind == TextKind::Number && letter == '-' ? before : whole)) before += letter;
    }
    Change(before + after, before.size());
}

bool TextField::OnKey(Key key)
{
    std::u32string letters = m_Letters;
    switch (key) {
    case Key::Left: Change(letters, m_At ? m_At - 1 : 0); return true;
    case Key::Right: Change(letters, m_At + 1); return true;
    case Key::Home: Change(letters, 0); return true;
    case Key::End: Change(letters, letters.size()); return true;
    case Key::Backspace:
        if (m_At) Change(letters.erase(m_At - 1, 1), m_At - 1);
        return true;
    case Key::Delete:
        if (m_At < letters.size()) Change(letters.erase(m_At, 1), m_At);
        return true;
    case Key::Enter: m_ManyLines ? OnText("\n") : Finish(); return true;
    case Key::Escape: Finish(true); return true;
    default: return false;
    }
}

void TextField::Show()
{
    if (m_Hint) m_Hint->SetActive(m_Letters.empty());
    if (m_Caret) m_Caret->SetActive(m_Editing);
    if (!m_Shown) return;
    m_Shown->SetText(m_Kind == TextKind::Password ? Utf8(std::u32string(m_Letters.size(), U'•')) : m_Text);

    // The text slides within its parent until the caret is inside.
    Object& shown = m_Shown->object();
    Rect window = shown.Parent()->LocalRect();
    Vec2 place = shown.LocalPosition(), caret = m_Shown->CaretAt(int(m_At));
    Vec2 first = place + m_Shown->CaretAt(0), last = place + m_Shown->CaretAt(int(m_Letters.size()));
    float half = m_Shown->ShownFontSize() / 2;
    Vec2 slide = m_Editing ? shown.Offset() : Vec2{};
    auto within = [](float at, float low, float high) { return std::max(low, std::min(at, high)) - at; };
    if (last.x - first.x > window.width) {
        slide.x = std::clamp(slide.x, window.Right() - last.x, window.x - first.x);
        if (m_Editing) slide.x += within(place.x + caret.x + slide.x, window.x, window.Right());
    } else slide.x = 0;
    if (first.y - last.y + 2 * half > window.height) slide.y += within(place.y + caret.y + slide.y, window.y + half, window.Top() - half);
    else slide.y = 0;
    shown.SetOffset(slide);
    if (m_Caret) m_Caret->SetLocalPosition(caret);
}

void TextField::Update()
{
    if (m_Editing && m_Caret) m_Caret->SetActive(std::fmod(app().clock.Real() - m_MovedAt, 1) < 0.6);
}
