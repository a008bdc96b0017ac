#pragma once
#include <string>

class Component;

// Plays the music of another room, for example during a bonus game. Without a name the game's own music comes back.
void PlayGameMusic(const Component& part, const std::string& room = {});
