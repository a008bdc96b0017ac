#pragma once
#include "engine/Value.h"
#include <optional>
#include <string>
#include <string_view>

class Folder;

// JSON text to values and back. Whole numbers become 64-bit integers, all others doubles; keys keep their order, and of
// equal keys the last one counts. Letters that aren't UTF-8 become "?", both ways. Broken text reads as nothing; `error` then says what
// is wrong with it.
std::optional<Value> ReadJson(std::string_view text, std::string* error = nullptr);

// What a JSON file of the player's holds; none when it is missing or damaged. A damaged one is set aside.
Value ReadJsonFile(const Folder& folder, std::string_view name);

// Typed arrays are written as lists; boxed objects and numbers that are none (0/0) as null.
std::string WriteJson(const Value& value);
