#pragma once
#include "engine/Component.h"
#include "engine/Sound.h"

// One piece of music that fades in and out and counts how often it has played through. The sound manager has four.
class MusicLayer final : public Component {
public:
    enum class State { None, WaitingToPlay, FadingIn, Playing, FadingOutToStop, FadingOutToPause, FadingOutToDuck, Muted };

    void Preload(const Clip& clip, bool loop, float targetVolume); // runs unheard until Play
    void Play(float fadeDuration);                                 // goes on from where the piece is
    void Play(float fadeDuration, int timeInSamples);
    void Stop(float fadeDuration);
    void Pause(float fadeDuration);
    void Duck(float fadeDuration, float duckVolume);
    void Mute();
    void SetVolume(float volume);

    bool IsWaitingToPlay() const;
    bool IsFadingIn() const { return m_state == State::FadingIn; }
    bool IsFadingInOrPlaying() const { return m_state == State::FadingIn || m_state == State::Playing; }
    bool IsStopped() const { return m_state == State::None || m_state >= State::FadingOutToStop; }
    const Clip& GetClip() const { return m_AudioSource->GetClip(); }
    int Position() const { return m_AudioSource->Position(); }
    int NumberOfPlays() const { return m_numberOfPlays; } // the present play counts, too
    float Volume() const { return m_volume; }

    void Awake() override;
    void Update() override;

private:
    void StartFade(State state, float seconds);
    bool UpdateFade(float targetVolume); // true once the fade is over
    void CheckLoop();

    SoundSource* m_AudioSource = nullptr;
    State m_state = State::None;
    float m_volume = 0, m_startVolume = 0, m_fadeDuration = 0;
    double m_fadeStartTime = 0;
    int m_numberOfPlays = 0, m_lastSamples = 0;
};
