#pragma once
#include "engine/Component.h"
#include <deque>
#include <utility>

// What a component does one after another, each job in a routine of its own.
template<class Job> class JobQueue {
public:
    void Add(Job job) { m_Waiting.push_back(std::move(job)); }
    void Clear() { m_Waiting.clear(); } // the job that runs goes on

    // Starts the next job, unless one runs already.
    template<class Owner> void Next(Owner& owner, Routine (Owner::*work)(Job))
    {
        if (m_Running || m_Waiting.empty()) return;
        Job job = std::move(m_Waiting.front());
        m_Waiting.pop_front();
        m_Running = owner.StartRoutine((owner.*work)(std::move(job)));
    }

private:
    std::deque<Job> m_Waiting;
    RoutineHandle m_Running;
};
