#include "engine/Crew.h"
#include <array>
#include <atomic>
#include <gtest/gtest.h>

TEST(Crew, DoesEachPartOnceBeforeItComesBack)
{
    Crew crew;
    for (int round = 0; round < 2000; ++round) {
        std::array<std::atomic<int>, 4> done{};
        int parts = 1 + round % 4;
        crew.Share(parts, [&](int part) { ++done[std::size_t(part)]; });
        for (int part = 0; part < 4; ++part) ASSERT_EQ(done[std::size_t(part)], part < parts) << parts << " parts, round " << round;
    }
}
