#include "bingo/engine/BingoCardNumber.h"
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/Paytable.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Properties.h"
#include "engine/Tween.h"

void BingoCardNumber::Register(ComponentTypes& types)
{
    types.Add<BingoCardNumber>("BingoCardNumber")
        .Field("times", &BingoCardNumber::m_Times)
        .Field("number", &BingoCardNumber::m_LabelNumber)
        .Field("win", &BingoCardNumber::m_OptionalWin)
        .Field("background", &BingoCardNumber::m_Background)
        .Field("face", &BingoCardNumber::m_Face)
        .Field("faces", &BingoCardNumber::m_Faces)
        .Field("effects", &BingoCardNumber::m_EffectLayer)
        .Field("digits", &BingoCardNumber::m_MinNumberLength);
}

void BingoCardNumber::Awake()
{
    if (m_Background) m_BackgroundColor = m_Background->GetColor();
    if (m_OptionalWin) m_OptionalWin->object().SetActive(false);
    if (!m_LabelNumber) return;
    m_NumberColor = m_LabelNumber->GetColor();
    m_OutlineColor = m_LabelNumber->m_OutlineColor;
    m_FontSize = m_LabelNumber->FontSize();
    m_NumberPlace = m_LabelNumber->object().Position();
}

void BingoCardNumber::setNumber(int value)
{
    number = value;
    if (m_Face && m_Faces) DrawNumber(m_Faces.get(), value, m_Face.Get(), {});
    if (!m_LabelNumber) return;
    std::string text = std::to_string(value);
    if (int(text.size()) < m_MinNumberLength) text.insert(0, std::size_t(m_MinNumberLength) - text.size(), '0');
    m_LabelNumber->SetText(text);
}

void BingoCardNumber::setNumberColor(Color color)
{
    if (m_LabelNumber) m_LabelNumber->SetColor(color);
}
void BingoCardNumber::setColor(Color color)
{
    if (m_Background) m_Background->SetColor(color);
}

void BingoCardNumber::Paint(const NumberEffect& effect)
{
    if (effect.textColor) setNumberColor(*effect.textColor);
    if (effect.color) setColor(*effect.color);
    if (effect.outline && m_LabelNumber) m_LabelNumber->m_OutlineColor = *effect.outline;
    auto* image = dynamic_cast<Image*>(m_Background.Get());
    if (!image || !effect.picture) return;
    if (!m_Picture) m_Picture = image->GetSprite();
    image->SetSprite(effect.picture);
}

void BingoCardNumber::revertColor()
{
    if (auto* image = dynamic_cast<Image*>(m_Background.Get()); image && m_Picture) image->SetSprite(std::exchange(m_Picture, {}));
    setNumberColor(m_NumberColor);
    if (m_LabelNumber) m_LabelNumber->m_OutlineColor = m_OutlineColor;
    setColor(m_BackgroundColor);
}

void BingoCardNumber::SetPotentialWin(int prize)
{
    m_PotentialWin = prize;
    if (m_OptionalWin) m_OptionalWin->SetText(prize > 0 ? m_Times + Utils::FormatLongNumber(prize) : "");
    if (prize <= 0) ShowPotentialWin(false);
}

void BingoCardNumber::ShowPotentialWin(bool show)
{
    if (!m_OptionalWin || m_OptionalWin->object().ActiveSelf() == show) return;
    Object& win = m_OptionalWin->object();
    win.SetActive(show);
    if (!m_LabelNumber) return; // a picture needs no room of its own
    Vec2 size = object().Size();
    bool wide = size.x > 2 * size.y; // wide cells show it beside the number, others below it
    if (wide) {
        win.SetAnchors({0.43f, 0}, {0.97f, 1});
        win.SetSizeDelta({0, 0});
    }
    m_LabelNumber->SetFontSize(show ? m_FontSize * (wide ? 0.8f : 0.64f) : m_FontSize);
    m_LabelNumber->object().SetPosition(m_NumberPlace + (!show ? Vec2() : wide ? Vec2{size.x * -0.24f, 0} : Vec2{0, size.y * 0.22f}));
}

void BingoCardNumber::Blink(float seconds)
{
    constexpr float Half = 0.3f, Bright = 1.6f;
    if (!m_Background) return;
    m_Background->SetBrightness(1);
    TweenTo(*m_Background, properties::brightness, {Bright}, Half)
        .SetLoops(std::max(2, int(seconds / Half) / 2 * 2), Loop::BackAndForth)
        .SetId(this);
}

void BingoCardNumber::Clear()
{
    if (m_Background) {
        TheApp().tweens.Kill(this);
        m_Background->SetBrightness(1);
    }
    SetEffect(nullptr);
    isMarked = false;
    SetPotentialWin(0);
    revertColor();
}

void BingoCardNumber::SetEffect(Object* effect)
{
    if (m_Effect) m_Effect->Destroy();
    m_Effect = effect;
    if (effect) effect->Add<EffectReferences>().SetCell(*this);
}

BingoCardNumber* EffectReferences::CellOf(const Object& effect)
{
    auto* reference = effect.GetAbove<EffectReferences>();
    return reference ? reference->m_NumberRef.Get() : nullptr;
}
