#pragma once
#include <string>

// What a message to the support should say of the player and his device: a line each.
std::string SupportInfo();

// The address of a mail to the support with it; OpenLink opens it.
std::string SupportMail();
void WriteToSupport();
