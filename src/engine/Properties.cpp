/*
 * Describes each animatable value as a Property: a count of floats, a function that reads them
 * from a target and one that writes them. Templates build the common kinds from getters and
 * setters, and the irregular ones are written out. A table then links names to properties and to
 * the part of an object that has them, which FindProperty searches. The functions at the end start
 * tweens on single properties.
 */
#include "engine/Properties.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include <algorithm>
#include <cmath>

namespace {
// From a getter and a setter, or from two small functions.
template<class T, Vec2 (T::*get)() const, void (T::*set)(Vec2)> constexpr Property Pair{2, [](const Tracked& target, float* values) {
    // The cast is unchecked, so the target must really be a T. FindProperty ensures this by taking
    // the target from the finder in the same table row, and the tween functions below by their
    // parameter types.
    Vec2 v = (static_cast<const T&>(target).*get)();
    values[0] = v.x;
    values[1] = v.y;
}, [](Tracked& target, const float* values) { (static_cast<T&>(target).*set)({values[0], values[1]}); }};

template<class T, float (T::*get)() const, void (T::*set)(float)> constexpr Property Number{1, [](const Tracked& target, float* values) {
    values[0] = (static_cast<const T&>(target).*get)();
}, [](Tracked& target, const float* values) { (static_cast<T&>(target).*set)(values[0]); }};

template<float Vec2::* axis> constexpr Property Along{1, [](const Tracked& target, float* values) {
    values[0] = static_cast<const Object&>(target).Position().*axis;
}, [](Tracked& target, const float* values) {
    // Reads the current position and replaces one coordinate, so x and y can be driven separately
    // without undoing each other.
    Vec2 position = static_cast<Object&>(target).Position();
    position.*axis = values[0];
    static_cast<Object&>(target).SetPosition(position);
}};
}

namespace properties {

// constinit makes the compiler set these up before any code runs, so static objects in other files
// can use them whatever the order of initialization.
constinit const Property position = Pair<Object, &Object::Position, &Object::SetPosition>;
constinit const Property localPosition = Pair<Object, &Object::LocalPosition, &Object::SetLocalPosition>;
constinit const Property worldPosition = Pair<Object, &Object::WorldPosition, &Object::SetWorldPosition>;
constinit const Property x = Along<&Vec2::x>;
constinit const Property y = Along<&Vec2::y>;
constinit const Property scale = Pair<Object, &Object::Scale, &Object::SetScale>;
constinit const Property size = Pair<Object, &Object::Size, &Object::SetSize>;
constinit const Property rotation = Number<Object, &Object::Rotation, &Object::SetRotation>;
constinit const Property active{1, [](const Tracked& target, float* values) {
    // The flag travels as 0 or 1. On the way back, in-between values count as on from 0.5.
    values[0] = static_cast<const Object&>(target).ActiveSelf();
}, [](Tracked& target, const float* values) { static_cast<Object&>(target).SetActive(values[0] >= 0.5f); }};

constinit const Property color{4, [](const Tracked& target, float* values) {
    Color c = static_cast<const Graphic&>(target).GetColor();
    values[0] = c.r;
    values[1] = c.g;
    values[2] = c.b;
    values[3] = c.a;
}, [](Tracked& target, const float* values) { static_cast<Graphic&>(target).SetColor({values[0], values[1], values[2], values[3]}); }};
constinit const Property alpha = Number<Graphic, &Graphic::Alpha, &Graphic::SetAlpha>;
constinit const Property grey = Number<Graphic, &Graphic::Grey, &Graphic::SetGrey>;
constinit const Property brightness = Number<Graphic, &Graphic::Brightness, &Graphic::SetBrightness>;
constinit const Property fill = Number<Image, &Image::Fill, &Image::SetFill>;
constinit const Property frame{1, [](const Tracked& target, float* values) {
    values[0] = float(static_cast<const Image&>(target).GetSprite().Index());
}, [](Tracked& target, const float* values) {
    auto& image = static_cast<Image&>(target);
    // The small addition makes up for rounding errors: 2.9995 becomes frame 3, while 2.5 stays at
    // frame 2. Clamping first turns negative values into 0 and keeps large ones within the range
    // of int.
    int index = int(std::floor(std::clamp(values[0], 0.0f, 1e6f) + 1e-3f));
    // A tween passes many values within one frame; the sprite is set only when the index changes.
    if (index != image.GetSprite().Index()) image.SetSprite(image.GetSprite().Frame(index));
}};
constinit const Property groupAlpha = Number<CanvasGroup, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha>;

}

namespace {
// Finds the target for a table row: the object itself, or its component of type T. Null makes
// FindProperty go on to the next row.
template<class T> Tracked* Of(Object& object)
{
    if constexpr (std::is_same_v<T, Object>) return &object;
    else return object.Get<T>();
}

// The order matters where a name occurs twice, since the first row with a target wins.
// localPosition and worldPosition have no row, so they can't be reached by name.
constexpr NamedProperty named[] = {
    {"position", &properties::position, Of<Object>},
    {"x", &properties::x, Of<Object>},
    {"y", &properties::y, Of<Object>},
    {"scale", &properties::scale, Of<Object>},
    {"rotation", &properties::rotation, Of<Object>},
    {"size", &properties::size, Of<Object>},
    {"active", &properties::active, Of<Object>},
    {"alpha", &properties::groupAlpha, Of<CanvasGroup>}, // a group fades all that is below, so it goes first
    {"alpha", &properties::alpha, Of<Graphic>},
    {"color", &properties::color, Of<Graphic>},
    {"grey", &properties::grey, Of<Graphic>},
    {"brightness", &properties::brightness, Of<Graphic>},
    {"fill", &properties::fill, Of<Image>},
    {"frame", &properties::frame, Of<Image>},
};
}

// Tells only whether the name is known; a given object may still lack the component for it.
bool IsPropertyName(std::string_view name)
{
    return std::any_of(std::begin(named), std::end(named), [&](const NamedProperty& each) { return each.name == name; });
}

const NamedProperty* FindProperty(std::string_view name, Object& object, Tracked*& target)
{
    // For "alpha" on an object with a Graphic but no CanvasGroup, the first row finds nothing and
    // the second one matches. When the result is null, `target` is null for a known name and
    // untouched for an unknown one.
    for (const NamedProperty& each : named)
        if (each.name == name && (target = each.find(object))) return &each;
    return nullptr;
}

Tween ColorTo(Graphic& target, Color color, float seconds)
{
    // The list must hold as many numbers as the property has, in the order its setter reads them:
    // r, g, b, a.
    return TweenTo(target, properties::color, {color.r, color.g, color.b, color.a}, seconds);
}
Tween FadeTo(Graphic& target, float alpha, float seconds) { return TweenTo(target, properties::alpha, {alpha}, seconds); }
Tween FadeTo(CanvasGroup& target, float alpha, float seconds) { return TweenTo(target, properties::groupAlpha, {alpha}, seconds); }
Tween FillTo(Image& target, float part, float seconds) { return TweenTo(target, properties::fill, {part}, seconds); }
