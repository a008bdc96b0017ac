#include "bingo/engine/Paytable.h"

const Fields<NumberEffect>& FieldsOf(NumberEffect*)
{
    static const Fields<NumberEffect> fields =
        Fields<NumberEffect>()
            .Add("template", &NumberEffect::effectTemplate)
            .Add("behind", &NumberEffect::isBehind)
            .Add("textColor", &NumberEffect::textColor)
            .Add("color", &NumberEffect::color)
            .Add("outline", &NumberEffect::outline)
            .Add("picture", &NumberEffect::picture)
            .Add("sound", &NumberEffect::m_ACKey)
            .Add("pitch", &NumberEffect::ACPitch);
    return fields;
}

const Fields<PatternLook>& FieldsOf(PatternLook*)
{
    static const Fields<PatternLook> fields =
        Fields<PatternLook>()
            .Add("pattern", &PatternLook::pattern)
            .Add("effect", &PatternLook::effect)
            .Add("cells", &PatternLook::cells)
            .Add("missing", &PatternLook::missing)
            .Add("near", &PatternLook::near)
            .Add("extraEffect", &PatternLook::extraEffectOnCard)
            .Add("screenEffect", &PatternLook::effectScreen)
            .Add("almostSound", &PatternLook::m_AlmostSoundKey)
            .Add("pause", &PatternLook::interuptDuration)
            .Add("arrows", &PatternLook::m_ShowMissingArrows);
    return fields;
}
