#pragma once
#include "engine/ComponentType.h"
#include "engine/Fields.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// The list of components that templates can name. Each feature fills in its own with one explicit function.
//
//   types.Add<CardManager>("CardManager").Field("horzSize", &CardManager::horzSize).Call("Reset", &CardManager::Reset);
//   types.Add<BingoBall>("NoSpinBingoBall", [](BingoBall& ball) { ball.m_Flight.spins = false; });
//
// A second name of a class has the fields and calls of the first. A class derived from a registered one names it:
// Add<CloseButton, Button>("CloseButton").
class ComponentTypes {
public:
    template<class T> class Entry {
    public:
        template<class Owner, class F> Entry& Field(std::string_view name, F Owner::* member);
        template<class F> Entry& Field(std::string_view name, void (T::*setter)(F));     // through an operation
        template<class Owner> Entry& Call(std::string_view name, void (Owner::*operation)());
        template<class Owner, class A> Entry& Call(std::string_view name, void (Owner::*operation)(A));   // one argument, as in onClick="X.Choose(3)"
    private:
        friend class ComponentTypes;
        explicit Entry(ComponentType& type) : m_Type(&type) {}
        ComponentType* m_Type;
    };

    template<class T, class Base = Component> Entry<T> Add(std::string_view name, std::function<void(T&)> settings = {});
    const ComponentType* Find(std::string_view name) const;
    std::vector<const ComponentType*> All() const;

private:
    std::unordered_map<std::string, std::unique_ptr<ComponentType>> m_Types;
};

#include "engine/ComponentTypes.inl"
