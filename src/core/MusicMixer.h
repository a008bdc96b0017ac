#pragma once
#include "core/Manager.h"
#include "engine/Sound.h"
#include <string>
#include <string_view>
#include <vector>

// Plays pieces of music one after another, each as often as it stands in the list, and over again. It changes exactly on the loop.
class MusicMixer : public Manager<MusicMixer> {
public:
    static constexpr const char* ObjectName = "Music";

    void RequestMusic(const std::vector<Clip>& musicClips);
    void PlayNext(bool onTheLoop = true);
    void Update() override;

private:
    struct QueuedMusic {
        Clip musicClip;
        int repeats = 0;
    };
    std::vector<QueuedMusic> m_musicQueue; // the one that plays stands last
    bool m_Playing = false;
};

// Hands the mixer its pieces when it is shown: <MusicRequest room="classic"/>
class MusicRequest final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override { MusicMixer::Instance().RequestMusic(musicClips); }
    void SetRoom(std::string room) { musicClips = MusicOf(room); }
    void Change(std::string room) // plays the music of this room at once
    {
        SetRoom(std::move(room));
        OnEnable();
    }
    // Plays the music of another room, for example during a bonus game. Without a name the own music of the game around this part
    // comes back.
    static void PlayFor(const Component& part, std::string_view room = {});
    static std::vector<Clip> MusicOf(std::string_view room); // the pieces of a kind of room, from data/sounds/music

    std::vector<Clip> musicClips;
};

// Versions of one piece, from the plainest to the fullest: more of it plays as the game goes on.
class MusicTrack : public Manager<MusicTrack> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "Track";

    void PlayLayer(int layerIndex);
    void PlayLayerForProgress(float progress) { PlayLayer(int(float(int(layerClips.size()) - 1) * progress)); } // 0 to 1
    void PlayFinalLayer() { PlayLayer(int(layerClips.size()) - 1); }

    std::vector<Clip> layerClips;
};
