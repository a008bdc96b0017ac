#pragma once
#include <memory>
#include <vector>

// The session's single objects: event bus, player data, sound manager... Made on first use, gone with the app in reverse
// order, so that every test begins with none.
class Services {
public:
    ~Services() { Clear(); }
    void Clear()
    {
        while (!m_Objects.empty()) {
            auto last = std::move(m_Objects.back());           // reads as not made from here on
            m_Objects.pop_back();
            std::erase_if(m_Index, [&](auto& entry) { return entry.object == last.get(); });
        }
    }

    template<class T> T& Get()
    {
        static char key;
        for (auto& entry : m_Index)
            if (entry.key == &key) return *static_cast<T*>(entry.object);
        auto made = std::make_shared<T>();
        m_Objects.push_back(made);
        m_Index.push_back({&key, made.get()});
        return *made;
    }

private:
    struct Entry { const void* key; void* object; };
    std::vector<Entry> m_Index;
    std::vector<std::shared_ptr<void>> m_Objects;
};

template<class T> T& Service() { return TheApp().ServiceStore().template Get<T>(); }
