#include "bingo/themes/lucky_cat/RegisterLuckyCat.h"
#include "bingo/themes/lucky_cat/CatDisplays.h"
#include "engine/ComponentTypes.h"

void RegisterLuckyCat(ComponentTypes& types)
{
    types.Add<Rozivedi3AnimatingBalls>("Rozivedi3AnimatingBalls")
        .Field("balls", &Rozivedi3AnimatingBalls::ballsToSpawn).Field("least", &Rozivedi3AnimatingBalls::minMoveTime).Field("most", &Rozivedi3AnimatingBalls::maxMoveTime)
        .Field("ball", &Rozivedi3AnimatingBalls::m_Ball).Field("pins", &Rozivedi3AnimatingBalls::m_Pins);
    types.Add<Rozivedi3ExtraBallPlaceholder>("Rozivedi3ExtraBallPlaceholder")
        .Field("places", &Rozivedi3ExtraBallPlaceholder::placehorderImages).Field("regular", &Rozivedi3ExtraBallPlaceholder::regularPlaceholderColor)
        .Field("next", &Rozivedi3ExtraBallPlaceholder::nextBallPlaceholderColor).Field("free", &Rozivedi3ExtraBallPlaceholder::spriteFree);
    types.Add<Rozivedi3FreeEBCat>("Rozivedi3FreeEBCat")
        .Field("holder", &Rozivedi3FreeEBCat::bingoBallHolderUI).Field("cat", &Rozivedi3FreeEBCat::m_Cat).Field("after", &Rozivedi3FreeEBCat::switchDelay);
    types.Add<Rozivedi3CellBlink>("Rozivedi3CellBlink")
        .Field("on", &Rozivedi3CellBlink::m_WinBlinkOnColor).Field("off", &Rozivedi3CellBlink::m_WinBlinkOffColor).Field("each", &Rozivedi3CellBlink::m_BlinkInterval);
}
