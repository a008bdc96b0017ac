#pragma once
#include "engine/Component.h"
#include "engine/Fields.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

class Reporter;

enum class Step : std::uint8_t { FixedUpdate = 1, Update = 2, LateUpdate = 4 };

// What the scene and the templates know of a component class, or of a registered name with settings of its own.
class ComponentType {
public:
    std::string name;                                                  // empty for a class that no template names
    const ComponentType* base = nullptr;                               // whose fields and calls it has too
    const void* cppClass = nullptr;                                    // one address a C++ class
    std::uint8_t steps = 0;                                            // which frame steps the class has
    Component* (*create)() = nullptr;
    std::function<void(Component&)> settings;                          // applied before the template's fields
    std::vector<std::unique_ptr<ComponentField>> fields;
    std::unordered_map<std::string, std::function<void(Component&, std::string_view argument)>> calls;

    const ComponentField* FindField(std::string_view field) const;     // its own, its class's, its bases'
    const std::function<void(Component&, std::string_view)>* FindCall(std::string_view call) const;
};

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

template<class T> const ComponentType& TypeOf();            // of the C++ class, registered by name or not

#include "engine/ComponentTypes.inl"
