#include "engine/Backdrop.h"
#include <algorithm>

bool Backdrop::Changes(const std::vector<std::uint64_t>& shapes, double share)
{
    auto same = std::size_t(std::ranges::mismatch(m_Last, shapes).in1 - m_Last.begin());
    m_Last = shapes;
    if (same < m_Depth) m_Depth = 0;
    if (same <= m_Depth) m_Painted = 0;
    m_Still = m_Painted > 0 ? std::min(m_Still, same) : same;
    if (same > m_Depth) m_Painted += share;
    if (m_Painted < WorthAPicture) return false;
    m_Depth = m_Still;
    m_Painted = 0;
    return true;
}
