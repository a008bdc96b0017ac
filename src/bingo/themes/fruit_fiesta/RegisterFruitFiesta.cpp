#include "bingo/themes/fruit_fiesta/RegisterFruitFiesta.h"
#include "bingo/themes/fruit_fiesta/FruitReel.h"
#include "bingo/themes/fruit_fiesta/RivozaRevez.h"
#include "bingo/themes/fruit_fiesta/RivozaRevezMiniGame.h"
#include "engine/ComponentTypes.h"

void RegisterFruitFiesta(ComponentTypes& types)
{
    types.Add<RivozaRevez, BingoMachine>("RivozaRevez")
        .Field("reels", &RivozaRevez::m_BonusGame).Field("enter", &RivozaRevez::m_BonusEnterEffect).Field("enterFor", &RivozaRevez::m_EnterSeconds)
        .Field("panels", &RivozaRevez::m_PanelParent);
    types.Add<FruitReel>("FruitReel").Field("cells", &FruitReel::m_Cells).Field("faces", &FruitReel::m_Faces).Field("step", &FruitReel::m_Step).Field("speed", &FruitReel::m_Speed);
    types.Add<RivozaRevezMiniGame>("RivozaRevezMiniGame")
        .Field("reels", &RivozaRevezMiniGame::m_Reels).Field("outlines", &RivozaRevezMiniGame::m_WinOutLines).Field("fruits", &RivozaRevezMiniGame::m_Paytables)
        .Field("button", &RivozaRevezMiniGame::m_Button).Field("end", &RivozaRevezMiniGame::m_End).Field("total", &RivozaRevezMiniGame::m_TotalWinText)
        .Field("prize", &RivozaRevezMiniGame::m_PrizeText).Field("endPrize", &RivozaRevezMiniGame::m_EndPrize).Call("Spin", &RivozaRevezMiniGame::onSpinClicked);
}
