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

// A property as animations name it, and who has it on an object: the object itself or one of its components.
struct NamedProperty {
    std::string_view name;
    const Property* property;
    Tracked* (*find)(Object& object);
};

bool IsPropertyName(std::string_view name);
const NamedProperty* FindProperty(std::string_view name, Object& object, Tracked*& target); // none: the object has nothing that has it
