#pragma once
#include "core/Manager.h"
#include "core/MusicLayer.h"
#include "engine/Signal.h"
#include "engine/Sound.h"
#include <vector>

// The game's music, and the two switches for music and effects. Three layers cross-fade; a sting interrupts them.
class SoundManager : public Manager<SoundManager> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "Sound";

    // With music off, the clip starts as soon as it is switched on. syncTime: waits for the end of the piece that plays.
    void PlayMusic(const Clip& clip, bool syncTime, bool loop = true);
    void StopMusic();
    void PlaySting(const Clip& clip, bool loop);
    void StopSting(const Clip& clip = {}); // without a clip: whichever plays
    void DuckMusic(float volumeRatio);
    void SetMusicVolumeScale(float scale);
    MusicLayer& GetCurrentMusicLayer() const { return *m_currentMusicLayer; } // tells which clip is heard, and whether music has stopped

    void PlaySound(const Clip& clip);
    void PlayRandomSound(const std::vector<Clip>& clips);
    class VOSource& getVOSource();

    bool SFXEnabled() const { return m_SFXEnabled; }
    void SetSFXEnabled(bool on);
    Signal<bool> OnSFXChanged;
    bool m_MusicEnabled = true;

    float getSFXVolume() const { return sfx_volumn; } // of effects and voices
    float getbgmVolumn() const { return musicVolume; }
    void setSFXVolumn(float volume);
    void setBGMVolumn(float volume);

    void Awake() override;
    void Update() override;

    float stingVolume = 0.5f;
    float fadeInDuration = 1, fadeOutDuration = 1, crossFadeDuration = 2, stingFadeOutDuration = 0.5f;
    int syncQueueSamples = 1000, syncDelaySamples = 1900;

private:
    void UpdateMusicLayers();

    Ref<MusicLayer> stingLayer, m_currentMusicLayer, m_nextMusicLayer, m_lastMusicLayer;
    SoundSource* m_Audio = nullptr;
    bool m_SFXEnabled = true, m_syncNextMusicLayer = false;
    int m_syncSamples = 0; // where the playing piece was while the next one waits
    float musicVolume = 0.35f, m_musicVolumeScale = 1, sfx_volumn = 1;
    Clip m_lastMusicClip;
};
