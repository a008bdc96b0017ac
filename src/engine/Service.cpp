#include "engine/App.h"

Services::~Services() { Clear(); }

void* Services::Get(std::size_t number, std::shared_ptr<void> (*make)())
{
    if (number >= m_Objects.size()) m_Objects.resize(number + 1);
    if (!m_Objects[number]) {
        auto made = make(); // may make others first
        m_Objects[number] = made;
        m_Made.push_back(number);
    }
    return m_Objects[number].get();
}

void Services::Release(std::size_t number)
{
    if (std::erase(m_Made, number)) auto last = std::exchange(m_Objects[number], nullptr);
}

void Services::Clear()
{
    while (!m_Made.empty()) Release(m_Made.back());
}
