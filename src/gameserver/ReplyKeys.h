#pragma once
#include "engine/Value.h"
#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

// How a game server's value is handed on. Numbers of any width will do; a value of another kind counts as missing.
enum class Kind : std::uint8_t { Bool, Int, Long, Float, Double, Text, Ints, Bytes, Date, Any }; // Bytes: each 0 to 255, read as integers
enum class When : std::uint8_t { Present, Always }; // Always: a missing one is 0, false or empty

// One line of a reply's way into an event: the game server's key, the event's key and what it is.
struct ReplyKey {
    std::string_view wire, event;
    Kind type = Kind::Any;
    When when = When::Present;
};

Value ReadReply(const Value& reply, std::string_view key, Kind type); // none when it is missing
void CopyReply(const Value& reply, std::span<const ReplyKey> keys, Table& table);

template<class T> T Read(const Value& reply, std::string_view key, T missing = {})
{
    return reply[key].As<T>().value_or(std::move(missing));
}
std::vector<int> Ints(const Value& reply, std::string_view key);  // any list of numbers; empty when it is missing
std::vector<int> Bytes(const Value& reply, std::string_view key); // each 0 to 255, though the wire has signed ones
std::optional<double> Date(const Value& reply, std::string_view key);
