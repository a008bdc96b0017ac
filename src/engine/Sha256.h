#pragma once
#include <string>
#include <string_view>

// The SHA-256 of these bytes, as 64 small hex digits.
std::string Sha256(std::string_view bytes);
