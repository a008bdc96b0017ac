#include "bingo/engine/QABingo.h"
#include "backend/LevelEvents.h"
#include "core/events/Balances.h"
#include "core/events/Rounds.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#ifndef NDEBUG
#include "core/SocialEngine.h"
#include "core/Storage.h"
#include "engine/App.h"
#include "engine/Random.h"
#include <algorithm>
#include <numeric>

void QABingoImpl::Connect()
{
    static constexpr void (*steps[])(QABingoImpl&) = {[](QABingoImpl&) { Events::Instance().Raise(events::ServerConnectionEvent()); },
        [](QABingoImpl&) { Events::Instance().Raise(events::ServerRoomJoinEvent()); }, [](QABingoImpl& server) { server.Login(); },
        [](QABingoImpl&) { Events::Instance().Raise(events::SocialMachineBetStepsUpdate()); }};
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
    events::ServerLoginEvent event;
    event.cardNumbers = cards;
    event.cardQtd = 4;
    event.jackpot = 1'000'000;
    event.jackpot_min_bet = 1;
    Events::Instance().Raise(event);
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
    events::ServerSpinEvent event;
    event.numbers.assign(selectedNumbers.begin(), selectedNumbers.begin() + Balls);
    event.isExtraBallPendding = isEBRound;
    Events::Instance().Raise(event);
    Events::Instance().Raise(events::ServerUserUpdateEvent());
}

void QABingoImpl::callGetEB()
{
    if (ebIndex == ExtraBalls) return;
    DrawTo(Balls + ebIndex + 1);
    events::ServerEBEvent event;
    event.number = selectedNumbers[Balls + ebIndex++];
    event.isExtraBallPendding = ebIndex < ExtraBalls;
    event.EBPrice = 1;
    Events::Instance().Raise(event);
}

void QABingoImpl::CallRoundOver()
{
    Storage::Instance().Coins = 100;
    Events::Instance().Raise(events::ServerUserUpdateEvent());
    Events::Instance().Raise(events::ServerRoundOverResponseEvent());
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
