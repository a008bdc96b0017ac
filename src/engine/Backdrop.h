#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

// Of one part of the screen: how many shapes at its back stand still. Their picture can be kept, so that only what moves before them
// is painted in each frame.
class Backdrop {
public:
    // Told what is shown there now, from back to front, and which share of the part has to be painted for it. True: it is time to
    // make the picture, of the first `Depth()` shapes.
    bool Changes(const std::vector<std::uint64_t>& shapes, double share);
    std::size_t Depth() const { return m_Depth; } // 0: there is no picture

private:
    static constexpr double WorthAPicture = 3; // times that the whole part was painted while more stood still than the picture shows

    std::vector<std::uint64_t> m_Last;
    std::size_t m_Depth = 0, m_Still = 0;
    double m_Painted = 0;
};
