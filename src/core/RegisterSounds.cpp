#include "core/MusicMixer.h"
#include "core/RegisterCore.h"
#include "core/SoundEffect.h"
#include "core/SoundManager.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"

void RegisterSounds(ComponentTypes& types)
{
    types.Register<SoundManager>();
    types.Add<MusicMixer>("MusicMixer");
    types.Register<MusicRequest, MusicTrack>();

    types.Register<SoundEffect, RandomSoundEffect>();
    types.Add<SpawnSoundEffect>("SpawnSoundEffect");
    types.Register<PreloadedAudioSource>();

    types.Register<VOSource, VOSourceButton>();
}
