#pragma once
#include "engine/Texture.h"
#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <thread>
#include <vector>

// A few threads that paint beside the game, in the order in which they are asked.
class Painters {
public:
    ~Painters();
    std::future<Bitmap> Paint(std::function<Bitmap()> picture);

private:
    void Work();
    std::mutex m_Lock;
    std::condition_variable m_Wake;
    std::deque<std::packaged_task<Bitmap()>> m_Waiting;
    bool m_Over = false;
    std::vector<std::jthread> m_Threads;
};
