#pragma once
#include "engine/Component.h"
#include "engine/Sound.h"
#include <optional>
#include <string>
#include <vector>

// Voices, calls and short sounds on a source of their own. They obey the player's switch for effects; unless forced, a sound
// is left out while another one plays.
//
//   voice.PlayVO(clip, {.force = true, .pitch = 1.2f});
class VOSource : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Options {
        bool force = false, loop = false;
        std::optional<float> pitch;  // without one it stays as it was
        std::optional<float> volume; // without one it is the player's own for effects
        float delay = 0;
    };
    void PlayVO(const Clip& sound) { PlayVO(sound, Options{}); }
    void PlayVO(const Clip& sound, const Options& options);
    void PlayRandomVO(const std::vector<Clip>& sounds) { PlayRandomVO(sounds, Options{}); }
    void PlayRandomVO(const std::vector<Clip>& sounds, const Options& options);
    void PlayOneShotVO(const Clip& sound, bool force); // over the one that plays
    void PlayAndDispose(const Clip& sound);            // is heard to its end even if this object is destroyed
    static void PlayAndDisposeGlobal(const Clip& sound, std::optional<float> volume = {});

    void PlayLoopDelayVO(const Clip& sound, float delayDuration); // again and again
    void StopLoopDelayVO();
    bool isLooping() const { return m_Loop.Running(); }
    void Stop() { Source().Stop(); }
    void Mute(bool i_Muted) { Source().SetMuted(i_Muted); }

    void Start() override;
    void OnDisable() override;

    struct SequanceSound {
        Clip clip;
        bool isLoop = false;
        float duration = 0, delayAfter = 0;
    };
    std::vector<Clip> chatterSounds; // games name one by its place in this list
    std::vector<SequanceSound> sequanceSounds;
    Clip initAudio;                                  // played at its start
    std::string m_InitialAudioInGameBingoMachineKey; // the key of a sound of the open game, in place of initAudio

protected:
    SoundSource& Source();

private:
    bool MayPlay(const Clip& sound, bool force);
    Routine Repeat(Clip sound, float seconds);
    RoutineHandle m_Loop;
};
const Fields<VOSource::SequanceSound>& FieldsOf(VOSource::SequanceSound*);

// Speaks when it is clicked, and now and then by itself.
class VOSourceButton final : public VOSource {
public:
    static void Register(ComponentTypes& types);
    void OnClick();
    void Start() override;
    void Update() override;

    float minTimeBetweenChatter = 3, maxTimeBetweenChatter = 10;

private:
    float m_chatterTimer = 0;
};
