#include "bingo/engine/displays/RegisterDisplays.h"
#include "bingo/engine/displays/Banners.h"
#include "bingo/engine/displays/BlinkUntilRoundOver.h"
#include "bingo/engine/displays/RailHead.h"
#include "bingo/engine/displays/TextualPaytable.h"
#include "engine/ComponentTypes.h"

void RegisterBingoDisplays(ComponentTypes& types)
{
    types.Register<VisualPaytableMarker, VisualPaytableSingle>();
    types.Add<TwentyCardVisualPaytableSingle, VisualPaytableSingle>("TwentyCardVisualPaytableSingle");
    types.Add<TextualPaytableManager>("TextualPaytableManager");
    types.Register<PaytableSingle>();
    types.Add<PaytableSingle>("PaytableSingleTextual", [](PaytableSingle& single) { single.animType = PaytableSingle::AnimType::TEXT; });

    types.Add<BlinkUntilRoundOver, SyncedBlinkEffect>("MissingEffectR90").Field("rests", &BlinkUntilRoundOver::m_StopBlinkOnRoundOver);
    types.Add<BlinkUntilRoundOver>("TwentyCardPatternsLink", [](BlinkUntilRoundOver& link) {
        link.m_Tag = "WinOutLine";
        link.m_Speed = 0.5f;
    });

    types.Register<BingoEffectController, HEffectController, BonusEnterEffectController>();
    types.Add<FunnyFaceController>("FunnyFaceController");
    types.Register<RailHead>();
}
