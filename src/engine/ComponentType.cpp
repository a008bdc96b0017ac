#include "engine/ComponentType.h"

const ComponentField* ComponentType::FindField(std::string_view field) const
{
    for (auto* type = this; type; type = type->base)
        for (auto& known : type->fields)
            if (known->name == field) return known.get();
    return nullptr;
}

const std::function<void(Component&, std::string_view)>* ComponentType::FindCall(std::string_view call) const
{
    for (auto* type = this; type; type = type->base)
        if (auto found = type->calls.find(std::string(call)); found != type->calls.end()) return &found->second;
    return nullptr;
}

int NewClassNumber()
{
    static int count = 0;
    return count++;
}
