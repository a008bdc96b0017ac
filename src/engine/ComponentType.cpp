#include "engine/ComponentType.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"

ComponentType::ComponentType() = default;
ComponentType::~ComponentType() = default;

const ComponentField* ComponentType::FindField(std::string_view field) const
{
    for (auto* type = this; type; type = type->base)
        for (auto& known : type->fields)
            if (known.name == field) return &known;
    return nullptr;
}

const ComponentCall* ComponentType::FindCall(std::string_view call) const
{
    for (auto* type = this; type; type = type->base)
        if (auto found = type->calls.find(std::string(call)); found != type->calls.end()) return &found->second;
    return nullptr;
}

bool ComponentType::Is(std::string_view wanted) const
{
    for (auto* type = this; type; type = type->base)
        if (type->name == wanted) return true;
    return false;
}

const ComponentType& Registered(const ComponentType& plain)
{
    const ComponentType* known = TheApp().types.OfClass(plain.cppClass);
    return known ? *known : plain;
}

int NewClassNumber()
{
    static int count = 0;
    return count++;
}
