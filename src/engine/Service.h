#pragma once
#include <cstddef>
#include <memory>
#include <utility>
#include <vector>

// The session's single objects: event bus, player data, sound manager... Made on first use, gone with the app in reverse
// order, so that every test begins with none.
class Services {
public:
    ~Services();

    template<class T> T& Get()
    {
        return *static_cast<T*>(Get(Number<T>(), []() -> std::shared_ptr<void> { return std::make_shared<T>(); }));
    }
    template<class T> void Release() { Release(Number<T>()); }
    void Clear();

private:
    template<class T> static std::size_t Number()
    {
        static const std::size_t number = s_Count++;
        return number;
    }
    void* Get(std::size_t number, std::shared_ptr<void> (*make)());
    void Release(std::size_t number);

    static inline std::size_t s_Count = 0;
    std::vector<std::shared_ptr<void>> m_Objects;
    std::vector<std::size_t> m_Made; // the services in the order in which they were made
};

template<class T> T& Service() { return TheApp().ServiceStore().template Get<T>(); }

// Base of plain objects of which there is one. Once released, the next use makes a new one.
template<class T> class NormalSingleton {
public:
    static T& Instance() { return Service<T>(); }
    virtual ~NormalSingleton() = default;
    virtual void Release() { TheApp().ServiceStore().template Release<T>(); }
};
