#include "core/MusicLayer.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Object.h"
#include <cmath>

void MusicLayer::Awake() { m_AudioSource = &object().GetOrAdd<SoundSource>(); }

void MusicLayer::Preload(const Clip& clip, bool loop, float targetVolume)
{
    m_volume = targetVolume;
    m_startVolume = 0;
    m_numberOfPlays = m_lastSamples = 0;
    m_AudioSource->SetVolume(0);
    m_AudioSource->SetClip(clip);
    m_AudioSource->SetLoop(loop);
    m_AudioSource->Play();
    m_state = State::WaitingToPlay;
}

void MusicLayer::Play(float fadeDuration) { StartFade(State::FadingIn, fadeDuration); }

void MusicLayer::Play(float fadeDuration, int timeInSamples)
{
    int length = GetClip().Samples();
    m_AudioSource->SetPosition(length > 0 ? timeInSamples % length : 0);
    m_numberOfPlays = timeInSamples < length / 2 ? 1 : 0;
    m_lastSamples = timeInSamples;
    StartFade(State::FadingIn, fadeDuration);
}

void MusicLayer::Stop(float fadeDuration)
{
    m_startVolume = m_AudioSource->Volume();
    StartFade(State::FadingOutToStop, fadeDuration);
}

void MusicLayer::Pause(float fadeDuration)
{
    if (!IsFadingInOrPlaying()) return;
    Stop(fadeDuration);
    m_state = State::FadingOutToPause;
}

void MusicLayer::Duck(float fadeDuration, float duckVolume)
{
    if (!IsFadingInOrPlaying()) return;
    m_volume = duckVolume;
    Stop(fadeDuration);
    m_state = State::FadingOutToDuck;
}

void MusicLayer::Mute()
{
    m_state = State::Muted;
    m_AudioSource->SetVolume(0);
}

void MusicLayer::SetVolume(float volume)
{
    m_volume = volume;
    if (IsFadingInOrPlaying()) m_AudioSource->SetVolume(volume);
}

bool MusicLayer::IsWaitingToPlay() const { return m_state == State::WaitingToPlay && m_AudioSource->Playing(); }

void MusicLayer::StartFade(State state, float seconds)
{
    m_state = state;
    m_fadeDuration = seconds;
    m_fadeStartTime = app().clock.Real();
}

// Fast at first, slow at the end.
bool MusicLayer::UpdateFade(float targetVolume)
{
    float elapsed = float(app().clock.Real() - m_fadeStartTime);
    bool over = elapsed >= m_fadeDuration;
    m_AudioSource->SetVolume(
        over ? targetVolume : m_startVolume + (targetVolume - m_startVolume) * std::log10(1 + 9 * elapsed / m_fadeDuration));
    return over;
}

void MusicLayer::CheckLoop()
{
    int now = m_AudioSource->Position();
    if (GetClip() && now < m_lastSamples - GetClip().Samples() / 2) ++m_numberOfPlays;
    m_lastSamples = now;
}

void MusicLayer::Update()
{
    switch (m_state) {
    case State::FadingIn:
        if (UpdateFade(m_volume)) m_state = State::Playing;
        CheckLoop();
        break;
    case State::Playing:
        if (m_AudioSource->Playing() || m_AudioSource->Loop()) CheckLoop();
        else m_state = State::None;
        break;
    case State::FadingOutToStop:
        if (!UpdateFade(0)) break;
        m_AudioSource->SetClip({});
        m_state = State::None;
        break;
    case State::FadingOutToPause:
    case State::FadingOutToDuck:
        if (UpdateFade(m_state == State::FadingOutToDuck ? m_volume : 0)) m_state = State::WaitingToPlay;
        break;
    default: break;
    }
}
