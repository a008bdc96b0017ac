#pragma once
#include "engine/Value.h"
#include <optional>
#include <string>
#include <string_view>

// JSON text to values and back. Whole numbers become 64-bit integers, all others doubles; keys keep their order, and of
// equal keys the last one counts. Broken text reads as nothing; `error` then says what is wrong with it.
std::optional<Value> ReadJson(std::string_view text, std::string* error = nullptr);

// Typed arrays are written as lists; boxed objects and numbers that are none (0/0) as null.
std::string WriteJson(const Value& value);
