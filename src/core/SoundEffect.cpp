#include "core/SoundEffect.h"
#include "core/SoundManager.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Random.h"

SoundSource& EffectSound::Source() { return object().GetOrAdd<SoundSource>(); }
bool EffectSound::On() { return SoundManager::Instance().SFXEnabled(); }

void EffectSound::Awake()
{
    SoundManager::Instance().OnSFXChanged.Add(*this, [this](bool on) {
        if (ActiveAndEnabled()) OnSFXChanged(on);
    });
}

void EffectSound::OnSFXChanged(bool on)
{
    if (!on) Source().Stop();
}

void SoundEffect::Register(ComponentTypes& types)
{
    types.Add<SoundEffect>("SoundEffect")
        .Field("playOnAwake", &SoundEffect::playOnAwake)
        .Call("PlaySound", &SoundEffect::PlaySound)
        .Call("StopSound", &SoundEffect::StopSound);
}

void SoundEffect::OnEnable()
{
    if (playOnAwake) PlaySound();
}

void SoundEffect::PlaySound()
{
    SoundSource& source = Source();
    if (On() && !(source.Loop() && source.Playing())) source.Play();
}

void SoundEffect::OnSFXChanged(bool on)
{
    EffectSound::OnSFXChanged(on);
    if (on && playOnAwake && Source().Loop()) Source().Play();
}

void RandomSoundEffect::Register(ComponentTypes& types)
{
    types.Add<RandomSoundEffect>("RandomSoundEffect")
        .Field("clips", &RandomSoundEffect::clips)
        .Field("playOnAwake", &RandomSoundEffect::playOnAwake)
        .Call("PlayRandomSound", &RandomSoundEffect::PlayRandomSound);
}

void RandomSoundEffect::Update()
{
    if (playOnAwake && !m_played) PlayRandomSound();
}

void RandomSoundEffect::PlayRandomSound()
{
    m_played = true;
    if (!On() || clips.empty()) return;
    Source().SetLoop(false);
    Source().PlayOneShot(app().random.Pick(clips));
}

void SpawnSoundEffect::OnEnable()
{
    if (On() && object().WorldPosition().x > 0) Source().Play();
}

void PreloadedAudioSource::Register(ComponentTypes& types)
{
    types.Add<PreloadedAudioSource>("PreloadedAudioSource").Call("Play", &PreloadedAudioSource::Play);
}

void PreloadedAudioSource::Awake()
{
    auto& source = object().GetOrAdd<SoundSource>();
    m_volume = source.Volume();
    source.SetVolume(0);
}

void PreloadedAudioSource::Play()
{
    auto& source = object().GetOrAdd<SoundSource>();
    source.SetVolume(m_volume);
    source.Play();
}
