#include "core/MusicMixer.h"
#include "core/RegisterCore.h"
#include "core/SoundEffect.h"
#include "core/SoundManager.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"

void RegisterSounds(ComponentTypes& types)
{
    types.Add<SoundManager>("SoundManager")
        .Field("stingVolume", &SoundManager::stingVolume)
        .Field("fadeInDuration", &SoundManager::fadeInDuration).Field("fadeOutDuration", &SoundManager::fadeOutDuration)
        .Field("crossFadeDuration", &SoundManager::crossFadeDuration).Field("stingFadeOutDuration", &SoundManager::stingFadeOutDuration)
        .Field("syncQueueSamples", &SoundManager::syncQueueSamples).Field("syncDelaySamples", &SoundManager::syncDelaySamples);
    types.Add<MusicMixer>("MusicMixer");
    types.Add<MusicRequest>("MusicRequest").Field("clips", &MusicRequest::musicClips).Field("room", &MusicRequest::SetRoom);
    types.Add<MusicTrack>("MusicTrack").Field("clips", &MusicTrack::layerClips);

    types.Add<SoundEffect>("SoundEffect")
        .Field("playOnAwake", &SoundEffect::playOnAwake).Call("PlaySound", &SoundEffect::PlaySound).Call("StopSound", &SoundEffect::StopSound);
    types.Add<RandomSoundEffect>("RandomSoundEffect")
        .Field("clips", &RandomSoundEffect::clips).Field("playOnAwake", &RandomSoundEffect::playOnAwake).Call("PlayRandomSound", &RandomSoundEffect::PlayRandomSound);
    types.Add<SpawnSoundEffect>("SpawnSoundEffect");
    types.Add<PreloadedAudioSource>("PreloadedAudioSource").Call("Play", &PreloadedAudioSource::Play);

    types.Add<VOSource>("VOSource")
        .Field("chatterSounds", &VOSource::chatterSounds).Field("sequence", &VOSource::sequanceSounds).Field("initAudio", &VOSource::initAudio)
        .Field("machineSound", &VOSource::m_InitialAudioInGameBingoMachineKey).Call("Stop", &VOSource::Stop);
    types.Add<VOSourceButton, VOSource>("VOSourceButton")
        .Field("minTimeBetweenChatter", &VOSourceButton::minTimeBetweenChatter).Field("maxTimeBetweenChatter", &VOSourceButton::maxTimeBetweenChatter)
        .Call("OnClick", &VOSourceButton::OnClick);
}
