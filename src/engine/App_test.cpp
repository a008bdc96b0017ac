#include "engine/App.h"
#include "engine/Clock.h"
#include <gtest/gtest.h>

namespace {
std::string told;
struct Bank {
    ~Bank() { told += "bank "; }
    int coins = 0;
};
struct Shop {
    Shop() { Service<Bank>(); }
    ~Shop() { told += "shop " + std::to_string(Service<Bank>().coins) + " "; }
};
struct Pool : NormalSingleton<Pool> {
    int size = 0;
};
}

TEST(App, KeepsFourClocks)
{
    App app({.window = false});
    Clock& clock = app.clock;
    clock.SetDate(1000);
    clock.SetServer(5000);
    clock.SetTimeScale(0.5f);
    app.Step(2);
    EXPECT_EQ(clock.Game(), 1);
    EXPECT_EQ(clock.Delta(), 1);
    EXPECT_EQ(clock.Real(), 2);
    EXPECT_EQ(clock.RealDelta(), 2);
    app.Resume(10);
    EXPECT_EQ(clock.Game(), 1);
    EXPECT_EQ(clock.Date(), 1012);
    EXPECT_EQ(clock.Server(), 5012);
}

TEST(App, HasItsOwnServicesAndEndsThemInReverse)
{
    told.clear();
    {
        App app({.window = false});
        Service<Shop>();
        Service<Bank>().coins = 5;
        {
            App inner({.window = false});
            EXPECT_EQ(Service<Bank>().coins, 0);
        }
        EXPECT_EQ(Service<Bank>().coins, 5);
        told.clear();
        Pool::Instance().size = 3;
        EXPECT_EQ(Pool::Instance().size, 3);
        Pool::Instance().Release();
        EXPECT_EQ(Pool::Instance().size, 0);
    }
    EXPECT_EQ(told, "shop 5 bank ");
}
