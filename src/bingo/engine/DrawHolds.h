#pragma once
#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

// What holds a draw, and after which ball it stands still. It goes on when all have released it.
class DrawHolds {
public:
    void Hold(std::string name, int after)
    {
        Release(name);
        m_Holders.push_back({std::move(name), after});
    }
    void Release(std::string_view name)
    {
        std::erase_if(m_Holders, [&](const Holder& holder) { return holder.name == name; });
    }
    void Reset() { m_Holders.clear(); }
    int Limit(int balls) const // how many of these balls may leave
    {
        for (const Holder& holder : m_Holders) balls = std::min(balls, holder.after);
        return balls;
    }

private:
    struct Holder {
        std::string name;
        int after;
    };
    std::vector<Holder> m_Holders;
};
