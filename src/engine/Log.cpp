#include "engine/Log.h"
#include "engine/Secrets.h"
#include <atomic>
#include <cstdio>
#include <exception>
#include <string>
#include <vector>

namespace {
std::atomic<LogLevel> Least = LogLevel::Plain;
thread_local std::vector<LogListener*> Listeners;
}

void Log(std::string_view line, LogLevel level)
{
    if (level > Least) return;
    std::string clean = WithoutSecrets(line);
    std::fprintf(stderr, "%s\n", clean.c_str());
    for (std::size_t i = 0; i < Listeners.size(); ++i) Listeners[i]->m_Call(clean, level); // one may go, or log itself
}

void SetLogFilter(LogLevel least) { Least = least; }

LogListener::LogListener(Call call) : m_Call(std::move(call)) { Listeners.push_back(this); }
LogListener::~LogListener() { std::erase(Listeners, this); }

void LogFailure(std::string_view what)
{
    std::string line(what);
    try {
        throw;
    } catch (const std::exception& failure) {
        line.append(" failed: ").append(failure.what());
    } catch (...) {
        line.append(" failed");
    }
    Log(line, LogLevel::Error);
}
