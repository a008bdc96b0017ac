#pragma once
#include <chrono>
#include <ctime>
#include <fstream>
#include <string>
#include <unistd.h>

inline double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

inline std::string ThisProgram() // its path, for benchmarks that start it anew; empty if that is unknown
{
    char path[4096] = {};
    return readlink("/proc/self/exe", path, sizeof path - 1) < 0 ? std::string() : path;
}

inline double MemoryInUse() // MB
{
    std::ifstream file("/proc/self/statm");
    long whole = 0, resident = 0;
    file >> whole >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

inline double Computed() // seconds, by all threads
{
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}
