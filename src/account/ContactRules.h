#pragma once
#include <string_view>

// Whether what a player typed can be an address, a number or a code at all.
bool IsEmailAddress(std::string_view text); // in small letters; at most 254 bytes
bool IsPhoneNumber(std::string_view text);  // 8 to 20 digits, perhaps after "+", with blanks and hyphens between
bool IsContactCode(std::string_view text);  // six digits
