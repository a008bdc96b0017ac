#pragma once
#include <string>
#include <string_view>
#include <vector>

// Opens a web page or a new mail outside the program: http, https and mailto only. False: refused.
// A program without a window only notes it.
bool OpenLink(std::string_view url);
const std::vector<std::string>& OpenedLinks(); // of this run
