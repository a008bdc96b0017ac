#pragma once
#include "engine/DrawList.h"
#include <span>
#include <vector>

// What differs between a frame and the one before: a few boxes of pixels. A still screen has none.
class Changes {
public:
    struct Box {
        int left, top, right, bottom;
        double Area() const { return double(right - left) * (bottom - top); }
        Box With(const Box& other) const
        {
            return {std::min(left, other.left), std::min(top, other.top), std::max(right, other.right), std::max(bottom, other.bottom)};
        }
        Box Within(const Box& other) const
        {
            return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right), std::min(bottom, other.bottom)};
        }
        bool operator==(const Box&) const = default;
        bool Meets(const Box& other) const { return left < other.right && right > other.left && top < other.bottom && bottom > other.top; }
        static Box Around(const DrawList& list, std::uint32_t quad);
    };
    std::span<const Box> Since(const DrawList& list);
    void Forget() { m_Known = false; } // the next frame is new as a whole

private:
    struct Frame {
        DrawList list;
        std::vector<const Texture*> textures; // the texture of each quad
    };
    bool Same(std::uint32_t before, std::uint32_t now) const;
    void Add(const DrawList& list, std::uint32_t quad);
    void Add(Box box);

    Frame m_Before, m_Now;
    std::vector<Box> m_Boxes;
    bool m_Known = false;
};
