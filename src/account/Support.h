#pragma once
#include <string>

// What a message to the support should say of the player and his device: a line each.
std::string SupportInfo();

// Opens a mail to the support with it.
void WriteToSupport();
