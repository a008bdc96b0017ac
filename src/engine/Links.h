#pragma once
#include <string>
#include <string_view>
#include <vector>

// Starts another program and doesn't wait for its end. `command`: its name and its arguments. False: it couldn't be started.
bool LaunchProgram(std::vector<std::string> command);

constexpr std::size_t LongestLink = 4096; // bytes

// Opens a web page or a new mail outside the program: http, https and mailto only. False: refused, as are longer ones.
// A program without a window only notes it.
bool OpenLink(std::string_view url);
const std::vector<std::string>& OpenedLinks(); // all that were opened in this run

// Hands a text to the device's clipboard, so that the player can paste it elsewhere.
void CopyText(std::string text);
const std::string& CopiedText(); // the text that was copied last
