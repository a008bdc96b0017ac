#pragma once
#include "engine/Ref.h"
#include "engine/Value.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

class Component;
class FieldContext;
class Object;

// Operations that a template names: onClick="LoginView.DoLogin(GuestImpl); Door.Open". Each is looked for on the object
// itself, then upwards. Without an argument of its own an operation gets what is told, as text.
class NamedCalls {
public:
    static bool Read(const Value& from, NamedCalls& to, const FieldContext& context);
    void Run(Component& source, std::string_view told) const;
    void Run(Object& first, std::string_view told) const;
    bool Empty() const { return m_Calls.empty(); }

private:
    struct Call {
        std::string component, name, argument;
        bool hasArgument = false;
    };
    std::vector<Call> m_Calls;
};

// In a catch block: logs what a component's code has thrown, with the component's name.
void LogFailureOf(const Component& component);

// Runs code of a component. What it throws is logged, and ends only this call.
template<class Call> void RunGuarded(const Component& component, const Call& call)
{
    try {
        call();
    } catch (...) {
        LogFailureOf(component);
    }
}

// Something that a component tells its listeners: button.onClick.Add(*this, &LoginView::Close). Listeners are called in
// their order, over a snapshot: one removed meanwhile still hears it, one added doesn't, one whose owner is gone is skipped.
template<class... Args> class Signal {
public:
    using Call = std::function<void(Args...)>;

    void Add(const Tracked& owner, Call call) { Change().push_back({&owner, std::move(call)}); }
    template<class T, class Base, class... Taken>
        requires std::is_base_of_v<Base, T>
    void Add(T& owner, void (Base::*operation)(Taken...)) // it may take fewer values than are told
    {
        static_assert(sizeof...(Taken) == sizeof...(Args) || sizeof...(Taken) == 0);
        if constexpr (sizeof...(Taken) == sizeof...(Args))
            Add(owner, Call([&owner, operation](Args... args) { (owner.*operation)(args...); }));
        else Add(owner, Call([&owner, operation](Args...) { (owner.*operation)(); }));
    }
    void Remove(const Tracked& owner)
    {
        std::erase_if(Change(), [&](const Listener& l) { return l.owner == &owner; });
    }
    void Clear() { m_Listeners.reset(); }

    void Tell(Component& source, Args... args) const
    {
        if (auto listeners = m_Listeners)
            for (const Listener& l : *listeners)
                if (l.owner) RunGuarded(source, [&] { l.call(args...); });
        if (!named.Empty()) named.Run(source, Told(args...));
    }

    static bool Read(const Value& from, Signal& to, const FieldContext& context) { return NamedCalls::Read(from, to.named, context); }

    NamedCalls named; // those of the template; they come after those of the code

private:
    struct Listener {
        Ref<const Tracked> owner;
        Call call;
    };

    std::vector<Listener>& Change()
    {
        auto changed = std::make_shared<std::vector<Listener>>();
        if (m_Listeners)
            for (const Listener& l : *m_Listeners)
                if (l.owner) changed->push_back(l);
        return *(m_Listeners = std::move(changed));
    }
    static std::string Told() { return {}; }
    template<class First, class... Rest> static std::string Told(const First& first, const Rest&...)
    {
        if constexpr (std::is_constructible_v<Value, First>) return Value(first).Text();
        else return {};
    }

    std::shared_ptr<std::vector<Listener>> m_Listeners;
};
