#pragma once
#include "engine/Component.h"
#include "engine/Sound.h"
#include <vector>

// A sound of its object that obeys the player's switch for effects. The sound itself is a SoundSource beside it.
class EffectSound : public Component {
public:
    void Awake() override;

protected:
    static bool On();
    virtual void OnSFXChanged(bool on); // called while the object is shown
    SoundSource& Source();
};

class SoundEffect final : public EffectSound {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    void PlaySound();
    void StopSound() { Source().Stop(); }
    bool playOnAwake = true;

private:
    void OnSFXChanged(bool on) override; // a loop begins again
};

// One of several clips, each time it is shown.
class RandomSoundEffect final : public EffectSound {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override { m_played = false; }
    void Update() override;
    void PlayRandomSound();
    std::vector<Clip> clips;
    bool playOnAwake = true;

private:
    bool m_played = false;
};

// For what comes in from the right: it is silent when it appears in the left half.
class SpawnSoundEffect final : public EffectSound {
public:
    void OnEnable() override;
};

// Plays without delay and regardless of the switch.
class PreloadedAudioSource final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Play();

private:
    float m_volume = 1;
};
