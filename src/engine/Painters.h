#pragma once
#include "engine/Texture.h"
#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <thread>
#include <vector>

// Paints bitmaps on a few threads of its own, in the order in which they are asked for.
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
