#pragma once
#include "engine/Value.h"
#include <initializer_list>
#include <string>
#include <string_view>

// Number texts as players of every country see them here: "," between thousands, "." before decimals, halves away from zero.
//
//   "N0"  1,234,568     "N2" (or "N")  1,234,567.50     "F1"  1234567.5     "D2"  05     "G"  2.5
//   "#,##0"  1,235      "#,##"  the same, nothing for 0     "#0.##"  1.5     "0.00"  1.50     "#0.0%"  25.6%
//
// In a pattern "0" is a digit that is always there and "#" one that is there when needed; other signs stand for themselves.
std::string Format(const Value& number, std::string_view pattern);

// Fills in {0}, {1:D2}...: a text's placeholders, with a pattern for numbers. What has no value stays as it is.
std::string FormatText(std::string_view text, std::initializer_list<Value> values);
