#include "bingo/engine/QABingo.h"
#ifndef NDEBUG
#include "core/SocialEngine.h"
#include "core/Storage.h"
#include "core/events/Server.h"
#include "core/events/Social.h"
#include "engine/App.h"
#include "engine/Random.h"
#include <algorithm>
#include <numeric>

void QABingoImpl::Connect()
{
    static constexpr void (*steps[])(QABingoImpl&) = {[](QABingoImpl&) {
        Events::Instance().Raise(events::ServerConnectionEvent(Table()));
    }, [](QABingoImpl&) { Events::Instance().Raise(events::ServerRoomJoinEvent(Table())); }, [](QABingoImpl& server) { server.Login(); },
        [](QABingoImpl&) { Events::Instance().Raise(events::SocialMachineBetStepsUpdate(Table())); }};
    float seconds = 0;
    for (auto step : steps)
        SocialEngine::Instance().RunLater(++seconds, [step, alive = Ref<QABingoImpl>(this)] {
            if (alive) step(*alive);
        });
}

void QABingoImpl::Login()
{
    Storage::Instance().Coins = 100;
    std::vector<int> cards(Numbers);
    std::iota(cards.begin(), cards.end(), 0);
    Events::Instance().Raise(events::ServerLoginEvent(Table{{"balance", balance}, {"cardNumbers", Value::ArrayOf(cards)}, {"cardQtd", 4},
        {"cardID", 0}, {"jackpot", 1'000'000}, {"jackpot_min_bet", 1}, {"gameID", initConfig["gameID"]}}));
}

void QABingoImpl::DrawTo(std::size_t balls)
{
    while (selectedNumbers.size() < balls)
        if (int ball = int(TheApp().random.Below(Numbers)); std::ranges::count(selectedNumbers, ball) == 0) selectedNumbers.push_back(ball);
}

void QABingoImpl::CallSpin(int bet, int)
{
    balance -= bet;
    Storage::Instance().Experience = Storage::Instance().Coins = 1;
    ebIndex = 0;
    if (!isSimulatedRound) selectedNumbers.clear();
    DrawTo(Balls);
    std::vector<int> numbers(selectedNumbers.begin(), selectedNumbers.begin() + Balls);
    Events::Instance().Raise(events::ServerSpinEvent(Table{{"win", 0.0}, {"numbers", Value::ArrayOf(numbers)},
        {"EBAmount", int(ExtraBalls)}, {"isExtraBallPendding", isEBRound}, {"EBPrice", 0.0}, {"free", -1}}));
    Events::Instance().Raise(events::ServerUserUpdateEvent(Table()));
}

void QABingoImpl::callGetEB()
{
    if (ebIndex == ExtraBalls) return;
    DrawTo(Balls + ebIndex + 1);
    int ball = selectedNumbers[Balls + ebIndex++];
    Events::Instance().Raise(
        events::ServerEBEvent(Table{{"number", ball}, {"isExtraBallPendding", ebIndex < ExtraBalls}, {"isLast", false}, {"EBPrice", 1.0}}));
}

void QABingoImpl::CallRoundOver()
{
    Storage::Instance().Coins = 100;
    Events::Instance().Raise(events::ServerUserUpdateEvent(Table()));
    Events::Instance().Raise(events::ServerRoundOverResponseEvent(Table{{"totalWin", 0.0}, {"RTT", std::int64_t(0)}}));
}

void QABingoImpl::callSimulate(std::vector<int> selectedIndex, bool isEB)
{
    selectedNumbers = std::move(selectedIndex);
    isEBRound = isEB;
    isSimulatedRound = true;
}

void QABingoImpl::callResetSimulate()
{
    isSimulatedRound = false;
    selectedNumbers.clear();
}
#endif
