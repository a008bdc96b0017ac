#pragma once
#include "engine/Value.h"
#include <optional>
#include <string_view>
#include <vector>

// How values of a game server's reply are read. Numbers of any width will do; a value of another kind counts as missing.
template<class T> T Read(const Value& reply, std::string_view key, T missing = {})
{
    return reply[key].As<T>().value_or(std::move(missing));
}
std::vector<int> Ints(const Value& reply, std::string_view key);  // any list of numbers; empty when it is missing
std::vector<int> Bytes(const Value& reply, std::string_view key); // each 0 to 255, though the wire has signed ones
std::optional<double> Date(const Value& reply, std::string_view key);
