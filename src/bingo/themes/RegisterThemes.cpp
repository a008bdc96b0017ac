#include "bingo/themes/RegisterThemes.h"
#include "bingo/themes/LetterWords.h"
#include "bingo/themes/SilverDisplays.h"
#include "bingo/themes/SuperLineWheel.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/effects/SliceWheel.h"

void RegisterBingoThemes(ComponentTypes& types)
{
    types.Register<SuperLineWheel, LetterCards>();
    types.Add<CurrentLetter>("CurrentLetter");
    types.Add<WordPrize>("WordPrize");
    types.Register<Rozivedi3Word, ZovuzAzazWords, SILBUIBingoBall, SILBMessageBar>();
}
