#pragma once
#include <functional>
#include <string_view>

// One line of the program's log: to the standard error, and to the listener, if there is one. Never anything secret.
void Log(std::string_view line);
void SetLogListener(std::function<void(std::string_view line)> listener);

// Inside a catch block: logs what was thrown, with the name of what failed. `catch (...) { LogFailure("LoginView"); }`
void LogFailure(std::string_view what);
