#pragma once
#include "engine/Component.h"
#include "engine/Font.h"
#include "engine/Geometry.h"
#include "engine/Sprite.h"
#include "engine/Tween.h"
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class Mesh;

// Something that is drawn in its object's rectangle. It builds its shapes when it changed; moving costs no rebuild.
class Graphic : public Component {
public:
    static void Register(ComponentTypes& types);
    Graphic();
    ~Graphic() override;

    const Color& GetColor() const { return m_Color; }
    void SetColor(Color color) { m_Color = color; }
    float Alpha() const { return m_Color.a; }
    void SetAlpha(float alpha) { m_Color.a = alpha; }
    float Grey() const { return m_Grey; }
    void SetGrey(float amount) { m_Grey = amount; } // 0 as drawn, 1 without colour
    float Brightness() const { return m_Brightness; }
    void SetBrightness(float factor) { m_Brightness = factor; } // 1 as drawn, up to 4
    bool m_Light = false;                                       // adds its light to what lies below instead of covering it
    bool m_Overflows = false;                                   // reaches far out of its rectangle, as a long line that slides in a window
    bool TakesTouches() const { return m_Touchable; }
    void SetTouchable(bool touchable) { m_Touchable = touchable; }
    virtual bool HitBy(Vec2 local) const;             // the rectangle, unless a graphic knows better
    virtual Vec2 PreferredSize() const { return {}; } // for layouts; (0, 0): none

protected:
    virtual void Build(Mesh& mesh) const = 0;    // local units, white; colour and alpha are applied for it
    virtual bool Stale() const { return false; } // whether a public field changed since Build
    void Changed();                              // build again before the next picture; layouts look again

private:
    friend class Drawing;
    Color m_Color;
    float m_Grey = 0, m_Brightness = 1;
    bool m_Touchable = true;

    // What Drawing remembers of it.
    bool m_Built = false;
    std::uint8_t m_Still = 0; // frames since its scale changed
    float m_BuiltScale = 0, m_LastScale = 0;
    Rect m_BuiltRect;
    Vec2 m_LastPlace;
    std::unique_ptr<Mesh> m_Mesh;
};

Tween ColorTo(Graphic& target, Color color, float seconds);
Tween FadeTo(Graphic& target, float alpha, float seconds);

// How an Image lays its picture into the rectangle.
struct ImageStyle {
    enum class Kind : std::uint8_t { Simple, Sliced, Tiled, Filled }; // Simple is Sliced where the picture has slices
    enum class FillWay : std::uint8_t { Right, Left, Up, Down, Clockwise, CounterClockwise }; // round ones begin at the top

    Kind m_Kind = Kind::Simple;
    FillWay m_FillWay = FillWay::Right;
    bool m_KeepAspect = false, m_Flip = false; // flipped: left and right change places
    bool m_Cover = false;                      // keeps its shape and fills all; what is too much of it isn't shown
    bool operator==(const ImageStyle&) const = default;
};

// A sprite: stretched, in nine slices, tiled, or filled in part.
class Image : public Graphic, public ImageStyle {
public:
    static void Register(ComponentTypes& types);
    const Sprite& GetSprite() const { return m_Sprite; }
    void SetSprite(Sprite sprite);
    void SetNativeSize(); // the object gets the picture's size
    float Fill() const { return m_Fill; }
    void SetFill(float part);                             // makes it Filled
    void SetHitAlpha(float least) { m_HitAlpha = least; } // touches count only where the picture is this solid
    bool HitBy(Vec2 local) const override;
    Vec2 PreferredSize() const override { return m_Sprite.Size(); }

protected:
    void Build(Mesh& mesh) const override;
    bool Stale() const override { return m_BuiltStyle != *this; }

private:
    Rect Place() const; // where the picture lies in the rectangle
    void BuildRound(Mesh& mesh, const Rect& place) const;

    Sprite m_Sprite;
    float m_Fill = 1, m_HitAlpha = 0;
    mutable ImageStyle m_BuiltStyle;
};

Tween FillTo(Image& target, float part, float seconds);

enum class Align : std::uint8_t { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// Names a text that the player reads. A template or a table that names one which isn't there is reported.
struct TextKey : std::string {
    using std::string::string;
    static bool Read(const Value& from, TextKey& to, const FieldContext& context);
};

// How a Text is set.
struct TextStyle {
    Face m_Face = Face::Display;
    Align m_Align = Align::Center;
    bool m_Rich = true;    // off for what other players wrote
    bool m_BestFit = true; // shrinks until it fits its box, down to m_MinSize before it breaks words
    bool m_Wrap = true;
    bool m_EvenDigits = false; // all digits are equally wide, for numbers that roll
    float m_MinSize = 16, m_LineSpacing = 1;
    Color m_FootColor; // what the letters' colour is multiplied by towards their foot
    Color m_OutlineColor{0, 0, 0, 1}, m_ShadowColor{0, 0, 0, 0.5f};
    float m_Outline = 0; // width around each character
    Vec2 m_Shadow;       // how far it falls from the letters; (0, 0): no shadow
    float m_ShadowBlur = 4;
    bool operator==(const TextStyle&) const = default;
};

// Text in its rectangle. Mark-up: <size=40>, <size=80%>, <color=gold>, <b>, <s>, <br>, <sprite="icons/coin" index=0>; closed
// by </size> and so on.
class Text : public Graphic, public TextStyle {
public:
    static void Register(ComponentTypes& types);
    const std::string& GetText() const { return m_Text; }
    void SetText(std::string text);
    void SetKey(std::string_view key); // shows the text of this key in the player's language
    void SetTextKey(const TextKey& key) { SetKey(key); }
    const std::string& Key() const { return m_Key; }
    std::string PlainText() const; // as a reader sees it, without mark-up
    void SetFontSize(float size);
    float FontSize() const { return m_FontSize; }
    float ShownFontSize() const;         // after best fit
    Vec2 MeasuredSize() const;           // as shown, right after any change
    Vec2 PreferredSize() const override; // in full size: all in one line, and as high as its width makes it
    Vec2 CaretAt(int letter) const;      // before this one, half-way up its line; the last place: after all
    // Lets an effect place each character: offset and turn around its foot, in local units. None: as laid out.
    struct Placed {
        Vec2 offset;
        float degrees = 0;
        float scale = 1;
    };
    void SetPlacement(std::function<Placed(int index, Vec2 foot)> place);

    struct Layout;

protected:
    void Build(Mesh& mesh) const override;
    bool Stale() const override;

private:
    const Layout& Laid() const;
    void Renew();
    std::string m_Text, m_Key;
    float m_FontSize = 48;
    std::function<Placed(int, Vec2)> m_Place;
    mutable std::shared_ptr<Layout> m_Layout;
};

// Alpha, brightness and touches of a whole subtree.
class CanvasGroup final : public Component {
public:
    static void Register(ComponentTypes& types);
    CanvasGroup() { m_Look = Look::Group; }
    float Alpha() const { return m_Alpha; }
    void SetAlpha(float alpha) { m_Alpha = alpha; }
    bool m_Interactable = true;  // controls below act
    bool m_BlocksTouches = true; // graphics below are hit at all
    float m_Brightness = 1;      // of all graphics below
    bool m_OnBeat = false;       // what never stands still here moves twenty times a second; the frames between cost next to nothing

private:
    float m_Alpha = 1;
};

Tween FadeTo(CanvasGroup& target, float alpha, float seconds);
