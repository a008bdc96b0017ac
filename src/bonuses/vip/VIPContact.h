#pragma once
#include "models/VIPClubVO.h"
#include <string>

// Links to the staff of the VIP club. They open in the browser, and their addresses come with the login data.
namespace VIPContact {

std::string Chat(const std::string& number); // an empty number stands for that of the club
std::string Mail();
std::string UserPage();                                 // the player's page on the web site
std::string Address(const VIPClubVO::Message& message); // the link that a message asks for; empty when it has none
std::string Text(const std::string& inClub);            // a text of the club with its line breaks

}
