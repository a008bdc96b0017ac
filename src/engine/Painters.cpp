/*
 * Runs paint jobs on up to three threads, started one by one as jobs arrive, and answers each with
 * a future.
 */
#include "engine/Painters.h"

namespace {
constexpr std::size_t Most = 3;
}

// Jobs still waiting are dropped. m_Threads is declared last, so its threads are joined before the
// lock and queue go.
Painters::~Painters()
{
    {
        std::lock_guard lock(m_Lock);
        m_Over = true;
    }
    m_Wake.notify_all();
}

std::future<Bitmap> Painters::Paint(std::function<Bitmap()> picture)
{
    std::packaged_task<Bitmap()> task(std::move(picture));
    std::future<Bitmap> painted = task.get_future();
    {
        std::lock_guard lock(m_Lock);
        m_Waiting.push_back(std::move(task));
    }
    if (m_Threads.size() < Most) m_Threads.emplace_back([this] { Work(); });
    m_Wake.notify_one();
    return painted;
}

void Painters::Work()
{
    for (std::unique_lock lock(m_Lock);; lock.lock()) {
        m_Wake.wait(lock, [this] { return m_Over || !m_Waiting.empty(); });
        if (m_Over) return;
        auto task = std::move(m_Waiting.front());
        m_Waiting.pop_front();
        lock.unlock();
        // Runs unlocked, so that others can queue and paint meanwhile.
        task();
    }
}
