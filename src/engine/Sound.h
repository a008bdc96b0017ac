#pragma once
#include "engine/Component.h"
#include "engine/Fields.h"
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Clip;
class ComponentTypes;
struct SoundData;

template<> struct FieldType<Clip> {
    static bool Read(const Value& from, Clip& to, const FieldContext& context);
    static Value Write(const Clip& from);
};

// A piece of sound: a file of data/ or of a bundle, named by its path without the ending ("sounds/press"). Copying is cheap;
// the samples go when nobody holds them. It tests false when there is none.
class Clip {
public:
    Clip() = default;
    explicit Clip(std::string_view name); // logged once when it's missing or broken
    static Clip FromSamples(std::vector<std::int16_t> samples, int rate, int channels = 1);

    explicit operator bool() const { return m_Data != nullptr; }
    const std::string& Name() const;
    int Samples() const; // its length, whatever the channels
    int Rate() const;    // samples a second
    float Seconds() const;
    bool operator==(const Clip&) const = default;

    const std::shared_ptr<SoundData>& Get() const { return m_Data; }

private:
    friend class Sound;
    std::shared_ptr<SoundData> m_Data;
};

// Plays one clip, and one-shots over it. It falls silent with its object.
class SoundSource final : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

    const Clip& GetClip() const { return m_Clip; }
    void SetClip(Clip clip);         // ends the one that plays
    void Play();                     // from the start
    void PlayDelayed(float seconds); // counts as playing while it waits
    void PlayOneShot(const Clip& clip, float volume = 1);
    void Stop();          // also ends its one-shots
    bool Playing() const; // the clip, not the one-shots

    float Volume() const { return m_Volume; }
    float Pitch() const { return m_Pitch; }
    bool Loop() const { return m_Loop; }
    bool Muted() const { return m_Muted; }
    void SetVolume(float volume);
    void SetPitch(float pitch); // 2 is an octave up, and twice as fast
    void SetLoop(bool loop);
    void SetMuted(bool muted); // goes on unheard

    int Position() const; // in samples of the clip
    void SetPosition(int sample);

    bool m_PlayOnEnable = false;

private:
    void Apply(); // hands the settings to what plays
    std::uint32_t Begin(const Clip& clip, float part, float delay, bool loop);
    void EndClip();

    Clip m_Clip;
    float m_Volume = 1, m_Pitch = 1;
    bool m_Loop = false, m_Muted = false;
    std::uint32_t m_Voice = 0; // 0: the clip isn't playing
};

// Mixes all that plays. Without a sound device everything is silent and time still passes: positions move, clips end.
class Sound {
public:
    enum class Output { Device, Silent, Rendered }; // Rendered: the mix is handed out, for tests and recordings
    explicit Sound(Output output);
    ~Sound();

    void PlayOnce(const Clip& clip, float volume = 1); // it goes on when the object that asked for it is gone
    void StopAll();
    void SetPaused(bool paused);       // while the program is in the background
    void Update(float realSeconds);    // once a frame
    int Playing() const;               // sounds under way
    std::vector<float> TakeRendered(); // what was mixed since the last call: 44,100 samples a second, left and right

private:
    friend class Clip;
    friend class SoundSource;
    friend struct FieldType<Clip>;
    Clip Load(std::string_view name, std::string& problem);

    struct Work;
    std::unique_ptr<Work> m_Work;
};

void RegisterSound(ComponentTypes& types);
