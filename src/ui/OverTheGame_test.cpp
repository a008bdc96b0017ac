#include "ui/OverTheGame.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

namespace {
struct Cover final : OverTheGame {
    void Leave() override { object().Destroy(); }
};
}

TEST(OverTheGame, KeepsTheBackKeyAlsoBelowAnotherOne)
{
    TestApp app;
    Ref<Object> lower = app.scene.Root().AddChild("Payment"), upper;
    lower->Add<Cover>();
    app.Step();
    upper = app.scene.Root().AddChild("Advert");
    upper->Add<Cover>();
    app.Step();
    app.Press(Key::Escape);
    EXPECT_TRUE(!upper && lower);
    app.input.SetFocus(nullptr); // as a finger does
    app.Step();
    app.Press(Key::Escape);
    EXPECT_FALSE(lower);
    EXPECT_FALSE(app.input.WentDown(Key::Escape));
}
