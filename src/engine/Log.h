#pragma once
#include <cstdint>
#include <functional>
#include <string_view>

enum class LogLevel : std::uint8_t { Error, Warning, Plain };

// Writes a line to the standard error and to all listeners. Secrets are blanked in every line.
void Log(std::string_view line, LogLevel level = LogLevel::Plain);
void SetLogFilter(LogLevel least); // less important lines are dropped

// Hears the lines of its own thread for as long as it lives.
class LogListener {
public:
    using Call = std::function<void(std::string_view line, LogLevel level)>;
    explicit LogListener(Call call);
    ~LogListener();
    LogListener(const LogListener&) = delete;

private:
    friend void Log(std::string_view, LogLevel);
    Call m_Call;
};

// Inside a catch block: logs what was thrown, with the name of what failed. `catch (...) { LogFailure("LoginView"); }`
void LogFailure(std::string_view what);
