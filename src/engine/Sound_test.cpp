#include "engine/Sound.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Scene.h"
#include <cmath>
#include <gtest/gtest.h>
#include <numbers>

namespace {

Clip Tone(float frequency, float seconds, int channels = 1)
{
    std::vector<std::int16_t> samples;
    for (int i = 0; i < int(seconds * 44100); ++i)
        for (int channel = 0; channel < channels; ++channel)
            samples.push_back(std::int16_t(16000 * std::sin(2 * std::numbers::pi * frequency * i / 44100)));
    return Clip::FromSamples(samples, 44100, channels);
}

struct Heard {
    float frequency = 0, peak = 0;
};

Heard Listen(App& app, float seconds)
{
    app.sound.TakeRendered();
    app.Step(seconds);
    std::vector<float> mix = app.sound.TakeRendered();
    Heard heard;
    for (std::size_t i = 2; i < mix.size(); i += 2) {
        heard.peak = std::max(heard.peak, std::abs(mix[i]));
        heard.frequency += mix[i - 2] < 0 && mix[i] >= 0;
    }
    heard.frequency /= seconds;
    return heard;
}

class SoundTest : public testing::Test {
protected:
    App app{{.window = false}};
    SoundSource& source = app.scene.Root().AddChild("Speaker").Add<SoundSource>();
};

TEST_F(SoundTest, TimePassesWithoutADevice)
{
    source.SetClip(Tone(440, 1));
    source.Play();
    EXPECT_TRUE(source.Playing());
    app.Step(0.25f);
    EXPECT_NEAR(source.Position(), 11025, 2);
    source.SetPitch(2);
    app.Step(0.25f);
    EXPECT_NEAR(source.Position(), 33075, 2);
    app.Step(0.25f);
    EXPECT_FALSE(source.Playing());
    EXPECT_EQ(source.Position(), 0);
    EXPECT_EQ(app.sound.Playing(), 0);

    source.SetLoop(true);
    source.Play();
    app.Step(0.6f);
    EXPECT_TRUE(source.Playing());
    EXPECT_NEAR(source.Position(), 8820, 2);
    source.SetPosition(1'000'000);
    EXPECT_EQ(source.Position(), 44099);
    source.SetLoop(false);
    app.Step(0.01f);
    EXPECT_FALSE(source.Playing());
}

TEST_F(SoundTest, ADelayCountsAsPlayingAndANewClipEndsTheOld)
{
    source.SetClip(Tone(440, 1));
    source.PlayDelayed(0.5f);
    app.Step(0.4f);
    EXPECT_TRUE(source.Playing());
    EXPECT_EQ(source.Position(), 0);
    app.Step(0.2f);
    EXPECT_NEAR(source.Position(), 4410, 2);
    source.Play();
    EXPECT_EQ(source.Position(), 0);
    EXPECT_EQ(app.sound.Playing(), 1);
    source.SetClip(Tone(220, 1));
    EXPECT_FALSE(source.Playing());
    source.SetClip({});
    source.Play();
    EXPECT_FALSE(source.Playing());
}

TEST_F(SoundTest, ASourceFallsSilentWithItsObjectButDetachedSoundsGoOn)
{
    source.SetClip(Tone(440, 1));
    source.Play();
    source.PlayOneShot(Tone(220, 1));
    source.PlayOneShot(Tone(330, 0.1f));
    app.sound.PlayOnce(Tone(110, 1));
    EXPECT_EQ(app.sound.Playing(), 4);
    app.Step(0.2f);
    EXPECT_EQ(app.sound.Playing(), 3);
    source.object().SetActive(false);
    EXPECT_EQ(app.sound.Playing(), 1);
    source.Play();
    EXPECT_FALSE(source.Playing());
    source.m_PlayOnEnable = true;
    source.object().SetActive(true);
    EXPECT_TRUE(source.Playing());
    source.object().Destroy();
    app.Step(0.1f);
    EXPECT_EQ(app.sound.Playing(), 1);
    app.Step(1);
    EXPECT_EQ(app.sound.Playing(), 0);
}

TEST_F(SoundTest, MissingAndBrokenSoundsAreNone)
{
    EXPECT_FALSE(Clip("sounds/there is none"));
    EXPECT_FALSE(Clip("../CMakeLists"));
    EXPECT_FALSE(Clip(""));
    EXPECT_FALSE(Clip::FromSamples({}, 44100));
}

class SoundMixTest : public testing::Test {
protected:
    App app{{.window = false, .recordSound = true}};
    SoundSource& source = app.scene.Root().AddChild("Speaker").Add<SoundSource>();
};

TEST_F(SoundMixTest, MixesPitchVolumeAndSilence)
{
    for (int channels : {1, 2}) {
        SCOPED_TRACE(channels);
        source.SetClip(Tone(440, 3, channels));
        source.SetPitch(1);
        source.SetVolume(1);
        source.Play();
        Heard plain = Listen(app, 0.5f);
        EXPECT_NEAR(plain.frequency, 440, 4);
        EXPECT_NEAR(plain.peak, 0.8f * 16000 / 32768, 0.02f);
        source.SetPitch(1.2f);
        EXPECT_NEAR(Listen(app, 0.5f).frequency, 528, 5);
        source.SetVolume(0.5f);
        Listen(app, 0.1f);
        EXPECT_NEAR(Listen(app, 0.1f).peak, plain.peak / 2, 0.02f);
        source.SetMuted(true);
        Listen(app, 0.1f);
        EXPECT_NEAR(Listen(app, 0.1f).peak, 0, 0.001f);
        source.SetMuted(false);
        EXPECT_TRUE(source.Playing());
        Listen(app, 2);
        EXPECT_FALSE(source.Playing());
    }
}

TEST_F(SoundMixTest, PlaysTheGamesFiles)
{
    for (const std::string& file : app.files.List("sounds")) {
        if (!file.ends_with(".ogg")) continue;
        Clip clip(file.substr(0, file.size() - 4));
        ASSERT_TRUE(clip) << file;
        source.SetClip(clip);
        source.Play();
        EXPECT_GT(Listen(app, 0.5f).peak, 0.01f) << file;
    }
    EXPECT_TRUE(Clip("sounds/press") == Clip("sounds/press"));
}

TEST_F(SoundMixTest, PlaysOverAndBesideEachOther)
{
    source.SetClip(Tone(440, 1));
    source.SetVolume(0);
    source.SetLoop(true);
    source.Play();
    app.Step(0.5f);
    EXPECT_NEAR(source.Position(), 22050, 50);
    source.SetPosition(44000);
    app.Step(0.1f);
    EXPECT_NEAR(source.Position(), 4310, 50);

    for (int i = 0; i < 200; ++i) app.sound.PlayOnce(Tone(880, 0.3f), 0.01f); // far more than the device has voices
    EXPECT_EQ(app.sound.Playing(), 201);
    EXPECT_GT(Listen(app, 0.2f).peak, 0.05f);
    Listen(app, 0.2f);
    EXPECT_EQ(app.sound.Playing(), 1);

    // Many balls that land together aren't louder than a few.
    auto loudness = [&](int count) {
        Clip ball = Tone(660, 0.3f);
        for (int i = 0; i < count; ++i) app.sound.PlayOnce(ball, 0.2f);
        float peak = Listen(app, 0.2f).peak;
        Listen(app, 0.3f);
        return peak;
    };
    EXPECT_LT(loudness(30), loudness(4) + 0.01f);
}

}
