#include "engine/Log.h"
#include <cstdio>
#include <exception>
#include <string>

namespace {
std::function<void(std::string_view)>& Listener()
{
    static std::function<void(std::string_view)> listener;
    return listener;
}
}

void Log(std::string_view line)
{
    std::fprintf(stderr, "%.*s\n", int(line.size()), line.data());
    if (Listener()) Listener()(line);
}

void SetLogListener(std::function<void(std::string_view)> listener) { Listener() = std::move(listener); }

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
    Log(line);
}
