#pragma once
#include "engine/Geometry.h"
#include <memory>
#include <string>
#include <string_view>

class FieldContext;
class Value;
struct Picture;

// A picture to draw: an SVG of data/art or a bundle ("ui/panel"), a frame of a sheet ("fx/coin#3"), or a texture made at run
// time. Copying is cheap; the pixels go when nobody holds them. It tests false when there is none.
class Sprite {
public:
    Sprite() = default;
    explicit Sprite(std::string_view name); // reported once when it's missing
    // PNG or JPEG bytes that came from outside; none when broken or too large
    static Sprite FromImage(std::string_view encoded, int largestSide = 1024);
    static Sprite FromPixels(int width, int height, std::string_view rgba);

    static bool Read(const Value& from, Sprite& to, const FieldContext& context); // as a field: its name; nothing for none

    explicit operator bool() const { return m_Picture != nullptr; }
    const std::string& Name() const;
    Vec2 Size() const;  // natural size in canvas units
    int Frames() const; // of the sheet it belongs to; 1 for a plain picture
    Sprite Frame(int index) const;
    bool operator==(const Sprite&) const = default;

    const std::shared_ptr<const Picture>& Get() const { return m_Picture; }
    int Index() const { return m_Index; }

private:
    std::shared_ptr<const Picture> m_Picture;
    int m_Index = 0;
};
