#include "engine/Crew.h"

Crew::~Crew()
{
    {
        std::lock_guard lock(m_Lock);
        m_Over = true;
    }
    m_Begin.notify_all();
}

void Crew::Share(int parts, const std::function<void(int)>& work)
{
    if (parts == 1) return work(0);
    while (int(m_Threads.size()) < parts - 1) m_Threads.emplace_back([this] { Help(); });
    std::unique_lock lock(m_Lock);
    m_Work = &work;
    m_Next = 0;
    m_Parts = m_Unfinished = parts;
    m_Begin.notify_all();
    DoRest(lock);
    m_Done.wait(lock, [this] { return !m_Unfinished; });
}

void Crew::DoRest(std::unique_lock<std::mutex>& lock)
{
    while (m_Next < m_Parts) {
        int part = m_Next++;
        lock.unlock();
        (*m_Work)(part);
        lock.lock();
        if (!--m_Unfinished) m_Done.notify_one();
    }
}

void Crew::Help()
{
    std::unique_lock lock(m_Lock);
    while (true) {
        m_Begin.wait(lock, [this] { return m_Over || m_Next < m_Parts; });
        if (m_Over) return;
        DoRest(lock);
    }
}
