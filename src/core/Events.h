#pragma once
#include "engine/App.h"
#include "engine/Component.h"
#include "engine/Value.h"
#include <deque>
#include <functional>
#include <memory>
#include <typeindex>
#include <unordered_map>
#include <vector>

// Base of every event. Most carry their data in the table; some have typed fields.
class GameEvent {
public:
    GameEvent() = default;
    explicit GameEvent(Value table) : param(std::move(table)) {}
    virtual ~GameEvent() = default;

    const Value& operator[](std::string_view key) const { return param[key]; }

    Value param;                                               // a table, or none; shared with whoever made it
};

// The one event bus: features talk to each other through it. An event reaches the listeners of its exact class, in the
// order in which they were added, at once. A listener whose owner is gone is skipped and forgotten.
class Events {
public:
    static Events& Instance() { return Service<Events>(); }

    // A component listens by an operation of its own; that same pair removes it again.
    template<class E, class T> void AddListener(T& owner, void (T::*handler)(const E&));
    template<class E, class T> void RemoveListener(T& owner, void (T::*handler)(const E&));

    template<class E> void Raise(E event) { Deliver(event); }
    template<class E> void Raise(E event, float delay) { Queue(std::make_unique<E>(std::move(event)), delay); }
    void Raise(const GameEvent& event) { Deliver(event); }     // by its run-time class

    void Update();                                             // raises at most one queued event that has come due

private:
    struct Listener {
        Life* life;                                            // of the owner
        const void* owner;
        std::function<bool(const void* handler, std::size_t size)> same;
        std::function<void(const GameEvent&)> call;
    };
    struct EventTimer { std::unique_ptr<GameEvent> event; double due; };

    void Deliver(const GameEvent& event);
    void Queue(std::unique_ptr<GameEvent> event, float delay);

    std::unordered_map<std::type_index, std::vector<std::shared_ptr<Listener>>> m_Delegates;
    std::deque<EventTimer> m_List;
};
