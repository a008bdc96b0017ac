#pragma once
#include "engine/Fields.h"
#include "engine/Geometry.h"
#include <optional>
#include <string>

class Object;

// Where an object hangs on its parent: "top right", "stretch" (both ways), "left stretch" (a column), "top stretch" (a band),
// or numbers from 0 to 1: "0.5 1", "0 0 1 0.5" for a span.
struct Anchor {
    Vec2 min{0.5f, 0.5f}, max{0.5f, 0.5f};
    static bool Read(const Value& from, Anchor& to, const FieldContext& context);
};

// What a template says of an object itself.
struct ObjectAttributes {
    std::string name, tag;
    bool active = true;
    Anchor anchor;
    std::optional<Anchor> pivot; // unless given, the anchor's point: "top right" lies inside the corner
    Vec2 position;
    std::optional<Vec2> size;     // unless given, 100 by 100; nothing is added to a span
    std::optional<Edges> offsets; // inside a span
    float rotation = 0;
    Vec2 scale{1, 1};

    void PlaceOn(Object& object) const;
};
const Fields<ObjectAttributes>& FieldsOf(ObjectAttributes*);
