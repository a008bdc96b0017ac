#pragma once
#include <optional>
#include <string>
#include <string_view>

std::string Base64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text); // none when it's no Base64
