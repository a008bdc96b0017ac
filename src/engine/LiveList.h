#pragma once
#include <algorithm>
#include <cstddef>
#include <vector>

// Children or components, which may change while somebody loops over them: what is taken out is not seen any more, all
// others are seen once, also those that are added meanwhile.
template<class T> class LiveList {
public:
    class Loop {
    public:
        explicit Loop(const LiveList& list) : m_List(&list), m_Outer(list.m_Loops) { list.m_Loops = this; }
        Loop(const Loop&) = delete;
        ~Loop()
        {
            if (!m_List) return;
            Loop** place = &m_List->m_Loops;
            while (*place != this) place = &(*place)->m_Outer;
            *place = m_Outer;
        }
        bool operator!=(std::nullptr_t) const { return m_List && m_Next < m_List->m_Items.size(); }
        T* operator*() { return m_List->m_Items[m_Next++]; }
        void operator++() {}

    private:
        friend class LiveList;
        const LiveList* m_List; // none once the list is gone
        Loop* m_Outer;
        std::size_t m_Next = 0;
    };

    LiveList() = default;
    LiveList(const LiveList&) = delete;
    ~LiveList()
    {
        for (Loop* loop = m_Loops; loop; loop = loop->m_Outer) loop->m_List = nullptr;
    }

    Loop begin() const { return Loop(*this); }
    std::nullptr_t end() const { return nullptr; }
    std::size_t size() const { return m_Items.size(); }
    bool empty() const { return m_Items.empty(); }
    T* operator[](std::size_t index) const { return m_Items[index]; }
    T* front() const { return m_Items.front(); }
    T* back() const { return m_Items.back(); }
    const std::vector<T*>& Items() const { return m_Items; } // quicker to loop over, where nothing changes

    std::size_t Index(const T* item) const { return std::size_t(std::find(m_Items.begin(), m_Items.end(), item) - m_Items.begin()); }
    void Add(T* item) { m_Items.push_back(item); }
    void Remove(const T* item)
    {
        std::size_t index = Index(item);
        m_Items.erase(m_Items.begin() + std::ptrdiff_t(index));
        for (Loop* loop = m_Loops; loop; loop = loop->m_Outer)
            if (index < loop->m_Next) --loop->m_Next;
    }
    void Move(std::size_t from, std::size_t to)
    {
        auto at = m_Items.begin();
        if (from < to) std::rotate(at + std::ptrdiff_t(from), at + std::ptrdiff_t(from) + 1, at + std::ptrdiff_t(to) + 1);
        else std::rotate(at + std::ptrdiff_t(to), at + std::ptrdiff_t(from), at + std::ptrdiff_t(from) + 1);
        for (Loop* loop = m_Loops; loop; loop = loop->m_Outer) {
            if (from < loop->m_Next && to >= loop->m_Next) --loop->m_Next;
            else if (from >= loop->m_Next && to < loop->m_Next) ++loop->m_Next;
        }
    }

private:
    std::vector<T*> m_Items;
    mutable Loop* m_Loops = nullptr; // those that are under way
};
