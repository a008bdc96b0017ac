#include "practice/FileKeeper.h"

namespace practice {

FileKeeper::~FileKeeper()
{
    {
        std::lock_guard lock(m_Lock);
        m_Closing = true;
    }
    m_News.notify_one();
    m_Thread.join();
}

void FileKeeper::Write(const std::string& name, std::string text)
{
    {
        std::lock_guard lock(m_Lock);
        m_Waiting[name] = std::move(text);
    }
    m_News.notify_one();
}

void FileKeeper::Work()
{
    std::unique_lock lock(m_Lock);
    while (true) {
        m_News.wait(lock, [this] { return m_Closing || !m_Waiting.empty(); });
        if (m_Waiting.empty()) return;
        auto next = m_Waiting.extract(m_Waiting.begin());
        lock.unlock();
        if (next.mapped().empty()) m_Folder.Remove(next.key());
        else m_Folder.Write(next.key(), next.mapped(), Folder::Access::Private);
        lock.lock();
    }
}

}
