#include "core/VOSource.h"
#include "core/MachineSounds.h"
#include "core/SoundManager.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Random.h"

const Fields<VOSource::SequanceSound>& FieldsOf(VOSource::SequanceSound*)
{
    using Sound = VOSource::SequanceSound;
    static const Fields<Sound> fields =
        Fields<Sound>()
            .Required("clip", &Sound::clip)
            .Add("loop", &Sound::isLoop)
            .Add("duration", &Sound::duration)
            .Add("delayAfter", &Sound::delayAfter);
    return fields;
}

void VOSource::Register(ComponentTypes& types)
{
    types.Add<VOSource>("VOSource")
        .Field("chatterSounds", &VOSource::chatterSounds)
        .Field("sequence", &VOSource::sequanceSounds)
        .Field("initAudio", &VOSource::initAudio)
        .Field("machineSound", &VOSource::m_InitialAudioInGameBingoMachineKey)
        .Call("Stop", &VOSource::Stop);
}

SoundSource& VOSource::Source() { return object().GetOrAdd<SoundSource>(); }

bool VOSource::MayPlay(const Clip& sound, bool force)
{
    return sound && (force || !Source().Playing()) && SoundManager::Instance().SFXEnabled();
}

void VOSource::PlayVO(const Clip& sound, const Options& options)
{
    if (!MayPlay(sound, options.force)) return;
    SoundSource& source = Source();
    source.SetVolume(options.volume.value_or(SoundManager::Instance().getSFXVolume()));
    if (options.pitch) source.SetPitch(*options.pitch);
    source.SetClip(sound);
    source.SetLoop(options.loop);
    source.PlayDelayed(options.delay);
}

void VOSource::PlayRandomVO(const std::vector<Clip>& sounds, const Options& options)
{
    if (!sounds.empty()) PlayVO(app().random.Pick(sounds), options);
}

void VOSource::PlayOneShotVO(const Clip& sound, bool force)
{
    if (MayPlay(sound, force)) Source().PlayOneShot(sound);
}

void VOSource::PlayAndDispose(const Clip& sound)
{
    if (MayPlay(sound, false)) PlayAndDisposeGlobal(sound);
}

void VOSource::PlayAndDisposeGlobal(const Clip& sound, std::optional<float> volume)
{
    auto& manager = SoundManager::Instance();
    if (sound && manager.SFXEnabled()) TheApp().sound.PlayOnce(sound, volume.value_or(manager.getSFXVolume()));
}

void VOSource::PlayLoopDelayVO(const Clip& sound, float delayDuration)
{
    StopLoopDelayVO();
    m_Loop = StartRoutine(Repeat(sound, delayDuration));
}

void VOSource::StopLoopDelayVO() { StopRoutine(m_Loop); }

Routine VOSource::Repeat(Clip sound, float seconds)
{
    for (;;) {
        PlayVO(sound, {.force = true});
        co_await Seconds(seconds);
        if (seconds <= 0) co_await NextFrame();
    }
}

void VOSource::Start()
{
    if (initAudio) PlayVO(initAudio, {.force = true});
    else if (auto sound = MachineSounds::Find(m_InitialAudioInGameBingoMachineKey); sound.clip)
        PlayVO(sound.clip, {.force = true, .loop = sound.m_Loop, .pitch = 1.f});
}

void VOSource::OnDisable()
{
    Source().Stop();
    Source().m_PlayOnEnable = false;
}

void VOSourceButton::Register(ComponentTypes& types)
{
    types.Add<VOSourceButton, VOSource>("VOSourceButton")
        .Field("minTimeBetweenChatter", &VOSourceButton::minTimeBetweenChatter)
        .Field("maxTimeBetweenChatter", &VOSourceButton::maxTimeBetweenChatter)
        .Call("OnClick", &VOSourceButton::OnClick);
}

void VOSourceButton::OnClick() { PlayVO(initAudio, {.force = true}); }
void VOSourceButton::Start() { m_chatterTimer = app().random.Between(minTimeBetweenChatter, maxTimeBetweenChatter); }

void VOSourceButton::Update()
{
    if (chatterSounds.empty() || (m_chatterTimer -= app().clock.Delta()) > 0) return;
    PlayRandomVO(chatterSounds);
    m_chatterTimer = app().random.Between(minTimeBetweenChatter, maxTimeBetweenChatter);
}
