#pragma once
#include <csignal>
#include <sys/resource.h>

// A device without room, for as long as this lives: no file gets longer than the given number of bytes.
class TestFullDisk {
public:
    explicit TestFullDisk(rlim_t longest = 0)
    {
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &m_Before);
        rlimit full{longest, m_Before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~TestFullDisk() { setrlimit(RLIMIT_FSIZE, &m_Before); }
    TestFullDisk(const TestFullDisk&) = delete;

private:
    rlimit m_Before{};
};
