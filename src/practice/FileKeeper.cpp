#include "practice/FileKeeper.h"
#include "engine/Log.h"
#include <chrono>

namespace practice {

namespace {
constexpr std::chrono::seconds Pause{2}, Patience{1}; // until a failed write is tried again; for Finish
}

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

bool FileKeeper::Finish()
{
    std::unique_lock lock(m_Lock);
    return m_Idle.wait_for(lock, Patience, [this] { return m_Waiting.empty() && !m_Writing; });
}

void FileKeeper::Work()
{
    std::unique_lock lock(m_Lock);
    while (true) {
        m_News.wait(lock, [this] { return m_Closing || !m_Waiting.empty(); });
        if (m_Waiting.empty()) return;
        auto next = m_Waiting.extract(m_Waiting.begin());
        m_Writing = true;
        lock.unlock();
        bool kept = true;
        if (next.mapped().empty()) m_Folder.Remove(next.key());
        else kept = m_Folder.Write(next.key(), next.mapped(), Folder::Access::Private);
        lock.lock();
        m_Writing = false;
        if (kept && m_Waiting.empty()) m_Idle.notify_all();
        if (kept) continue;
        if (m_Closing) Log(next.key() + " is lost: the device has no room for it", LogLevel::Error);
        else m_Waiting.insert(std::move(next)), m_News.wait_for(lock, Pause, [this] { return m_Closing; }); // unless there is a newer one
    }
}

}
