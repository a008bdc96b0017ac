#include "core/SoundManager.h"
#include "core/MusicMixer.h"
#include "core/RegisterCore.h"
#include "core/SoundEffect.h"
#include "core/StoredValue.h"
#include "core/VOSource.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

namespace {

constexpr int Rate = 44100;
Clip Silence(float seconds) { return Clip::FromSamples(std::vector<std::int16_t>(std::size_t(seconds * Rate)), Rate); }

struct CoreApp : TestApp {
    CoreApp() { RegisterCore(types); }
};

struct SoundManagerTest : testing::Test {
    CoreApp app;
    SoundManager& sound = SoundManager::Instance();
    Clip first = Silence(4), second = Silence(4), third = Silence(6);

    float Volume(const Clip& clip) const // at which it is heard; -1: it isn't there
    {
        for (auto* source : app.scene.All<SoundSource>())
            if (source->GetClip() == clip && source->Playing()) return source->Volume();
        return -1;
    }
    int PositionOf(const Clip& clip) const
    {
        for (auto* source : app.scene.All<SoundSource>())
            if (source->GetClip() == clip) return source->Position();
        return -1;
    }
};

TEST_F(SoundManagerTest, PiecesCrossFade)
{
    sound.PlayMusic(first, false);
    EXPECT_EQ(Volume(first), 0);
    app.Step(0.5f);
    EXPECT_GT(Volume(first), 0.5f); // fast at first
    EXPECT_LT(Volume(first), 1);
    app.Step(1);
    EXPECT_EQ(Volume(first), 1);
    sound.PlayMusic(second, false);
    app.Step(1);
    EXPECT_NEAR(Volume(first), 1 - std::log10(5.5f), 0.03f);
    EXPECT_NEAR(Volume(second), std::log10(5.5f), 0.03f);
    app.Step(1.1f);
    EXPECT_EQ(Volume(first), -1);
    EXPECT_EQ(Volume(second), 1);
    EXPECT_EQ(sound.GetCurrentMusicLayer().GetClip(), second);
    sound.StopMusic();
    EXPECT_TRUE(sound.GetCurrentMusicLayer().IsStopped());
    app.Step(1.1f);
    EXPECT_EQ(Volume(second), -1);
}

TEST_F(SoundManagerTest, ASynchronisedPieceBeginsWhereTheLoopEnds)
{
    sound.syncDelaySamples = 0;
    sound.PlayMusic(first, false);
    app.Step(1);
    sound.PlayMusic(third, true);
    app.Step(2.9f);
    EXPECT_EQ(Volume(third), 0);
    app.Step(1); // the first one has wrapped
    EXPECT_GT(Volume(third), 0);
    EXPECT_NEAR(PositionOf(third), PositionOf(first), 2); // both count from the same moment
    EXPECT_LT(PositionOf(third), Rate);
}

TEST_F(SoundManagerTest, MusicComesBackWhenItIsSwitchedOn)
{
    sound.m_MusicEnabled = false;
    sound.PlayMusic(first, false);
    app.Step(0.5f);
    EXPECT_EQ(Volume(first), -1);
    sound.m_MusicEnabled = true;
    app.Step(1.2f);
    EXPECT_EQ(Volume(first), 1);
    sound.m_MusicEnabled = false;
    app.Step(1.2f);
    EXPECT_EQ(Volume(first), -1);
    sound.m_MusicEnabled = true;
    app.Step(1.2f);
    EXPECT_EQ(Volume(first), 1);
}

TEST_F(SoundManagerTest, AStingInterruptsTheMusic)
{
    sound.PlayMusic(first, false);
    app.Step(1.2f);
    sound.PlaySting(second, false);
    app.Step(0.1f);
    EXPECT_EQ(Volume(first), 0);
    EXPECT_EQ(Volume(second), 0.5f);
    sound.StopSting(third); // another one
    sound.StopSting(second);
    app.Step(0.6f);
    EXPECT_EQ(Volume(second), -1);
}

TEST_F(SoundManagerTest, FadesOfNoLengthAndEmptyClipsAreOverAtOnce)
{
    sound.fadeInDuration = sound.crossFadeDuration = sound.fadeOutDuration = 0;
    sound.PlayMusic(first, false);
    app.Step(0.1f);
    EXPECT_EQ(Volume(first), 1);
    sound.PlayMusic(Clip(), true);
    sound.PlayMusic(Silence(0), true);
    app.Step(5);
    sound.PlayMusic(second, false);
    app.Step(0.1f);
    EXPECT_EQ(Volume(second), 1);
    sound.StopMusic();
    app.Step(0.1f);
    EXPECT_EQ(Volume(second), -1);
}

TEST_F(SoundManagerTest, TheMixerPlaysEachPieceAsOftenAsItIsListed)
{
    auto& mixer = MusicMixer::Instance();
    Clip a = Silence(1), b = Silence(1);
    mixer.RequestMusic({a, a, b});
    std::string heard;
    for (int i = 0; i < 6; ++i) {
        app.Step(i == 0 ? 0.5f : 1);
        heard += sound.GetCurrentMusicLayer().GetClip() == a ? 'a' : sound.GetCurrentMusicLayer().GetClip() == b ? 'b' : '-';
    }
    EXPECT_EQ(heard, "aabaab");
    EXPECT_FALSE(MusicRequest::MusicOf("lobby").empty());
}

TEST_F(SoundManagerTest, AGamesOwnMusicBeginsWithTheGame)
{
    auto now = [&] { return sound.GetCurrentMusicLayer().GetClip(); };
    auto& mixer = MusicMixer::Instance();
    sound.PlayMusic(third, false);
    app.Step(2);
    mixer.RequestMusic({first});
    app.Step(0.1f);
    EXPECT_EQ(now(), first) << "it doesn't wait for the end of what played before";
    sound.PlayMusic(third, false);
    app.Step(2);
    mixer.RequestMusic({second});
    sound.m_MusicEnabled = false;
    app.Step(2);
    sound.m_MusicEnabled = true;
    app.Step(2);
    EXPECT_EQ(now(), second) << "switched off and on as it was about to begin";
}

TEST_F(SoundManagerTest, MoreOfATrackPlaysAsTheGameGoesOn)
{
    auto& track = MusicTrack::Instance();
    track.layerClips = {Silence(1), Silence(1), Silence(1), Silence(1)};
    struct {
        std::function<void()> play;
        std::size_t expected;
    } cases[] = {
        {[&] { track.PlayLayerForProgress(0.99f); }, 2},
        {[&] { track.PlayLayer(7); }, 3},
        {[&] { track.PlayLayer(-1); }, 0},
        {[&] { track.PlayFinalLayer(); }, 3},
    };
    for (auto& each : cases) {
        each.play();
        app.Step(2.5f);
        EXPECT_EQ(sound.GetCurrentMusicLayer().GetClip(), track.layerClips[each.expected]);
    }
}

TEST_F(SoundManagerTest, EffectsObeyTheirSwitch)
{
    auto add = [&](float x) -> Object& {
        Object& object = app.scene.Root().AddChild("Speaker");
        object.SetPosition({x, 0});
        auto& source = object.Add<SoundSource>();
        source.SetClip(first);
        source.SetLoop(true);
        return object;
    };
    auto playing = [](Object& object) { return object.Get<SoundSource>()->Playing(); };
    Object& loop = add(0);
    loop.Add<SoundEffect>();
    Object& right = add(100);
    right.Add<SpawnSoundEffect>();
    Object& left = add(-100);
    left.Add<SpawnSoundEffect>();
    Object& always = add(0);
    always.Add<PreloadedAudioSource>().Play();
    EXPECT_TRUE(playing(loop) && playing(right) && !playing(left));
    auto& random = app.scene.Root().AddChild("Random").Add<RandomSoundEffect>();
    random.clips = {first};
    int before = app.sound.Playing();
    app.Step();
    EXPECT_EQ(app.sound.Playing(), before + 1);

    sound.SetSFXEnabled(false);
    EXPECT_TRUE(!playing(loop) && !playing(right) && playing(always));
    EXPECT_EQ(app.sound.Playing(), 1);
    sound.PlaySound(first);
    sound.PlayRandomSound({first});
    EXPECT_EQ(app.sound.Playing(), 1);
    sound.SetSFXEnabled(true);
    EXPECT_TRUE(playing(loop) && !playing(right));
}

TEST_F(SoundManagerTest, AVoiceFinishesUnlessItIsForced)
{
    auto& voice = app.scene.Root().AddChild("Voice").Add<VOSource>();
    auto& source = voice.object().GetOrAdd<SoundSource>();
    sound.setSFXVolumn(0.6f);
    EXPECT_EQ(StoredValue<float>("SFXVolumn").Get(), 0.6f);
    voice.PlayVO(first);
    voice.PlayVO(second);
    EXPECT_EQ(source.GetClip(), first);
    EXPECT_EQ(source.Volume(), 0.6f);
    voice.PlayVO(second, {.force = true, .loop = true, .pitch = 1.5f, .volume = 0.2f});
    EXPECT_EQ(source.GetClip(), second);
    EXPECT_TRUE(source.Loop() && source.Pitch() == 1.5f && source.Volume() == 0.2f);

    voice.PlayLoopDelayVO(third, 1);
    voice.PlayLoopDelayVO(first, 1); // leaves one that repeats
    EXPECT_EQ(source.GetClip(), first);
    sound.SetSFXEnabled(false);
    voice.Stop();
    app.Step(1.1f);
    EXPECT_FALSE(source.Playing());
    sound.SetSFXEnabled(true);
    app.Step(1.1f);
    EXPECT_TRUE(source.Playing());
    voice.object().SetActive(false);
    EXPECT_FALSE(voice.isLooping());
}

TEST_F(SoundManagerTest, AButtonSpeaksNowAndThen)
{
    auto& button = app.scene.Root().AddChild("Button").Add<VOSourceButton>();
    auto& source = button.object().GetOrAdd<SoundSource>();
    button.initAudio = second;
    app.Step(12);
    EXPECT_FALSE(source.GetClip()); // it has nothing to say by itself
    button.OnClick();
    EXPECT_EQ(source.GetClip(), second);
    button.chatterSounds = {first};
    app.Step(20);
    EXPECT_EQ(source.GetClip(), first);
}

}
