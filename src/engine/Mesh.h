#pragma once
#include "engine/DrawList.h"
#include "engine/Geometry.h"
#include "engine/Sprite.h"
#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

class Atlas;
class Piece;
class Pictures;

// The shapes of one graphic in its own units, kept until it changes. Everything is a quad, and a triangle repeats a corner.
class Mesh {
public:
    // Where a corner is, and which place of the picture it shows: (0, 0) is the lower left, (1, 1) the upper right.
    struct Corner {
        Vec2 at, of;
    };
    using Corners = std::array<Corner, 4>; // upper left first, then clockwise
    static constexpr Rect Whole{0, 0, 1, 1};

    Mesh(Pictures& pictures, Atlas& atlas) : m_Pictures(pictures), m_Atlas(atlas) {}

    float Scale() const { return m_Scale; } // pixels of the screen for each local unit

    void Add(const Sprite& sprite, const Rect& place, Color color = {}, const Rect& part = Whole, bool flip = false);
    void Add(const Sprite& sprite, const Corners& corners, Vec2 wholeSize, Color color = {}); // size at which all of it would show
    void Add(const Sprite& sprite, const Corners& corners, Vec2 wholeSize, const std::array<float, 4>& alphas);
    void AddSliced(const Sprite& sprite, const Rect& place, Color color = {}, bool flip = false);
    void AddTiled(const Sprite& sprite, const Rect& place, Color color = {}, bool flip = false);
    void AddSolid(const std::array<Vec2, 4>& corners, Color color = {});
    void AddSolid(const std::array<Vec2, 4>& corners, const std::array<Color, 4>& colors);
    void AddPiece(const Piece& piece, const std::array<Vec2, 4>& corners, Color top, Color foot); // all of it; somebody holds it
    void KeepColors(bool keep) { m_Own = keep; } // what follows takes the graphic's alpha but not its colour
    void Hold(std::shared_ptr<const void> used) { m_Held.push_back(std::move(used)); } // as long as the mesh shows it

    void SetSolid(bool solid) { m_Solid = solid; } // it fills its rectangle, and nothing shines through
    void SetGrid(Vec2 point) { m_Grid = point; }   // this place lies on whole pixels while nothing moves; else a corner does

private:
    friend class Drawing;
    struct Run {
        std::uint32_t end;
        Texture* texture;
        bool own;
    };
    // One frame of a picture: the texture that it lies on, and where, in pixels.
    struct Shown {
        Texture* texture;
        Vec2 origin, size;
    };

    void Begin(float scale);
    void End();
    Shown Show(const Sprite& sprite, Vec2 shownSize);
    Vec2 OwnSize(Vec2 wanted, Vec2 pixels) const;
    Quad& Next(Texture* texture);
    void Align(const Rect& first) { m_Grid = m_Grid.value_or(Vec2{first.x, first.Top()}); } // not the smooth edges around it
    void Put(const Shown& shown, const Corners& corners, std::uint32_t color);
    void Put(const Shown& shown, Rect place, Rect part, std::uint32_t color, bool flip);

    Pictures& m_Pictures;
    Atlas& m_Atlas;
    float m_Scale = 1;
    bool m_Own = false;
    Rect m_Bounds;
    std::optional<Vec2> m_Grid;
    std::vector<Quad> m_Quads;
    std::vector<Run> m_Runs;
    std::vector<std::shared_ptr<const void>> m_Held;
    bool m_Solid = false;
    Transform m_LastPlace; // on the screen, as it was drawn last, and with this tint
    std::uint32_t m_LastTint = 0;
    std::uint32_t m_LastFrame = 0; // the frame in which it was drawn last
};

std::uint32_t PackColor(Color color); // red in the lowest byte
