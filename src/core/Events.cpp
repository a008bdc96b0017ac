#include "core/Events.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include <algorithm>

Events& Events::Instance() { return Service<Events>(); }

// A list that a raise goes through stays as it is; the change is made on a copy.
Events::Listeners& Events::Change(std::shared_ptr<Listeners>& listeners)
{
    if (!listeners) listeners = std::make_shared<Listeners>();
    else if (listeners.use_count() > 1) listeners = std::make_shared<Listeners>(*listeners);
    return *listeners;
}

void Events::Add(std::type_index type, Listener listener) { Change(m_Delegates[type]).push_back(std::move(listener)); }

void Events::Remove(std::type_index type, const Listener& listener)
{
    auto found = m_Delegates.find(type);
    if (found == m_Delegates.end()) return;
    auto same = [&](const Listener& other) { return other.owner == listener.owner && other.handler == listener.handler; };
    auto& all = *found->second;
    auto last = std::find_if(all.rbegin(), all.rend(), same);
    if (last == all.rend()) return;
    auto place = all.rend() - last - 1;
    if (all.size() == 1) {
        m_Delegates.erase(found);
    } else {
        auto& changed = Change(found->second);
        changed.erase(changed.begin() + place);
    }
}

void Events::Raise(const GameEvent& event)
{
    std::type_index type = typeid(event);
    auto found = m_Delegates.find(type);
    if (found == m_Delegates.end()) return;
    std::shared_ptr<const Listeners> now = found->second;
    bool anyGone = false;
    for (const Listener& listener : *now) {
        if (!listener.owner) {
            anyGone = true;
            continue;
        }
        listener.call(listener, event);
    }
    if (!anyGone) return;
    found = m_Delegates.find(type);
    if (found == m_Delegates.end()) return;
    now.reset();
    auto& left = Change(found->second);
    std::erase_if(left, [](const Listener& listener) { return !listener.owner; });
    if (left.empty()) m_Delegates.erase(found);
}

void Events::Queue(std::unique_ptr<GameEvent> event, float delay) { m_List.push_back({std::move(event), TheApp().clock.Game() + delay}); }

void Events::Update()
{
    double now = TheApp().clock.Game();
    auto due = std::find_if(m_List.begin(), m_List.end(), [&](const EventTimer& queued) { return queued.timer <= now; });
    if (due == m_List.end()) return;
    auto event = std::move(due->e);
    m_List.erase(due); // first: a handler that fails must not hear it again each frame
    Raise(*event);
}
