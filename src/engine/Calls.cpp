#include "engine/Calls.h"
#include "engine/Component.h"
#include "engine/Log.h"

void Calls::Add(Component* owner, std::string_view name, double due, double every, std::uint64_t frame, std::function<void()> call)
{
    m_Calls.emplace(due, Call{owner, std::string(name), every, frame, std::make_shared<const std::function<void()>>(std::move(call))});
    if (owner) owner->m_HasCalls = true;
}

void Calls::Run(double now, std::uint64_t frame)
{
    for (auto next = m_Calls.begin(); next != m_Calls.end() && next->first <= now;) {
        if (next->second.frame == frame) {
            ++next;
            continue;
        }
        auto due = m_Calls.extract(next);
        Component* owner = due.mapped().owner;
        auto call = due.mapped().call;
        std::string name = due.mapped().name;
        if (owner && !owner->Alive()) {
            next = m_Calls.begin();
            continue;
        }
        if (due.mapped().every >= 0) {
            if (due.mapped().every == 0) due.mapped().frame = frame;
            due.key() += due.mapped().every;
            m_Calls.insert(std::move(due));
        }
        try {
            (*call)();
        } catch (...) {
            LogFailure(owner ? name + ", called later by " + owner->Label() : name);
        }
        next = m_Calls.begin(); // the call may have set or cancelled any
    }
}

void Calls::Cancel(const Component& owner, std::string_view name)
{
    if (!owner.m_HasCalls) return;
    std::erase_if(m_Calls, [&](auto& entry) { return entry.second.owner == &owner && (name.empty() || entry.second.name == name); });
}

bool Calls::Has(const Component& owner, std::string_view name) const
{
    if (!owner.m_HasCalls) return false;
    for (auto& [due, call] : m_Calls)
        if (call.owner == &owner && (name.empty() || call.name == name)) return true;
    return false;
}
