#include "rules/slots/Cages.h"
#include "rules/slots/Envelope.h"
#include "rules/slots/Gods.h"
#include "rules/slots/Halves.h"
#include "rules/slots/Ladder.h"
#include "rules/slots/Lanterns.h"
#include "rules/slots/Meter.h"
#include "rules/slots/Mystery.h"

namespace slots {

namespace {

template<class T> std::shared_ptr<Part> ReadPart(const Value& from, const FieldContext& context)
{
    auto part = std::make_shared<T>();
    return FieldType<T>::Read(from, *part, context) ? part : nullptr;
}

}

const std::vector<PartKind>& PartKinds()
{
    static const std::vector<PartKind> kinds{
        {"cages", ReadPart<Cages>},
        {"envelope", ReadPart<Envelope>},
        {"gods", ReadPart<Gods>},
        {"halves", ReadPart<Halves>},
        {"ladder", ReadPart<Ladder>},
        {"lanterns", ReadPart<Lanterns>},
        {"meter", ReadPart<Meter>},
        {"mystery", ReadPart<Mystery>},
    };
    return kinds;
}

}
