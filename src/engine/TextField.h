#pragma once
#include "engine/Control.h"
#include "engine/Signal.h"
#include <cstdint>
#include <string>

class Text;

enum class TextKind : std::uint8_t { Any, Number, Email, Password };

// Takes what the player types. The text lies in a masked parent and slides there, so that the caret is always seen.
class TextField : public Control {
public:
    static void Register(ComponentTypes& types);
    Signal<std::string> onChange;
    Signal<std::string, bool> onEnd; // the edit ended; true: cancelled, and the text is the old one again

    const std::string& GetText() const { return m_Text; }
    void SetText(std::string text); // without what the kind and the limit forbid
    void Edit();                    // as a tap does
    void Finish(bool cancelled = false);

    Ref<Text> m_Shown;
    Ref<Object> m_Hint;  // there while it is empty
    Ref<Object> m_Caret; // below m_Shown
    TextKind m_Kind = TextKind::Any;
    int m_Limit = 0;          // characters; 0: any number
    bool m_ManyLines = false; // Enter begins a new one

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnDisable() override;
    void OnClick(const Touch& touch) override;
    bool TakesText() const override { return true; }
    void OnFocus(bool has) override;
    bool OnKey(Key key) override;
    void OnText(std::string_view text) override;

private:
    bool Allows(char32_t letter, const std::u32string& before) const;
    std::u32string Allowed(std::string_view text) const;
    void Change(std::u32string letters, std::size_t caret);
    void Show();

    std::string m_Text, m_Before;
    std::u32string m_Letters;
    std::size_t m_At = 0; // letters before the caret
    double m_MovedAt = 0; // the caret is steady for a moment
    bool m_Editing = false, m_Cancelled = false;
};
