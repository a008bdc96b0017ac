#pragma once
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

// Threads that help with one piece of work after another, and sleep between them. They start when there is work for them.
class Crew {
public:
    ~Crew();

    // Does the parts from 0 to `parts` - 1 side by side, the caller too, and comes back when all are done.
    void Share(int parts, const std::function<void(int part)>& work);

private:
    void Help();
    void DoRest(std::unique_lock<std::mutex>& lock); // takes parts until none are left

    std::mutex m_Lock;
    std::condition_variable m_Begin, m_Done;
    const std::function<void(int)>* m_Work = nullptr;
    int m_Next = 0, m_Parts = 0, m_Unfinished = 0;
    bool m_Over = false;
    std::vector<std::jthread> m_Threads;
};
