#pragma once
#include <string>

std::string TimeAgo(double date); // on the server's clock: "3 h ago"
