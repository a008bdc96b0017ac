#pragma once
#include "models/VIPClubVO.h"
#include <string>

// The ways to the staff of the VIP club. What a phone would open in a program opens in the browser; the addresses come with the
// sign-in.
namespace VIPContact {

std::string Chat(const std::string& number); // empty number: the club's own
std::string Mail();
std::string UserPage();                                 // the player's, on our web site
std::string Address(const VIPClubVO::Message& message); // that a message names; empty when it names none
std::string Text(const std::string& inClub);            // with its line breaks

}
