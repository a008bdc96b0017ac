#include "ui/effects/LetterRow.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/RichText.h"

void LetterRow::Register(ComponentTypes& types)
{
    types.Add<LetterRow>("LetterRow")
        .Field("aside", &LetterRow::m_Aside)
        .Field("scale", &LetterRow::m_Scale)
        .Field("pop", &LetterRow::m_Pop);
}

void LetterRow::Awake()
{
    auto* word = object().Get<Text>();
    if (!word) return;
    std::string plain = word->PlainText();
    std::string_view left = plain;
    for (int i = 0; !left.empty(); ++i) {
        std::string letter;
        AppendUtf8(letter, NextUtf8(left));
        if (letter == " " || letter == "\n") continue;
        Vec2 before = word->CaretAt(i), after = word->CaretAt(i + 1);
        Object& place = object().AddChild(letter);
        place.SetSize({std::abs(after.x - before.x), word->ShownFontSize()});
        place.SetLocalPosition(Vec2{(before.x + after.x) / 2, before.y} + m_Aside);
        place.SetScale(m_Scale);
        auto& text = place.Add<Text>();
        static_cast<TextStyle&>(text) = *word;
        text.m_BestFit = text.m_Wrap = false;
        text.m_Align = Align::Center;
        text.SetFontSize(word->ShownFontSize());
        text.SetColor(word->GetColor());
        text.SetTouchable(false);
        text.SetText(letter);
        if (m_Pop <= 0) continue;
        place.SetScale(0);
        ScaleTo(place, m_Scale, 0.45f).SetEase(Ease::OutBack).SetDelay(m_Pop * float(i));
    }
    word->SetEnabled(false);
}
