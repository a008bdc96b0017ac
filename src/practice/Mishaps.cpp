#include "practice/Mishaps.h"
#include <algorithm>
#include <array>

namespace practice {

bool Mishaps::Add(const Value& told)
{
    constexpr std::array names{"", "refuse", "delay", "spoil", "drop", "lose"};
    auto name = std::ranges::find(names, told["do"].Text());
    if (name == names.end() || (name == names.begin() && !told["with"].IsTable())) return false;
    m_Coming.push_back({What(name - names.begin()), told["on"].Text(), told["seconds"].Number(), told["times"].Int(1), told["with"]});
    return true;
}

Mishaps::Mishap Mishaps::Take(std::string_view command, bool byNameOnly)
{
    auto found = std::ranges::find_if(m_Coming, [&](const Mishap& each) { return each.on == command || (each.on.empty() && !byNameOnly); });
    if (found == m_Coming.end()) return {};
    Mishap taken = *found;
    if (--found->times <= 0) m_Coming.erase(found);
    return taken;
}

}
