#pragma once
#include <string>

class Component;

// Another room's music for a part of a game, such as a bonus game or free spins; without a name the game's own comes back.
void PlayGameMusic(const Component& part, const std::string& room = {});
