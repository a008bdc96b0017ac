#include "bingo/engine/CardStyle.h"

const Fields<WinStyle>& FieldsOf(WinStyle*)
{
    static const Fields<WinStyle> fields =
        Fields<WinStyle>()
            .Add("revert", &WinStyle::revert)
            .Add("cells", &WinStyle::cells)
            .Add("pattern", &WinStyle::pattern)
            .Add("screen", &WinStyle::screen)
            .Add("sound", &WinStyle::sound)
            .Add("told", &WinStyle::told)
            .Add("arrows", &WinStyle::arrows)
            .Add("screenAbovePopups", &WinStyle::screenAbovePopups)
            .Add("templateRequired", &WinStyle::templateRequired)
            .Add("extraEffect", &WinStyle::extraEffect)
            .Add("zeroShown", &WinStyle::zeroShown)
            .Add("shownAtEnd", &WinStyle::shownAtEnd)
            .Add("stopsVoiceFirst", &WinStyle::stopsVoiceFirst)
            .Add("richestFirst", &WinStyle::richestFirst)
            .Add("pulsesFrom", &WinStyle::pulsesFrom);
    return fields;
}

const Fields<MissingStyle>& FieldsOf(MissingStyle*)
{
    static const Fields<MissingStyle> fields =
        Fields<MissingStyle>()
            .Add("shown", &MissingStyle::shown)
            .Add("arrows", &MissingStyle::arrows)
            .Add("arrowsOnCard", &MissingStyle::arrowsOnCard)
            .Add("onlyInExtraBalls", &MissingStyle::onlyInExtraBalls)
            .Add("pitchStep", &MissingStyle::pitchStep)
            .Add("highestPitch", &MissingStyle::highestPitch)
            .Add("leastPrize", &MissingStyle::leastPrize)
            .Add("onlyOnLarge", &MissingStyle::onlyOnLarge);
    return fields;
}
