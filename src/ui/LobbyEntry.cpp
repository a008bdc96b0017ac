#include "ui/LobbyEntry.h"
#include "engine/Log.h"
#include <algorithm>
#include <string>

namespace {

void RunStep(const LobbyEntry::Step& step)
{
    if (!step.run) return;
    try {
        step.run();
    } catch (...) {
        LogFailure("\"" + std::string(step.name) + "\" on entering the lobby");
    }
}

}

void LobbyEntry::Set(std::string_view name, std::function<void()> run)
{
    auto step = std::ranges::find(m_Steps, name, &Step::name);
    if (step != m_Steps.end()) step->run = std::move(run);
    else Log("Entering the lobby has no step \"" + std::string(name) + "\"", LogLevel::Error);
}

void LobbyEntry::Run(bool signedIn) const
{
    for (const Step& step : m_Steps)
        if (step.when == When::Always || (step.when == When::SignedIn) == signedIn) ::RunStep(step);
}

void LobbyEntry::RunStep(std::string_view name) const
{
    auto step = std::ranges::find(m_Steps, name, &Step::name);
    if (step != m_Steps.end()) ::RunStep(*step);
}
