#include "bingo/themes/lotto/RegisterLotto.h"
#include "bingo/themes/lotto/LottoMachine.h"
#include "engine/ComponentTypes.h"

void RegisterLotto(ComponentTypes& types)
{
    types.Register<LottoMachine, LottoBallsManager>();
    types.Add<LottoUIJackpot, UIJackpot>("LottoUIJackpot");
    types.Register<LottoCard, LottoGrid, LottoPrizes, LottoPattern>();
}
