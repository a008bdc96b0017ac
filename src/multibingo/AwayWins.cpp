#include "multibingo/AwayWins.h"
#include "models/PendingRounds.h"
#include "backend/SocialImpl.h"
#include "core/SocialEngine.h"
#include "multibingo/BingoRoom.h"

namespace {

constexpr int AskEvery = 20, LongestRound = 240; // seconds

void Ask(int times)
{
    if (times <= 0) return;
    SocialEngine::Instance().RunLater(float(AskEvery), [times] {
        if (BingoRoom::Open()) return; // he is back
        SocialImpl::Instance().HasRoundPending = true;
        CallGetClaimBonuses();
        Ask(times - 1);
    });
}

}

void ExpectAwayWins() { Ask(LongestRound / AskEvery); }
