#pragma once
#include <algorithm>
#include <utility>
#include <vector>

namespace slots {

// Free spins that are still to be played, in groups: each group multiplies its wins with a factor of its own.
class FreeSpinsLeft {
public:
    struct Group {
        int factor = 1, spins = 0;
    };

    void Add(int factor, int spins)
    {
        if (factor < 1 || spins < 1) return;
        auto group = std::ranges::find(m_Groups, factor, &Group::factor);
        if (group == m_Groups.end()) m_Groups.push_back({factor, spins});
        else group->spins += spins;
    }
    int Take() // plays one of the first group, and answers its factor
    {
        if (m_Groups.empty()) return 1;
        int factor = m_Groups.front().factor;
        if (--m_Groups.front().spins == 0) m_Groups.erase(m_Groups.begin());
        return factor;
    }
    void HighestFirst() { std::ranges::sort(m_Groups, std::greater(), &Group::factor); } // without it the oldest group comes first

    int Count() const
    {
        int all = 0;
        for (const Group& group : m_Groups) all += group.spins;
        return all;
    }
    int CountWith(int factor) const
    {
        auto group = std::ranges::find(m_Groups, factor, &Group::factor);
        return group == m_Groups.end() ? 0 : group->spins;
    }
    int Factor() const { return m_Groups.empty() ? 1 : m_Groups.front().factor; } // the factor of the next spin
    const std::vector<Group>& Groups() const { return m_Groups; }

private:
    std::vector<Group> m_Groups;
};

}
