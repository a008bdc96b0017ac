#pragma once
#include "engine/Value.h"
#include <string>
#include <string_view>

namespace practice {

// Why a request isn't one that every server of this protocol understands: an unknown command, or keys that are missing, of another type
// or in another order. Empty if all is right.
std::string WhyWrong(std::string_view protocol, std::string_view command, const Value& keys);

}
