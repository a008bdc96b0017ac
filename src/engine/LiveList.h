#pragma once
#include <algorithm>
#include <cstddef>
#include <vector>

// A view of children or components that may change while a loop goes over it: what is taken out is not seen again, what
// follows is not missed, what is added at the end is seen.
template<class T>
class LiveList {
public:
    explicit LiveList(const std::vector<T*>& items) : m_Items(&items) {}

    class Iterator {
    public:
        explicit Iterator(const std::vector<T*>& items) : m_Items(&items) { Take(); }
        T* operator*() const { return m_Now; }
        Iterator& operator++()
        {
            if (m_At < m_Items->size() && (*m_Items)[m_At] == m_Now) ++m_At;
            else if (auto moved = std::find(m_Items->begin(), m_Items->end(), m_Now); moved != m_Items->end()) m_At = std::size_t(moved - m_Items->begin()) + 1;
            Take();
            return *this;
        }
        bool operator!=(std::nullptr_t) const { return m_Now != nullptr; }

    private:
        void Take() { m_Now = m_At < m_Items->size() ? (*m_Items)[m_At] : nullptr; }
        const std::vector<T*>* m_Items;
        std::size_t m_At = 0;
        T* m_Now = nullptr;
    };
    Iterator begin() const { return Iterator(*m_Items); }
    std::nullptr_t end() const { return nullptr; }

    std::size_t size() const { return m_Items->size(); }
    bool empty() const { return m_Items->empty(); }
    T* operator[](std::size_t index) const { return (*m_Items)[index]; }
    T* front() const { return m_Items->front(); }
    T* back() const { return m_Items->back(); }

private:
    const std::vector<T*>* m_Items;
};
