#include "multibingo/paris/ParisSteps.h"

namespace {
constexpr float LongestShow = 60; // seconds
}

void ParisSteps::Later(float seconds, std::function<void()> call)
{
    if (isBack) return call();
    m_Steps.push_back({seconds, std::move(call)});
}

void ParisSteps::Run(float seconds)
{
    for (Step& step : m_Steps) step.left -= seconds;
    for (std::size_t i = 0; i < m_Steps.size();) { // each may set others
        if (m_Steps[i].left > 0) {
            ++i;
            continue;
        }
        auto call = std::move(m_Steps[i].call);
        m_Steps.erase(m_Steps.begin() + std::ptrdiff_t(i));
        call();
    }
}

void ParisSteps::Finish()
{
    while (!m_Steps.empty()) Run(LongestShow);
}
