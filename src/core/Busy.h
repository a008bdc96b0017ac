#pragma once
#include "engine/Ref.h"
#include <utility>

class EffectManager;

// Shows the busy spinner over everything for as long as one of these lives. It's the only way to show it, so that every way
// out of a wait takes it down: success, refusal, failure, time-out, a view that closes.
class Busy {
public:
    Busy();
    Busy(Busy&& other) noexcept : m_Effects(std::exchange(other.m_Effects, nullptr)), m_Round(other.m_Round) {}
    Busy& operator=(Busy&& other) noexcept
    {
        std::swap(m_Effects, other.m_Effects);
        std::swap(m_Round, other.m_Round);
        return *this;
    }
    ~Busy() { Release(); }
    void Release(); // takes the spinner down early

private:
    Ref<EffectManager> m_Effects;
    int m_Round = 0;
};
