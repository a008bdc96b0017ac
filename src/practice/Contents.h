#pragma once
#include "practice/World.h"

namespace practice {

// Data files may have placeholders, which are filled in for each player: {"en": "Hello", "pt": "Olá", "es": "Hola"} becomes the text
// in his language, "date:30" the date 30 hours after the last midnight, "time:30" the same in seconds since 1970, and
// "here:pictures/icons/coin.png" the address of that picture on this server.
Value Filled(const World& world, const Account& player, const Value& data);

// Puts the banners, pictures and presents of data/practice/contents.json that are meant for this player into his login data,
// without those that he has taken.
void ShowContents(const World& world, Account& player);

// Adds something for this player alone, which stays until he takes it.
void AddContent(Account& player, const char* type, const Value& content);

// Takes the first content whose `key` is `text`; he isn't shown that again. None if there is no such content.
Value TakeContent(Account& player, std::string_view key, std::string_view text);

}
