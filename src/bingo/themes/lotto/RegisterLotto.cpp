#include "bingo/themes/lotto/RegisterLotto.h"
#include "bingo/themes/lotto/LottoMachine.h"
#include "engine/ComponentTypes.h"

void RegisterLotto(ComponentTypes& types)
{
    types.Add<LottoMachine, GameMachine>("LottoMachine")
        .Field("cards", &LottoMachine::m_Cards).Field("prizes", &LottoMachine::m_Prizes)
        .Field("balls", &LottoMachine::m_Balls).Field("thrill", &LottoMachine::m_Thrill);
    types.Add<LottoBallsManager, BingoBallsManager>("LottoBallsManager").Field("silver", &LottoBallsManager::m_SilverBall).Field("gold", &LottoBallsManager::m_GoldBall);
    types.Add<LottoUIJackpot, UIJackpot>("LottoUIJackpot");
    types.Add<LottoCard>("LottoCard")
        .Field("grids", &LottoCard::m_Grids).Field("sequence", &LottoCard::m_Sequence).Field("any", &LottoCard::m_Any).Field("buttons", &LottoCard::m_Buttons).Field("win", &LottoCard::m_Win)
        .Call("Shuffle", &LottoCard::Shuffle).Call("CopyFirst", &LottoCard::CopyFirst);
    types.Add<LottoGrid>("LottoGrid")
        .Field("number", &LottoGrid::m_NumText).Field("sequence", &LottoGrid::m_SequenceMark).Field("any", &LottoGrid::m_AnyMark).Field("arrows", &LottoGrid::m_Arrows)
        .Call("Up", &LottoGrid::Up).Call("Down", &LottoGrid::Down);
    types.Add<LottoPrizes>("LottoPrizes").Field("sequence", &LottoPrizes::m_SequencePatterns).Field("any", &LottoPrizes::m_AnyPatterns);
    types.Add<LottoPattern>("LottoPattern").Field("light", &LottoPattern::m_BG).Field("index", &LottoPattern::m_Index).Field("reward", &LottoPattern::m_Reward);
}
