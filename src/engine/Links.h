#pragma once
#include <string>
#include <string_view>
#include <vector>

// Starts a program of the device that goes on by itself: its name and its arguments. False: it can't be had.
bool LaunchProgram(std::vector<std::string> command);

// Opens a web page or a new mail outside the program: http, https and mailto only. False: refused.
// A program without a window only notes it.
bool OpenLink(std::string_view url);
const std::vector<std::string>& OpenedLinks(); // of this run
