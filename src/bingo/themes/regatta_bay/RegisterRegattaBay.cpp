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
    types.Register<Zoduruvozo, ZoduruvozoCardManager, ZoduruvozoBingoBallsManager>();
    types.Add<ZoduruvozoBingoCard, BasicBingoCard>("ZoduruvozoBingoCard");
    types.Register<ZoduruvozoBallRevealer>();

    types.Register<ShownWithBuff, ZoduruvozoBuffProgressBar, ZoduruvozoExtraBallPalette>();

    types.Register<CopBuffPanel, CopRollIcon, CopBoatPanel>();
}
