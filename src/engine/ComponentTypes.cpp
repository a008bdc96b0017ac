#include "engine/ComponentTypes.h"
#include "engine/Log.h"
#include <algorithm>

void ComponentTypes::AddField(ComponentType& type, ComponentField field) { type.fields.push_back(std::move(field)); }

void ComponentTypes::AddCall(ComponentType& type, std::string_view name, ComponentCall call)
{
    type.calls.insert_or_assign(std::string(name), call);
}

ComponentType& ComponentTypes::New(std::string_view name, int cppClass, int baseClass)
{
    auto& slot = m_Types[std::string(name)];
    if (slot) {
        Log("The component " + slot->name + " is registered twice");
        return *slot;
    }
    slot = std::make_unique<ComponentType>();
    slot->name = name;
    slot->base = OfClass(cppClass);
    if (!slot->base) {
        slot->base = OfClass(baseClass);
        if (!slot->base && baseClass != ClassNumber<Component>) Log("The component " + slot->name + " is registered before its base");
        if (std::size_t(cppClass) >= m_Classes.size()) m_Classes.resize(std::size_t(cppClass) + 1);
        m_Classes[std::size_t(cppClass)] = slot.get();
    }
    return *slot;
}

const ComponentType* ComponentTypes::Find(std::string_view name) const
{
    auto found = m_Types.find(std::string(name));
    return found == m_Types.end() ? nullptr : found->second.get();
}

const ComponentType* ComponentTypes::OfClass(int cppClass) const
{
    return std::size_t(cppClass) < m_Classes.size() ? m_Classes[std::size_t(cppClass)] : nullptr;
}

std::vector<const ComponentType*> ComponentTypes::All() const
{
    std::vector<const ComponentType*> all;
    for (const auto& [name, type] : m_Types) all.push_back(type.get());
    std::sort(all.begin(), all.end(), [](auto* a, auto* b) { return a->name < b->name; });
    return all;
}
