#pragma once
#include "engine/Value.h"
#include <string>
#include <string_view>

// Typed objects as the game servers write them: every value keeps its exact type, so a Value that was read and is written
// again gives the same bytes.
namespace wire {

inline constexpr int DeepestNesting = 32;

// Appends the table's bytes. False, and nothing written, when that isn't possible: not a table, something is too long or too deep.
bool Encode(const Value& table, std::string& to);

// None when the bytes are anything but one whole object. Texts are UTF-8 then, whatever was sent.
Value Decode(std::string_view bytes);

}
