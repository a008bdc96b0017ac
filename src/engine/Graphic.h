#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Sprite.h"
#include "engine/Tween.h"
#include <cstdint>
#include <string>
#include <vector>

class Mesh;

// Something that is drawn in its object's rectangle. It builds its triangles when it changed; moving costs no rebuild.
class Graphic : public Component {
public:
    const Color& GetColor() const { return m_Color; }
    void SetColor(Color color);
    float Alpha() const { return m_Color.a; }
    void SetAlpha(float alpha) { SetColor(m_Color.WithAlpha(alpha)); }
    void SetGrey(float amount);                                    // 0 as drawn, 1 without colour
    void SetBrightness(float factor);                              // 1 as drawn
    bool TakesTouches() const { return m_Touchable; }
    void SetTouchable(bool touchable) { m_Touchable = touchable; }
    virtual bool HitBy(Vec2 local) const;                          // the rectangle, unless a graphic knows better
    virtual Vec2 PreferredSize() const { return {}; }              // for layouts; (0, 0): none

protected:
    virtual void Build(Mesh& mesh) const = 0;                      // local units, white; colour and alpha are applied for it
    void Changed();                                                // build again before the next picture

private:
    friend class Drawing;
    Color m_Color;
    float m_Grey = 0, m_Brightness = 1;
    bool m_Touchable = true;
};

Tween ColorTo(Graphic& target, Color color, float seconds);
Tween FadeTo(Graphic& target, float alpha, float seconds);

// A sprite: stretched, in nine slices, tiled, or filled in part.
class Image : public Graphic {
public:
    enum class Kind : std::uint8_t { Simple, Sliced, Tiled, Filled };             // Sliced by itself where the picture has slices
    enum class FillWay : std::uint8_t { Right, Left, Up, Down, Clockwise, CounterClockwise };   // round ones begin at the top

    const Sprite& GetSprite() const { return m_Sprite; }
    void SetSprite(Sprite sprite);
    void SetNativeSize();                                          // the object gets the picture's size
    float Fill() const { return m_Fill; }
    void SetFill(float part);                                      // makes it Filled
    void SetKeepAspect(bool keep);
    void SetHitAlpha(float least) { m_HitAlpha = least; }          // touches count only where the picture is this solid
    bool HitBy(Vec2 local) const override;
    Vec2 PreferredSize() const override;

    Kind m_Kind = Kind::Simple;
    FillWay m_FillWay = FillWay::Right;
    bool m_KeepAspect = false, m_Flip = false;

protected:
    void Build(Mesh& mesh) const override;

private:
    Sprite m_Sprite;
    float m_Fill = 1, m_HitAlpha = 0;
};

Tween FillTo(Image& target, float part, float seconds);

enum class Align : std::uint8_t { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// Text in its rectangle. Mark-up: <size=40>, <color=gold>, <b>, <s>, <br>, <sprite="icons/coin" index=0>; closed by </size> and so on.
class Text : public Graphic {
public:
    const std::string& GetText() const { return m_Text; }
    void SetText(std::string text);
    void SetKey(std::string_view key);                             // the text of this key, in the language of the moment
    std::string PlainText() const;                                 // as a reader sees it, without mark-up
    void SetFontSize(float size);
    float FontSize() const { return m_FontSize; }
    float ShownFontSize() const;                                   // after best fit
    Vec2 MeasuredSize() const;                                     // right after any change
    Vec2 PreferredSize() const override { return MeasuredSize(); }
    int CharacterCount() const;
    // Lets an effect place each character: offset and turn around its foot, in local units. None: as laid out.
    struct Placed { Vec2 offset; float degrees = 0; float scale = 1; };
    void SetPlacement(std::function<Placed(int index, Vec2 foot)> place);

    Align m_Align = Align::Center;
    bool m_Rich = true;                                            // off for what other players wrote
    bool m_BestFit = true;                                         // shrinks until it fits its box, down to m_MinSize
    bool m_Wrap = true;
    bool m_EvenDigits = false;                                     // numbers that roll
    float m_MinSize = 16, m_LineSpacing = 1;
    Color m_OutlineColor{0, 0, 0, 1}, m_ShadowColor{0, 0, 0, 0.5f};
    float m_Outline = 0;
    Vec2 m_Shadow;

    struct Layout;

protected:
    void Build(Mesh& mesh) const override;

private:
    const Layout& Laid() const;
    std::string m_Text, m_Key;
    float m_FontSize = 48;
    std::function<Placed(int, Vec2)> m_Place;
    mutable std::shared_ptr<Layout> m_Layout;
};

// Alpha and touch for a whole subtree: three separate switches.
class CanvasGroup final : public Component {
public:
    float Alpha() const { return m_Alpha; }
    void SetAlpha(float alpha);
    bool m_Interactable = true;                                    // controls below act
    bool m_BlocksTouches = true;                                   // graphics below are hit at all

private:
    float m_Alpha = 1;
};

Tween FadeTo(CanvasGroup& target, float alpha, float seconds);
