#include "core/QA.h"
#include "engine/Format.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Secrets.h"

namespace {
constexpr std::size_t LongestPiece = 2000;
}

void QA::Log(std::string_view output)
{
    if (On()) LargeLog(output);
}

void QA::Log(std::string_view output, const Value& table)
{
    std::string text = std::string(output) + " ";
    if (const Table* entries = table.AsTable())
        for (const auto& [key, value] : *entries) text += FormatText("key: {0}, value: {1} \n", {key, value});
    Log(text);
}

void QA::LogFormat(std::string_view format, std::initializer_list<Value> args)
{
    if (On()) ::Log(FormatText(format, args));
}

void QA::LogSFSObject(std::string_view message, const Value& object)
{
    if (!On()) return;
    ::Log(message);
    if (object) LargeLog(WriteJson(object));
}

void QA::LogError(std::string_view output)
{
    if (On()) ::Log(output, LogLevel::Error);
}

void QA::LogException(std::string_view what)
{
    if (On()) LogFailure(what);
}

void QA::LargeLog(std::string_view output)
{
    std::string clean = WithoutSecrets(output); // a cut could part a secret from its name
    output = clean;
    for (; output.size() > LongestPiece; output.remove_prefix(LongestPiece)) ::Log(output.substr(0, LongestPiece));
    ::Log(output);
}
