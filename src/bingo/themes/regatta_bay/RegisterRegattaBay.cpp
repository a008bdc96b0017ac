#include "bingo/themes/regatta_bay/RegisterRegattaBay.h"
#include "bingo/themes/regatta_bay/BuffDisplays.h"
#include "bingo/themes/regatta_bay/CopBoatPanel.h"
#include "bingo/themes/regatta_bay/CopBuffPanel.h"
#include "bingo/themes/regatta_bay/Zoduruvozo.h"
#include "bingo/themes/regatta_bay/ZoduruvozoBallRevealer.h"
#include "bingo/themes/regatta_bay/ZoduruvozoCardManager.h"
#include "engine/ComponentTypes.h"

void RegisterRegattaBay(ComponentTypes& types)
{
    types.Add<Zoduruvozo, BingoMachine>("Zoduruvozo").Field("board", &Zoduruvozo::m_BuffPanel).Field("panels", &Zoduruvozo::m_PanelParent);
    types.Add<ZoduruvozoCardManager, CardManager>("ZoduruvozoCardManager").Field("wear", &ZoduruvozoCardManager::m_Wears);
    types.Add<ZoduruvozoBingoBallsManager, BingoBallsManager>("ZoduruvozoBingoBallsManager").Field("silver", &ZoduruvozoBingoBallsManager::m_Silver);
    types.Add<ZoduruvozoBingoCard, BasicBingoCard>("ZoduruvozoBingoCard");
    types.Add<ZoduruvozoBallRevealer>("ZoduruvozoBallRevealer")
        .Field("mask", &ZoduruvozoBallRevealer::m_Mask).Field("curtain", &ZoduruvozoBallRevealer::m_Curtain).Field("roll", &ZoduruvozoBallRevealer::m_CurtainRoll)
        .Field("rod", &ZoduruvozoBallRevealer::m_CurtainRod).Field("steps", &ZoduruvozoBallRevealer::m_RevealArray);

    types.Add<ShownWithBuff>("ShownWithBuff").Field("buff", &ShownWithBuff::m_Buff).Field("others", &ShownWithBuff::m_Others);
    types.Add<ZoduruvozoBuffProgressBar>("ZoduruvozoBuffProgressBar")
        .Field("icon", &ZoduruvozoBuffProgressBar::m_Icon).Field("bar", &ZoduruvozoBuffProgressBar::m_Bar).Field("extraBar", &ZoduruvozoBuffProgressBar::m_ExtraBar)
        .Field("name", &ZoduruvozoBuffProgressBar::m_Name).Field("does", &ZoduruvozoBuffProgressBar::m_Does).Field("rounds", &ZoduruvozoBuffProgressBar::m_Rounds);
    types.Add<ZoduruvozoExtraBallPalette>("ZoduruvozoExtraBallPalette")
        .Field("places", &ZoduruvozoExtraBallPalette::m_Places).Field("colors", &ZoduruvozoExtraBallPalette::m_BallColors).Field("mark", &ZoduruvozoExtraBallPalette::m_Mark);

    types.Add<CopBuffPanel>("CopBuffPanel")
        .Field("cells", &CopBuffPanel::stages).Field("piece", &CopBuffPanel::host).Field("glow", &CopBuffPanel::m_Glow).Field("dice", &CopBuffPanel::m_Dice)
        .Field("roll", &CopBuffPanel::m_Roll).Field("result", &CopBuffPanel::m_Result).Field("again", &CopBuffPanel::m_Again).Field("double", &CopBuffPanel::m_Double)
        .Field("steps", &CopBuffPanel::m_Steps).Field("name", &CopBuffPanel::m_Name).Field("description", &CopBuffPanel::m_Description)
        .Field("rounds", &CopBuffPanel::m_Rounds).Field("againPrice", &CopBuffPanel::m_AgainPrice).Field("doublePrice", &CopBuffPanel::m_DoublePrice)
        .Field("icon", &CopBuffPanel::m_Icon).Field("race", &CopBuffPanel::m_BoatPanel)
        .Call("Roll", &CopBuffPanel::RollOnClick).Call("Accept", &CopBuffPanel::AcceptOnClick)
        .Call("RollAgain", &CopBuffPanel::RollAgainOnClick).Call("Double", &CopBuffPanel::DoubleBuffOnClick);
    types.Add<CopRollIcon>("CopRollIcon").Call("Turned", &CopRollIcon::CheckAnimationEvent);
    types.Add<CopBoatPanel>("CopBoatPanel")
        .Field("choice", &CopBoatPanel::m_Choice).Field("race", &CopBoatPanel::m_Race).Field("end", &CopBoatPanel::m_End)
        .Field("prizes", &CopBoatPanel::boatMaxPrizes).Field("boats", &CopBoatPanel::m_Boats).Field("buoys", &CopBoatPanel::m_Buoys).Field("marker", &CopBoatPanel::m_Marker)
        .Field("go", &CopBoatPanel::m_Go).Field("way", &CopBoatPanel::m_Way).Field("timer", &CopBoatPanel::m_Timer).Field("prize", &CopBoatPanel::m_Prize)
        .Field("endPrize", &CopBoatPanel::m_EndPrize).Field("signs", &CopBoatPanel::m_Icons).Field("rain", &CopBoatPanel::m_Rain).Field("bonus", &CopBoatPanel::m_Bonus)
        .Call("Select", &CopBoatPanel::SelectBoat).Call("Go", &CopBoatPanel::GoOnClick);
}
