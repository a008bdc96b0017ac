#pragma once
#include "engine/Tween.h"
#include <string_view>

// What tweens and animations drive, each written once.
namespace properties {

// Of an Object.
extern const Property position, localPosition, worldPosition, x, y, scale, size, rotation, active;
// Of a Graphic, an Image, a CanvasGroup.
extern const Property color, alpha, grey, brightness, fill, frame, groupAlpha;

}

// A property under the name that animations use. `find` returns the part of an object that has it: the object itself or a component.
struct NamedProperty {
    std::string_view name;
    const Property* property;
    Tracked* (*find)(Object& object);
};

bool IsPropertyName(std::string_view name);
const NamedProperty* FindProperty(std::string_view name, Object& object, Tracked*& target); // none: the object has nothing that has it
