#pragma once
#include "engine/App.h"
#include <string>
#include <string_view>

enum class eLocalizationLanguages { Portuguese, English, Spanish, French, Filipino, Italian, PortuguesePT };

// The text of a key in the player's language; the key itself when there is none.
std::string Localize(std::string_view key);
// The same with {0}, {1}... filled in.
template<class... Parts> std::string Localize(std::string_view key, const Parts&... parts);
