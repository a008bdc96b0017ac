#pragma once
#include <utility>

// Shows the busy spinner over everything for as long as one of these lives. It's the only way to show it, so that every way
// out of a wait takes it down: success, refusal, failure, time-out, a view that closes.
class Busy {
public:
    Busy();
    Busy(Busy&& other) noexcept : m_On(std::exchange(other.m_On, false)) {}
    Busy& operator=(Busy&& other) noexcept { std::swap(m_On, other.m_On); return *this; }
    ~Busy() { Release(); }
    void Release();

private:
    bool m_On = true;
};
