#pragma once
#include "engine/Value.h"
#include <initializer_list>
#include <string_view>

// Diagnostic lines of the game's own code. They are written while the QA tools ask for them, and in development builds. The
// engine's log blanks secrets in every line.
class QA {
public:
    static void Log(std::string_view output);
    static void Log(std::string_view output, const Value& table);
    static void LogFormat(std::string_view format, std::initializer_list<Value> args); // {0}, {1}...
    static void LogSFSObject(std::string_view message, const Value& object);
    static void LogError(std::string_view output);
    static void LogException(std::string_view what); // inside a catch block
    static void LargeLog(std::string_view output);   // always, in pieces that a device's log can carry

    static inline bool m_EnableLog = false; // the QA tools' switch
#ifdef NDEBUG
    static inline bool m_Development = false;
#else
    static inline bool m_Development = true;
#endif

private:
    static bool On() { return m_EnableLog || m_Development; }
};
