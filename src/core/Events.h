#pragma once
#include "engine/App.h"
#include "engine/Ref.h"
#include "engine/Value.h"
#include <array>
#include <bit>
#include <cstdint>
#include <memory>
#include <string_view>
#include <typeindex>
#include <typeinfo>
#include <unordered_map>
#include <vector>

// Base of every event. What an event tells are fields with types; an event without fields only says that it has happened.
struct GameEvent {
    virtual ~GameEvent() = default;
};

// The one event bus: features talk to each other through it. An event reaches the listeners of its exact run-time class, in
// the order in which they were added, at once. One whose owner is gone is skipped and forgotten; owners that are no
// components derive from Tracked.
class Events {
public:
    static Events& Instance();

    // Somebody listens by an operation of its own: AddListener(*this, &CardManager::onSpin). The same pair removes it again.
    template<class T, class Base, class E> void AddListener(T& owner, void (Base::*handler)(const E&))
    {
        Add(typeid(E), MakeListener(owner, handler));
    }
    template<class T, class Base, class E> void RemoveListener(T& owner, void (Base::*handler)(const E&))
    {
        Remove(typeid(E), MakeListener(owner, handler));
    }

    // Reaches those who listen when it begins, also if they are removed meanwhile.
    void Raise(const GameEvent& event);
    // Raises it after this much game time; 0: in the next Update.
    template<class E> void Raise(E event, float delay) { Queue(std::make_unique<E>(std::move(event)), delay); }

    void Update(); // raises at most one queued event that has come due

private:
    using Handler = std::array<std::uintptr_t, 2>; // the bits of a pointer to an operation
    struct Listener {
        Ref<Tracked> owner;
        Handler handler;
        void (*call)(const Listener& listener, const GameEvent& event);
    };
    using Listeners = std::vector<Listener>;
    struct EventTimer {
        std::unique_ptr<GameEvent> e;
        double timer;
    };

    template<class T, class Base, class E> static Listener MakeListener(T& owner, void (Base::*handler)(const E&))
    {
        return {owner, std::bit_cast<Handler>(handler), [](const Listener& listener, const GameEvent& event) {
            auto& target = static_cast<Base&>(static_cast<T&>(*listener.owner));
            (target.*std::bit_cast<void (Base::*)(const E&)>(listener.handler))(static_cast<const E&>(event));
        }};
    }
    void Add(std::type_index type, Listener listener);
    void Remove(std::type_index type, const Listener& listener);
    void Queue(std::unique_ptr<GameEvent> event, float delay);
    Listeners& Change(std::shared_ptr<Listeners>& listeners);

    std::unordered_map<std::type_index, std::shared_ptr<Listeners>> m_Delegates; // shared with the raises that run
    std::vector<EventTimer> m_List;
};
