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

// Of the room in which the player has something, and the date until when it may win
const StoredValue<int> RememberedGame{"away_wins_game"};
const StoredValue<std::int64_t> RememberedUntil{"away_wins_until"};

bool IsQuiet()
{
    if (auto* room = BingoRoom::Open()) return room->State() == BingoRoom::GameState::Ready;
    const IGame* game = OpenGame::Game();
    return !game || (game->Status().phase == Phase::Idle && !game->AutoMode());
}

bool IsInAGame() { return BingoRoom::Open() || OpenGame::Game(); }

}

AwayWins::AwayWins() { Events::Instance().AddListener(*this, &AwayWins::OnFound); }

void AwayWins::Expect(int game)
{
    auto& wins = Service<AwayWins>();
    wins.m_Game = game;
    wins.m_Until = TheApp().clock.Real() + Longest;
    if (!wins.m_Asking) wins.Ask();
}

void AwayWins::Remember(int game)
{
    RememberedGame = game;
    RememberedUntil = game ? std::int64_t(TheApp().clock.Server() + Longest) : 0;
}

void AwayWins::Resume()
{
    if (RememberedUntil > std::int64_t(TheApp().clock.Server())) Expect(RememberedGame);
}

void AwayWins::Ask()
{
    m_Asking = SocialEngine::Instance().RunLater(AskEvery, [this] {
        auto* room = BingoRoom::Open();
        bool isBack = room && room->m_GameID == m_Game && room->HasCards();
        if (isBack || TheApp().clock.Real() >= m_Until) return;
        AskForClaims();
        Ask();
    });
}

void AwayWins::OnFound(const events::SocialPendingRoundFoundEvent&)
{
    m_Until = 0;
    if (IsInAGame()) Tell(); // the lobby tells it by itself
}

void AwayWins::Tell()
{
    if (!IsInAGame()) return;
    if (IsQuiet()) return LobbyEntry::Instance().RunStep("pending rounds");
    SocialEngine::Instance().RunLater(LookEvery, [this] { Tell(); });
}
