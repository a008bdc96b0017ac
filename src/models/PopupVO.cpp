#include "models/PopupVO.h"

bool PopupVO::Init(const Value& item)
{
    if (!ExternalContentVO::Init(item)) return false;
    if (Type != TypeEnum::ad && FileName().empty()) return false;
    if (item["id"]) ID = item["id"].Text();
    ClickBehaviour = ExactEnumValue<eOnClickBehaviour>(item["triggers"]["click_behaviour"].TextView()).value_or(eOnClickBehaviour::none);
    return true;
}

int PopupVO::Featured() const
{
    auto* featured = Triggers.Get(eTriggerType::featured);
    return featured ? featured->Value : 0;
}
