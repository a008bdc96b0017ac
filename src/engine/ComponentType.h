#pragma once
#include "engine/AnyMember.h"
#include "engine/Component.h"
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

class FieldContext;
class Value;

enum class Step : std::uint8_t { FixedUpdate = 1, Update = 2, LateUpdate = 4, Start = 8 };

// One field of a component as templates set it. The text is read once, when the template is loaded; making an object only
// copies, but for fields that refer to objects made with it: `made` knows those.
struct ComponentField {
    using Apply = std::function<void(Component&, const FieldContext& made)>;

    std::string name;
    AnyMember member;
    void* (*find)(Component&, AnyMember member);                                // where the field lies; none: it is set by an operation
    void (*set)(Component&, AnyMember member, const void* value);               // calls that operation
    Apply (*prepare)(const ComponentField&, const Value&, const FieldContext&); // answers none when the value doesn't fit (reported)
};

// An operation that templates can name.
struct ComponentCall {
    AnyMember member;
    void (*call)(Component&, AnyMember member, std::string_view argument);

    void operator()(Component& component, std::string_view argument) const { call(component, member, argument); }
};

// What the scene and the templates know of a component class, or of a registered name with settings of its own.
class ComponentType {
public:
    ComponentType();
    ~ComponentType();

    std::string name;                    // empty for a class that no template names
    const ComponentType* base = nullptr; // the type whose fields and calls this one has, too
    int cppClass = -1;                   // one number a C++ class, from 0
    std::uint8_t steps = 0;              // a bit for each frame step that the class has
    Component* (*create)() = nullptr;
    std::function<void(Component&)> settings; // applied before the template's fields
    std::vector<ComponentField> fields;
    std::unordered_map<std::string, ComponentCall> calls;

    const ComponentField* FindField(std::string_view field) const; // its own, then its base's
    const ComponentCall* FindCall(std::string_view call) const;
    bool Is(std::string_view name) const; // this name or one of its bases'
    bool Has(Step step) const { return steps & std::uint8_t(step); }

    // Fills in what the C++ class itself says.
    template<class T> void Describe();
};

int NewClassNumber();
template<class T> inline const int ClassNumber = NewClassNumber();

namespace steps {
template<class C> std::type_identity<C> DeclaredBy(void (C::*)());

// A step that the class has not overridden still belongs to Component. What can't be told, being private, counts as there.
template<class T> consteval std::uint8_t Of()
{
    std::uint8_t found = 0;
    auto add = [&](Step step, bool plain) {
        if (!plain) found |= std::uint8_t(step);
    };
    add(Step::Start, requires { requires std::is_same_v<decltype(DeclaredBy(&T::Start)), std::type_identity<Component>>; });
    add(Step::FixedUpdate, requires { requires std::is_same_v<decltype(DeclaredBy(&T::FixedUpdate)), std::type_identity<Component>>; });
    add(Step::Update, requires { requires std::is_same_v<decltype(DeclaredBy(&T::Update)), std::type_identity<Component>>; });
    add(Step::LateUpdate, requires { requires std::is_same_v<decltype(DeclaredBy(&T::LateUpdate)), std::type_identity<Component>>; });
    return found;
}
}

template<class T> void ComponentType::Describe()
{
    cppClass = ClassNumber<T>;
    steps = steps::Of<T>();
    if constexpr (!std::is_abstract_v<T>) create = []() -> Component* { return new T; };
}

// The type that the app's list has for the class of this one; without one, this one.
const ComponentType& Registered(const ComponentType& plain);

// Of the C++ class, for components that are added in code.
template<class T> const ComponentType& TypeOf()
{
    static ComponentType type;
    static const bool described = (type.Describe<T>(), true);
    (void)described;
    return Registered(type);
}
