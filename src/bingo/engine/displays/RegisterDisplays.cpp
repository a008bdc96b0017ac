#include "bingo/engine/displays/Banners.h"
#include "bingo/engine/displays/BlinkUntilRoundOver.h"
#include "bingo/engine/displays/RailHead.h"
#include "bingo/engine/displays/RegisterDisplays.h"
#include "bingo/engine/displays/TextualPaytable.h"
#include "engine/ComponentTypes.h"

void RegisterBingoDisplays(ComponentTypes& types)
{
    types.Add<VisualPaytableMarker>("VisualPaytableMarker").Field("single", &VisualPaytableMarker::m_Single).Field("marker", &VisualPaytableMarker::m_ObjectPoolKey).Field("word", &VisualPaytableMarker::m_Words);
    types.Add<VisualPaytableSingle>("VisualPaytableSingle")
        .Field("patterns", &VisualPaytableSingle::m_PaytablesToMark).Field("won", &VisualPaytableSingle::m_WinMark).Field("grid", &VisualPaytableSingle::m_Grid)
        .Field("prize", &VisualPaytableSingle::m_PrizeText).Field("win", &VisualPaytableSingle::m_WinText).Field("cell", &VisualPaytableSingle::m_Cell)
        .Field("gapX", &VisualPaytableSingle::m_XLineThickness).Field("gapY", &VisualPaytableSingle::m_YLineThickness)
        .Field("plain", &VisualPaytableSingle::m_DefaultColor).Field("pattern", &VisualPaytableSingle::m_MarkerColor)
        .Field("ballColors", &VisualPaytableSingle::m_BallColors);
    types.Add<TwentyCardVisualPaytableSingle, VisualPaytableSingle>("TwentyCardVisualPaytableSingle");
    types.Add<TextualPaytableManager>("TextualPaytableManager");
    types.Add<PaytableSingle>("PaytableSingle")
        .Field("shows", &PaytableSingle::animType).Field("group", &PaytableSingle::paytableName).Field("body", &PaytableSingle::body)
        .Field("mark", &PaytableSingle::mark).Field("effect", &PaytableSingle::effect);
    types.Add<PaytableSingle>("PaytableSingleTextual", [](PaytableSingle& single) { single.animType = PaytableSingle::AnimType::TEXT; });

    types.Add<BlinkUntilRoundOver, SyncedBlinkEffect>("MissingEffectR90").Field("rests", &BlinkUntilRoundOver::m_StopBlinkOnRoundOver);
    types.Add<BlinkUntilRoundOver>("TwentyCardPatternsLink", [](BlinkUntilRoundOver& link) {
        link.m_Tag = "WinOutLine";
        link.m_Speed = 0.5f;
    });

    types.Add<BingoEffectController>("BingoEffectController").Field("body", &BingoEffectController::m_MainEffectBody).Field("stars", &BingoEffectController::m_Stars);
    types.Add<HEffectController>("HEffectController")
        .Field("body", &HEffectController::m_H).Field("stars", &HEffectController::m_Stars).Field("seconds", &HEffectController::destroyTime);
    types.Add<BonusEnterEffectController>("BonusEnterEffectController")
        .Field("block", &BonusEnterEffectController::Block).Field("text", &BonusEnterEffectController::Text)
        .Field("scale", &BonusEnterEffectController::ScaleMultiplier).Field("seconds", &BonusEnterEffectController::Duration);
    types.Add<FunnyFaceController>("FunnyFaceController");
    types.Add<RailHead>("RailHead")
        .Field("closesAfter", &RailHead::m_ClosesAfter).Field("openSound", &RailHead::m_RailOpenSound).Field("closeSound", &RailHead::m_RailCloseSound)
        .Field("airlock", &RailHead::m_Airlock);
}
