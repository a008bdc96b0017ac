#include "bingo/engine/HintSounds.h"
#include "core/MachineSounds.h"
#include "core/VOSource.h"
#include <algorithm>

void HintSounds::Play(VOSource& voice, const NumberEffect& hint, const MissingStyle& style, bool force)
{
    const std::string& key = hint.m_ACKey;
    Series& series = m_Series[key];
    auto numbered = [&](int number) { return MachineSounds::Find(key + " " + std::to_string(number)).clip; };
    Clip sound = numbered(series.heard + 1);
    if (sound) ++series.heard;
    else sound = series.heard ? numbered(series.heard) : MachineSounds::Find(key).clip;
    if (!sound) return;
    voice.PlayVO(sound, {.force = force, .pitch = series.pitch});
    if (!numbered(series.heard + 1)) series.pitch = std::min(style.highestPitch, series.pitch + style.pitchStep);
}
