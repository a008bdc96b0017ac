#include "multibingo/AwayWins.h"
#include "backend/SocialImpl.h"
#include "core/SocialEngine.h"
#include "core/StoredValue.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "gameshell/OpenGame.h"
#include "models/PendingRounds.h"
#include "multibingo/BingoRoom.h"
#include "ui/LobbyEntry.h"

namespace {

constexpr float AskEvery = 20, LookEvery = 1;
constexpr double Longest = 560; // the rest of a round, a countdown, and another round

const StoredValue<std::int64_t> MayWinUntil{"away_wins_until"}; // the date until when something may win in the rooms that he has left

bool IsQuiet()
{
    if (auto* room = BingoRoom::Open()) return room->State() == BingoRoom::GameState::Ready;
    const IGame* game = OpenGame::Game();
    return !game || (game->Status().phase == Phase::Idle && !game->AutoMode());
}

bool IsInAGame() { return BingoRoom::Open() || OpenGame::Game(); }

}

AwayWins::AwayWins() { Events::Instance().AddListener(*this, &AwayWins::OnFound); }

void AwayWins::Expect()
{
    Remember();
    Resume();
}

void AwayWins::Remember() { MayWinUntil = std::int64_t(TheApp().clock.Server() + Longest); }

void AwayWins::Resume()
{
    auto& wins = Service<AwayWins>();
    if (MayWinUntil > std::int64_t(TheApp().clock.Server()) && !wins.m_Asking) wins.Ask();
}

// A room tells by itself what the player wins there, so nobody asks during its round.
void AwayWins::Ask()
{
    m_Asking = SocialEngine::Instance().RunLater(AskEvery, [this] {
        if (MayWinUntil <= std::int64_t(TheApp().clock.Server())) return;
        auto* room = BingoRoom::Open();
        if (!room || room->State() == BingoRoom::GameState::Ready) AskForClaims();
        Ask();
    });
}

void AwayWins::OnFound(const events::SocialPendingRoundFoundEvent&)
{
    if (IsInAGame()) Tell(); // the lobby tells it by itself
}

void AwayWins::Tell()
{
    if (!IsInAGame()) return;
    if (IsQuiet()) return LobbyEntry::Instance().RunStep("pending rounds");
    SocialEngine::Instance().RunLater(LookEvery, [this] { Tell(); });
}
