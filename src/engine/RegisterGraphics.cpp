#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "engine/PolyLine.h"
#include "engine/RegisterEngine.h"
#include "engine/ScratchImage.h"

void RegisterGraphics(ComponentTypes& types)
{
    types.Add<Graphic>("Graphic")
        .Field("color", &Graphic::SetColor).Field("alpha", &Graphic::SetAlpha)
        .Field("grey", &Graphic::SetGrey).Field("brightness", &Graphic::SetBrightness)
        .Field("touchable", &Graphic::SetTouchable).Field("light", &Graphic::m_Light)
        .Call("SetColor", &Graphic::SetColor).Call("SetAlpha", &Graphic::SetAlpha)
        .Call("SetGrey", &Graphic::SetGrey).Call("SetBrightness", &Graphic::SetBrightness);
    types.Add<Image, Graphic>("Image")
        .Field("sprite", &Image::SetSprite).Field("kind", &Image::m_Kind)
        .Field("fillWay", &Image::m_FillWay).Field("fill", &Image::SetFill)
        .Field("keepAspect", &Image::m_KeepAspect).Field("cover", &Image::m_Cover).Field("flip", &Image::m_Flip).Field("hitAlpha", &Image::SetHitAlpha)
        .Call("SetSprite", &Image::SetSprite).Call("SetFill", &Image::SetFill).Call("SetNativeSize", &Image::SetNativeSize);
    types.Add<ScratchImage, Image>("ScratchImage").Call("Cover", &ScratchImage::Cover).Call("Clear", &ScratchImage::Clear);
    types.Add<PolyLine, Graphic>("PolyLine")
        .Field("points", &PolyLine::SetPoints).Field("width", &PolyLine::SetWidth)
        .Field("closed", &PolyLine::SetClosed).Field("shown", &PolyLine::SetShown);
    types.Add<Text, Graphic>("Text")
        .Field("text", &Text::SetText).Field("key", &Text::SetTextKey).Field("size", &Text::SetFontSize)
        .Field("face", &Text::m_Face).Field("align", &Text::m_Align).Field("rich", &Text::m_Rich)
        .Field("bestFit", &Text::m_BestFit).Field("minSize", &Text::m_MinSize).Field("wrap", &Text::m_Wrap)
        .Field("lineSpacing", &Text::m_LineSpacing).Field("evenDigits", &Text::m_EvenDigits)
        .Field("footColor", &Text::m_FootColor).Field("outline", &Text::m_Outline).Field("outlineColor", &Text::m_OutlineColor)
        .Field("shadow", &Text::m_Shadow).Field("shadowColor", &Text::m_ShadowColor).Field("shadowBlur", &Text::m_ShadowBlur)
        .Call("SetText", &Text::SetText).Call("SetKey", &Text::SetKey);
    types.Add<CanvasGroup>("CanvasGroup")
        .Field("alpha", &CanvasGroup::SetAlpha).Field("interactable", &CanvasGroup::m_Interactable)
        .Field("blocksTouches", &CanvasGroup::m_BlocksTouches).Call("SetAlpha", &CanvasGroup::SetAlpha);
    types.Add<RectMask>("RectMask");
    types.Add<SortLayer>("SortLayer").Field("order", &SortLayer::m_Order);
}
