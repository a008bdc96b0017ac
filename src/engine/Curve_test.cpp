#include "engine/Curve.h"
#include <gtest/gtest.h>

namespace {
struct Reports final : FieldContext {
    void Write(const std::string& message, int) const override { last = message; }
    mutable std::string last;
};

Curve Read(const char* text)
{
    Curve curve;
    Reports context;
    EXPECT_TRUE(Curve::Read(text, curve, context)) << text << ": " << context.last;
    return curve;
}
}

TEST(Curve, ReadsKeysEasingsColoursAndSwitches)
{
    Curve pop = Read("0: 1, 0.4: 1.5 OutBack, 1: 1 Linear");
    EXPECT_EQ(pop.At(-1), 1);
    EXPECT_EQ(pop.At(0.4f), 1.5f);
    EXPECT_GT(pop.At(0.3f), 1.5f);
    EXPECT_FLOAT_EQ(pop.At(0.7f), 1.25f);
    EXPECT_EQ(pop.At(9), 1);
    EXPECT_EQ(pop.Length(), 1);

    EXPECT_FLOAT_EQ(Read("InQuad").At(0.5f), 0.25f);
    EXPECT_EQ(Read("0.5").At(7), 0.5f);
    EXPECT_EQ(Read("0: off, 1: on").At(0.9f), 0);
    EXPECT_EQ(Read("0: off, 1: on").At(1), 1);
    EXPECT_EQ(Read("1: 30 40 Linear, 0: 10 20").ValuesAt(0.5f), (Curve::Values{20, 30}));
    EXPECT_EQ(Read("0: #ff0000 50%, 1: #00ff00").ValuesAt(0), (Curve::Values{1, 0, 0, 0.5f}));
    EXPECT_EQ(Read("0: #ff0000, 1: #ff000000 linear").ValuesAt(0.5f), (Curve::Values{1, 0, 0, 0.5f}));
}

TEST(Curve, RunsSmoothlyAndNeverBeyondItsKeys)
{
    Curve curve = Read("0: 0, 1: 10, 2: 11, 3: 11, 4: 0");
    float before = 0;
    for (float t = 0; t < 3; t += 0.01f) {
        float now = curve.At(t);
        EXPECT_GE(now, before - 1e-4f);
        EXPECT_LE(now, 11.0001f);
        EXPECT_LT(now - before, 0.2f);
        before = now;
    }
    EXPECT_LT(curve.At(0.1f), 0.5f); // from rest
}

TEST(Curve, RefusesWhatItCannotRead)
{
    for (const char* text : {"0: 1, x: 2", "0: 1, 1: wobbly", "0: 1, 1: 2 3", "0: 1 2 3 4 5", "0:", "0: nan", "0: 1, OutBack"}) {
        Curve curve(Ease::Linear);
        Reports context;
        EXPECT_FALSE(Curve::Read(text, curve, context)) << text;
        EXPECT_FALSE(context.last.empty()) << text;
        EXPECT_EQ(curve.At(0.5f), 0.5f);
    }
}
