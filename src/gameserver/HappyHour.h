#pragma once
#include <cstdint>
#include <vector>

// When rounds pay more in some games for a while.
struct HappyHour {
    double start = 0, end = 0; // on the server's clock
    std::vector<int> machines;
    std::int64_t minBet = 0;
    bool IsOpen(int machine) const; // a happy hour runs, and this machine takes part
};
