#include "engine/Graphic.h"
#include "engine/ComponentTypes.h"
#include "engine/Mesh.h"
#include "engine/Object.h"

void Graphic::Register(ComponentTypes& types)
{
    types.Add<Graphic>("Graphic")
        .Field("color", &Graphic::SetColor)
        .Field("alpha", &Graphic::SetAlpha)
        .Field("grey", &Graphic::SetGrey)
        .Field("brightness", &Graphic::SetBrightness)
        .Field("touchable", &Graphic::SetTouchable)
        .Field("light", &Graphic::m_Light)
        .Call("SetColor", &Graphic::SetColor)
        .Call("SetAlpha", &Graphic::SetAlpha)
        .Call("SetGrey", &Graphic::SetGrey)
        .Call("SetBrightness", &Graphic::SetBrightness);
}

Graphic::Graphic() { m_Look = Look::Graphic; }
Graphic::~Graphic() = default;

void Graphic::Changed()
{
    m_Built = false;
    object().ContentChanged();
}

bool Graphic::HitBy(Vec2 local) const { return object().LocalRect().Contains(local); }

void Image::Register(ComponentTypes& types)
{
    types.Add<Image, Graphic>("Image")
        .Field("sprite", &Image::SetSprite)
        .Field("kind", &Image::m_Kind)
        .Field("fillWay", &Image::m_FillWay)
        .Field("fill", &Image::SetFill)
        .Field("keepAspect", &Image::m_KeepAspect)
        .Field("cover", &Image::m_Cover)
        .Field("flip", &Image::m_Flip)
        .Field("hitAlpha", &Image::SetHitAlpha)
        .Call("SetSprite", &Image::SetSprite)
        .Call("SetFill", &Image::SetFill)
        .Call("SetNativeSize", &Image::SetNativeSize);
    // Images inside a widget, with names of their own: a template that uses the widget writes icon="icons/gift" or value="0.5".
    types.Add<Image, Graphic>("Icon").Field("icon", &Image::SetSprite);
    types.Add<Image, Graphic>("Bar").Field("value", &Image::SetFill).Call("SetValue", &Image::SetFill);
}

void Text::Register(ComponentTypes& types)
{
    types.Add<Text, Graphic>("Text")
        .Field("text", &Text::SetText)
        .Field("key", &Text::SetTextKey)
        .Field("size", &Text::SetFontSize)
        .Field("face", &Text::m_Face)
        .Field("align", &Text::m_Align)
        .Field("rich", &Text::m_Rich)
        .Field("bestFit", &Text::m_BestFit)
        .Field("minSize", &Text::m_MinSize)
        .Field("wrap", &Text::m_Wrap)
        .Field("lineSpacing", &Text::m_LineSpacing)
        .Field("evenDigits", &Text::m_EvenDigits)
        .Field("footColor", &Text::m_FootColor)
        .Field("outline", &Text::m_Outline)
        .Field("outlineColor", &Text::m_OutlineColor)
        .Field("shadow", &Text::m_Shadow)
        .Field("shadowColor", &Text::m_ShadowColor)
        .Field("shadowBlur", &Text::m_ShadowBlur)
        .Call("SetText", &Text::SetText)
        .Call("SetKey", &Text::SetKey);
}

void CanvasGroup::Register(ComponentTypes& types)
{
    types.Add<CanvasGroup>("CanvasGroup")
        .Field("alpha", &CanvasGroup::SetAlpha)
        .Field("interactable", &CanvasGroup::m_Interactable)
        .Field("blocksTouches", &CanvasGroup::m_BlocksTouches)
        .Field("onBeat", &CanvasGroup::m_OnBeat)
        .Call("SetAlpha", &CanvasGroup::SetAlpha);
}
