#include "bingo/engine/Paytable.h"

const Fields<NumberEffect>& FieldsOf(NumberEffect*)
{
    static const Fields<NumberEffect> fields = Fields<NumberEffect>().Add("template", &NumberEffect::effectTemplate).Add("behind", &NumberEffect::isBehind)
        .Add("textColor", &NumberEffect::textColor).Add("sound", &NumberEffect::m_ACKey).Add("pitch", &NumberEffect::ACPitch);
    return fields;
}

const Fields<PatternLook>& FieldsOf(PatternLook*)
{
    static const Fields<PatternLook> fields = Fields<PatternLook>().Add("pattern", &PatternLook::pattern).Add("effect", &PatternLook::effect)
        .Add("cells", &PatternLook::cells).Add("missing", &PatternLook::missing)
        .Add("extraEffect", &PatternLook::extraEffectOnCard).Add("screenEffect", &PatternLook::effectScreen).Add("almostSound", &PatternLook::m_AlmostSoundKey)
        .Add("pause", &PatternLook::interuptDuration).Add("arrows", &PatternLook::m_ShowMissingArrows);
    return fields;
}

const Fields<BingoMachineSounds::Sound>& FieldsOf(BingoMachineSounds::Sound*)
{
    using Sound = BingoMachineSounds::Sound;
    static const Fields<Sound> fields = Fields<Sound>().Required("key", &Sound::key).Add("clip", &Sound::clip).Add("loop", &Sound::m_Loop);
    return fields;
}

const Fields<BingoMachineSounds>& FieldsOf(BingoMachineSounds*)
{
    static const Fields<BingoMachineSounds> fields = Fields<BingoMachineSounds>().Add("sound", &BingoMachineSounds::sounds);
    return fields;
}

VOSource::MachineSound BingoMachineSounds::Find(std::string_view key) const
{
    for (const Sound& sound : sounds)
        if (sound.key == key) return {sound.clip, sound.m_Loop};
    return {};
}
