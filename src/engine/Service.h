#pragma once
#include <algorithm>
#include <cstddef>
#include <memory>
#include <utility>
#include <vector>

// The session's single objects: event bus, player data, sound manager... Made on first use, gone with the app in reverse
// order, so that every test begins with none.
class Services {
public:
    ~Services() { Clear(); }

    template<class T> T& Get()
    {
        std::size_t number = Number<T>();
        if (number >= m_Objects.size()) m_Objects.resize(number + 1);
        if (!m_Objects[number]) {
            auto made = std::make_shared<T>(); // may make others first
            m_Objects[number] = made;
            m_Made.push_back(number);
        }
        return *static_cast<T*>(m_Objects[number].get());
    }

    template<class T> void Release() { Release(Number<T>()); }
    void Clear()
    {
        while (!m_Made.empty()) Release(m_Made.back());
    }

private:
    template<class T> static std::size_t Number()
    {
        static const std::size_t number = s_Count++;
        return number;
    }
    void Release(std::size_t number)
    {
        if (std::erase(m_Made, number)) auto last = std::exchange(m_Objects[number], nullptr);
    }

    static inline std::size_t s_Count = 0;
    std::vector<std::shared_ptr<void>> m_Objects;
    std::vector<std::size_t> m_Made; // in this order
};

template<class T> T& Service() { return TheApp().ServiceStore().template Get<T>(); }

// Base of plain objects of which there is one. Once released, the next use makes a new one.
template<class T> class NormalSingleton {
public:
    static T& Instance() { return Service<T>(); }
    virtual ~NormalSingleton() = default;
    virtual void Release() { TheApp().ServiceStore().template Release<T>(); }
};
