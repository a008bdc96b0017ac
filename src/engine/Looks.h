#pragma once
#include "engine/Texture.h"
#include <cstdint>
#include <optional>
#include <string_view>

// What can be made of a picture as it was drawn. The name of the picture ends in it: "slots/classic_reels/cherry:blurred".
enum class Look : std::uint8_t { Plain, Blurred, Dark, Bright }; // blurred: rolling by; dark: out of the game; bright: lit

std::optional<Look> LookNamed(std::string_view name);
void ApplyLook(Bitmap& picture, Look look); // premultiplied RGBA
