#pragma once
#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Keeps a round open until its wheels, choices and mini games have ended. Each holds the gate under a name of its own; the call that
// waits in WhenFree runs once, as soon as all have released it.
class RoundGate {
public:
    void Hold(std::string name)
    {
        if (!Held(name)) m_Holders.push_back(std::move(name));
    }
    void Release(std::string_view name)
    {
        std::erase(m_Holders, name);
        if (m_Holders.empty())
            if (auto next = std::exchange(m_Next, {})) next();
    }
    bool Free() const { return m_Holders.empty(); }
    bool Held(std::string_view name) const { return std::ranges::find(m_Holders, name) != m_Holders.end(); }
    void WhenFree(std::function<void()> next)
    {
        if (m_Holders.empty()) return next();
        m_Next = std::move(next);
    }
    void Reset()
    {
        m_Holders.clear();
        m_Next = {};
    }

private:
    std::vector<std::string> m_Holders;
    std::function<void()> m_Next;
};
