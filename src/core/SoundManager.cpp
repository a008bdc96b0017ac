#include "core/SoundManager.h"
#include "core/StoredValue.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"

namespace {
const StoredValue<float> EffectsVolume{"SFXVolumn", 1}, MusicVolume{"BGMVolumn", 1};
}

void SoundManager::Register(ComponentTypes& types)
{
    types.Add<SoundManager>("SoundManager")
        .Field("stingVolume", &SoundManager::stingVolume)
        .Field("fadeInDuration", &SoundManager::fadeInDuration)
        .Field("fadeOutDuration", &SoundManager::fadeOutDuration)
        .Field("crossFadeDuration", &SoundManager::crossFadeDuration)
        .Field("stingFadeOutDuration", &SoundManager::stingFadeOutDuration)
        .Field("syncQueueSamples", &SoundManager::syncQueueSamples)
        .Field("syncDelaySamples", &SoundManager::syncDelaySamples);
}

void SoundManager::Awake()
{
    m_Audio = &object().GetOrAdd<SoundSource>();
    for (auto* layer : {&stingLayer, &m_currentMusicLayer, &m_nextMusicLayer, &m_lastMusicLayer})
        *layer = object().AddChild("Layer").Add<MusicLayer>();
    sfx_volumn = EffectsVolume;
    musicVolume = MusicVolume;
}

// Music

void SoundManager::PlayMusic(const Clip& clip, bool syncTime, bool loop)
{
    if (!m_MusicEnabled) {
        m_lastMusicClip = clip;
        return;
    }
    m_nextMusicLayer->Preload(clip, loop, m_musicVolumeScale * musicVolume);
    m_syncNextMusicLayer = syncTime && !m_currentMusicLayer->IsStopped();
    m_syncSamples = 0;
}

void SoundManager::StopMusic()
{
    m_nextMusicLayer->Stop(fadeOutDuration);
    m_currentMusicLayer->Stop(fadeOutDuration);
    m_lastMusicClip = {};
}

void SoundManager::DuckMusic(float volumeRatio)
{
    if (m_nextMusicLayer->IsFadingInOrPlaying()) {
        m_nextMusicLayer->Duck(fadeOutDuration, m_musicVolumeScale * volumeRatio);
        m_currentMusicLayer->Stop(fadeOutDuration);
    } else {
        m_currentMusicLayer->Duck(fadeOutDuration, m_musicVolumeScale * volumeRatio);
    }
}

void SoundManager::SetMusicVolumeScale(float scale)
{
    if (!m_MusicEnabled) return;
    m_musicVolumeScale = scale;
    for (auto& layer : {m_currentMusicLayer, m_nextMusicLayer, m_lastMusicLayer}) layer->SetVolume(musicVolume * scale);
}

void SoundManager::PlaySting(const Clip& clip, bool loop)
{
    if (m_MusicEnabled) stingLayer->Preload(clip, loop, stingVolume);
}

void SoundManager::StopSting(const Clip& clip)
{
    if (!clip || clip == stingLayer->GetClip()) stingLayer->Stop(stingFadeOutDuration);
}

void SoundManager::Update()
{
    if (stingLayer->IsWaitingToPlay()) {
        for (auto& layer : {m_currentMusicLayer, m_nextMusicLayer, m_lastMusicLayer}) layer->Mute();
        stingLayer->Play(0, 0);
    } else if (!stingLayer->IsFadingInOrPlaying()) {
        UpdateMusicLayers();
    } else if (!m_MusicEnabled) {
        stingLayer->Stop(fadeOutDuration);
    }
}

void SoundManager::UpdateMusicLayers()
{
    if (!m_MusicEnabled) {
        if (!m_currentMusicLayer->IsFadingInOrPlaying()) return;
        m_lastMusicClip = (m_nextMusicLayer->IsWaitingToPlay() ? m_nextMusicLayer : m_currentMusicLayer)->GetClip();
        m_nextMusicLayer->Stop(0);
        m_currentMusicLayer->Stop(fadeOutDuration);
    } else if (m_nextMusicLayer->IsWaitingToPlay()) {
        int start = 0;
        if (m_syncNextMusicLayer) {
            if (m_currentMusicLayer->NumberOfPlays() == 0) return;
            if (const Clip& playing = m_currentMusicLayer->GetClip()) {
                int now = m_currentMusicLayer->Position(), left = playing.Samples() - now;
                bool wrapped = now < std::exchange(m_syncSamples, now); // a long frame went past the end
                if (!wrapped && left > syncQueueSamples) return;
                start = wrapped ? now : std::max(0, m_nextMusicLayer->GetClip().Samples() - left); // its own beginning falls on that end
            }
            start += syncDelaySamples;
        }
        float fade = fadeInDuration;
        if (m_currentMusicLayer->IsFadingInOrPlaying()) m_currentMusicLayer->Stop(fade = crossFadeDuration);
        m_nextMusicLayer->Play(fade, start);
        std::swap(m_currentMusicLayer, m_nextMusicLayer);
        std::swap(m_nextMusicLayer, m_lastMusicLayer);
        if (m_lastMusicLayer->IsWaitingToPlay()) m_lastMusicLayer->Stop(0);
    } else if (m_currentMusicLayer->IsWaitingToPlay()) {
        m_currentMusicLayer->Play(fadeInDuration, 0);
    } else if (m_lastMusicClip) {
        m_nextMusicLayer->Preload(std::exchange(m_lastMusicClip, {}), true, m_musicVolumeScale * musicVolume);
    }
}

void SoundManager::setBGMVolumn(float volume)
{
    MusicVolume = musicVolume = volume;
    m_currentMusicLayer->SetVolume(volume);
}

// Effects

void SoundManager::PlaySound(const Clip& clip)
{
    if (!m_SFXEnabled || !clip) return;
    m_Audio->SetLoop(false);
    m_Audio->PlayOneShot(clip, sfx_volumn);
}

void SoundManager::PlayRandomSound(const std::vector<Clip>& clips)
{
    if (!clips.empty()) PlaySound(app().random.Pick(clips));
}

VOSource& SoundManager::getVOSource() { return object().GetOrAdd<VOSource>(); }

void SoundManager::SetSFXEnabled(bool on)
{
    if (std::exchange(m_SFXEnabled, on) != on) OnSFXChanged.Tell(*this, on);
}

void SoundManager::setSFXVolumn(float volume) { EffectsVolume = sfx_volumn = volume; }
