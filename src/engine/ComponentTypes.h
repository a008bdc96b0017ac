#pragma once
#include "engine/ComponentType.h"
#include "engine/Fields.h"
#include "engine/Object.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// The components that templates can name. What a designer may set of one stands beside its code:
//
//   void CardManager::Register(ComponentTypes& types)
//   {
//       types.Add<CardManager>("CardManager")
//           .Field("horzSize", &CardManager::horzSize)
//           .Call("Reset", &CardManager::Reset);
//       types.Add<CardManager>("SmallCardManager", [](CardManager& cards) { cards.horzSize = 3; });
//   }
//
// Each module has one function that lists its components: types.Register<CardManager, BingoBall>();
//
// A second name of a class has the fields and calls of the first. A class derived from a registered one names it:
// Add<CloseButton, Button>("CloseButton").
class ComponentTypes {
public:
    template<class T> class Entry {
    public:
        template<class Owner, class F> Entry& Field(std::string_view name, F Owner::* member);
        template<class Owner, class F> Entry& Field(std::string_view name, void (Owner::*setter)(F)); // through an operation
        template<class Owner, class R> Entry& Call(std::string_view name, R (Owner::*operation)());
        // one argument, as in onClick="X.Choose(3)"
        template<class Owner, class R, class A> Entry& Call(std::string_view name, R (Owner::*operation)(A));

    private:
        friend class ComponentTypes;
        explicit Entry(ComponentType& type) : m_Type(&type) {}
        ComponentType* m_Type;
    };

    template<class T, class Base = Component> Entry<T> Add(std::string_view name);
    template<class T, class Base = Component> Entry<T> Add(std::string_view name, std::function<void(T&)> settings);
    template<class... T> void Register() { (T::Register(*this), ...); } // those that describe themselves
    const ComponentType* Find(std::string_view name) const;
    const ComponentType* OfClass(int cppClass) const; // the first one registered
    std::vector<const ComponentType*> All() const;    // by name

private:
    static void AddField(ComponentType& type, ComponentField field);
    static void AddCall(ComponentType& type, std::string_view name, ComponentCall call);
    ComponentType& New(std::string_view name, int cppClass, int baseClass);

    std::unordered_map<std::string, std::unique_ptr<ComponentType>> m_Types;
    std::vector<const ComponentType*> m_Classes;
};

// An object or a component in the same template: `target="Panel/Title"`. The name is looked for below the object itself
// first, then around it, outwards. A list may take all children of an object: `cells="Cells/*"`.
template<class T> struct FieldType<Ref<T>> {
    static bool Read(const Value& from, Ref<T>& to, const FieldContext& context);
    static Value Write(const Ref<T>&) { return {}; }
};
template<class T> struct FieldType<std::vector<Ref<T>>> {
    static bool Read(const Value& from, std::vector<Ref<T>>& to, const FieldContext& context);
    static Value Write(const std::vector<Ref<T>>&) { return {}; }
};

#include "engine/ComponentTypes.inl"
