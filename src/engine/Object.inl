#pragma once
#include <cstddef>
#include <type_traits>

namespace classes {
inline constexpr std::ptrdiff_t Unknown = -1, None = -2;
// How far into a component of each class T begins.
template<class T> inline std::vector<std::ptrdiff_t> Offsets;
}

// The component as a T, or none. Costs a dynamic_cast once a class, then a look into a table.
template<class T> T* As(Component& component)
{
    if constexpr (std::is_base_of_v<Component, T> && std::is_final_v<T>)
        return component.Type().cppClass == ClassNumber<T> ? static_cast<T*>(&component) : nullptr;
    auto& offsets = classes::Offsets<T>;
    std::size_t number = std::size_t(component.Type().cppClass);
    if (number >= offsets.size()) offsets.resize(number + 1, classes::Unknown);
    std::ptrdiff_t& offset = offsets[number];
    char* start = reinterpret_cast<char*>(&component);
    if (offset == classes::Unknown) {
        T* found = dynamic_cast<T*>(&component);
        offset = found ? reinterpret_cast<char*>(found) - start : classes::None;
    }
    return offset == classes::None ? nullptr : reinterpret_cast<T*>(start + offset);
}

template<class T> T* Object::Get() const
{
    for (Component* component : m_Components.Items())
        if (T* found = As<T>(*component)) return found;
    return nullptr;
}

template<class T> T& Object::Part(std::string_view path) const
{
    T* found = Part(path).Get<T>();
    if (!found) Lack(path, TypeOf<T>().name.c_str());
    return *found;
}

template<class T> std::vector<T*> Object::GetAll() const
{
    std::vector<T*> all;
    for (Component* component : m_Components.Items())
        if (T* found = As<T>(*component)) all.push_back(found);
    return all;
}

template<class T> T* Object::GetAbove(Inactive inactive) const
{
    for (const Object* object = this; object; object = object->m_Parent)
        if (inactive == Inactive::Include || object->m_Active)
            if (T* found = object->Get<T>()) return found;
    return nullptr;
}

template<class T> T* Object::GetBelow(Inactive inactive) const
{
    if (T* found = Get<T>()) return found;
    for (Object* child : m_Children.Items())
        if (inactive == Inactive::Include || child->m_ActiveSelf)
            if (T* found = child->GetBelow<T>(inactive)) return found;
    return nullptr;
}

template<class T> std::vector<T*> Object::GetAllBelow(Inactive inactive) const
{
    std::vector<T*> all;
    auto gather = [&](auto& self, const Object& object) -> void {
        for (Component* component : object.m_Components.Items())
            if (T* found = As<T>(*component)) all.push_back(found);
        for (Object* child : object.m_Children.Items())
            if (inactive == Inactive::Include || child->m_ActiveSelf) self(self, *child);
    };
    gather(gather, *this);
    return all;
}
