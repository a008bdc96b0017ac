#pragma once
#include "practice/World.h"

namespace practice {

// What the game's data can't say beforehand is filled in when a player is told: {"en": "Hello", "pt": "Olá", "es": "Hola"}
// becomes the text of his language; "date:30" is 30 hours after the last midnight, as a date, and "time:30" the same as seconds;
// "here:pictures/icons/coin.png" lies on this server.
Value Filled(const World& world, const Account& player, const Value& data);

// Banners, pictures and presents of data/practice/contents.json: those that are for everybody or for somebody like him, without
// what he has taken.
void ShowContents(const World& world, Account& player);

// Something of his own, until he takes it.
void AddContent(Account& player, const char* type, const Value& content);

// The first that he is shown with this text under that key, which is then gone for good; none when there is none.
Value TakeContent(Account& player, std::string_view key, std::string_view text);

}
