#include "bingo/themes/RegisterThemes.h"
#include "bingo/themes/LetterWords.h"
#include "bingo/themes/SilverDisplays.h"
#include "bingo/themes/SuperLineWheel.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/effects/SliceWheel.h"

void RegisterBingoThemes(ComponentTypes& types)
{
    types.Add<SuperLineWheel>("SuperLineWheel")
        .Field("values", &SuperLineWheel::m_SpinValues).Field("seconds", &SuperLineWheel::duration).Field("sound", &SuperLineWheel::m_SuperLineACKey)
        .Field("pointer", &SuperLineWheel::m_Pointer).Field("title", &SuperLineWheel::m_Title).Field("background", &SuperLineWheel::m_WheelBackground);
    types.Add<LetterCards, CardManager>("LetterCards").Field("word", &LetterCards::m_Word);
    types.Add<CurrentLetter>("CurrentLetter");
    types.Add<WordPrize>("WordPrize");
    types.Add<Rozivedi3Word>("Rozivedi3Word")
        .Field("letters", &Rozivedi3Word::m_Letters).Field("collected", &Rozivedi3Word::m_Collected).Field("next", &Rozivedi3Word::m_Next).Field("toCome", &Rozivedi3Word::m_ToCome)
        .Field("copy", &Rozivedi3Word::animationLetter).Field("jumpsTo", &Rozivedi3Word::animationBounceTargetPosition).Field("size", &Rozivedi3Word::animationBounceTargetScale)
        .Field("seconds", &Rozivedi3Word::animationBounceDuration).Field("times", &Rozivedi3Word::animationBounces).Field("win", &Rozivedi3Word::winNumber).Field("coins", &Rozivedi3Word::m_Coins);
    types.Add<ZovuzAzazWords>("ZovuzAzazWords")
        .Field("letters", &ZovuzAzazWords::m_Letters).Field("collected", &ZovuzAzazWords::m_Collected).Field("next", &ZovuzAzazWords::m_Next).Field("toCome", &ZovuzAzazWords::m_ToCome)
        .Field("places", &ZovuzAzazWords::animationLetters).Field("flying", &ZovuzAzazWords::m_Flying).Field("fliesTo", &ZovuzAzazWords::letterFlyDestination).Field("show", &ZovuzAzazWords::m_Show).Field("promise", &ZovuzAzazWords::m_Promise);
    types.Add<SILBUIBingoBall>("SILBUIBingoBall").Field("number", &SILBUIBingoBall::m_TextNumber);
    types.Add<SILBMessageBar>("SILBMessageBar")
        .Field("message", &SILBMessageBar::m_Message).Field("bet", &SILBMessageBar::m_Bet).Field("price", &SILBMessageBar::m_EBPrice)
        .Field("caption", &SILBMessageBar::m_EBText).Field("blinks", &SILBMessageBar::m_ToBlink);
}
